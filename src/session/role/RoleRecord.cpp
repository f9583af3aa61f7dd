/*
 * Finds the record through the role's object as it was at construction, and searches rows from the
 * first, so the lowest matching row wins.
 */
#include "session/role/RoleRecord.h"

#include "units/manager/UnitObjectManager.h"

namespace game {

RoleRecord::RoleRecord(std::string name) : mName(std::move(name)), mHolder(UnitObjectManager::RoleData()) {}

bool RoleRecord::Exists() const {
  return mHolder && mHolder->FindRecord(mName);
}

int RoleRecord::Rows() const {
  return Exists() ? mHolder->GetRecordRows(mName) : 0;
}

int RoleRecord::RowWith(int column, int key) const {
  // The count is read once; without the record it is 0 and no cell is touched.
  for (int row = 0, rows = Rows(); row < rows; ++row)
    if (Int(row, column) == key) return row;
  return -1;
}

int RoleRecord::RowOf(int64_t id) const {
  for (int row = 0, rows = Rows(); row < rows; ++row)
    if (Int64(row, 0) == id) return row;
  return -1;
}

}  // namespace game
