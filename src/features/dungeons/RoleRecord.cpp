/*
 * Reads one named record of the role's data object, which is looked up once, on construction.
 */
#include "features/dungeons/RoleRecord.h"

#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

RoleRecord::RoleRecord(std::string name) : mName(std::move(name)) {
  if (RoleObject* role = UnitObjectManager::Role()) mHolder = role->DataObject();
}

int RoleRecord::Rows() const {
  // Zero rows keep loops such as RowWith away from the getters, which use mHolder unchecked.
  return mHolder && mHolder->FindRecord(mName) ? mHolder->GetRecordRows(mName) : 0;
}

int RoleRecord::RowWith(int column, int key) const {
  for (int row = 0, rows = Rows(); row < rows; ++row)
    if (Int(row, column) == key) return row;
  return -1;
}

}  // namespace game
