/*
 * Mirrors the role's drop record as a list of items. Init registers for the record's notices and
 * UnInit takes the registration back, with the same table, object and flag. Added rows are read
 * from the record and appended, and a removed row is erased by its number.
 */
#include "world/drops/DropManager.h"

#include "app/objects/Singleton.h"
#include "session/hubs/RecordSystem.h"
#include "session/hubs/TableDefine.h"
#include "session/mirror/GameRecord.h"
#include "session/mirror/GameSceneObj.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

DropManager& DropManager::Instance() {
  PATCHABLE();
  return OnlyOne<DropManager>();
}

void DropManager::Init() {
  PATCHABLE(this);
  RecordSystem::RegistRecordCallback(TableDefine::DropTable, this, RecordSystem::SELF_FLAG);
}

void DropManager::UnInit() {
  PATCHABLE(this);
  RecordSystem::UnRegistRecordCallback(TableDefine::DropTable, this, RecordSystem::SELF_FLAG);
}

void DropManager::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  enum { kItem, kNumber };
  // Role and record are looked up at each notice, so neither is relied on from an earlier one.
  mPlayer = UnitObjectManager::RoleData();
  record = mPlayer ? mPlayer->GetGameRecordByName(strRecordName) : nullptr;
  if (!record || nRow < 0) return;
  // The range is cut to the rows that exist. With nRow 3 and nRows 2 it reads rows 3 and 4, but
  // just row 3 if the record has four rows.
  for (int row = nRow; row - nRow < nRows && row < record->GetRowCount(); ++row) {
    DropItem& item = *RecordList.emplace_back(Make<DropItem>());
    record->GetInt64(row, kItem, item.itemId);
    record->GetInt64(row, kNumber, item.num);
  }
}

void DropManager::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  // The row number serves as the list index, so both must keep the same order. A negative number
  // turns into a huge size_t and fails the test.
  if (size_t(nRow) < RecordList.size()) RecordList.erase(RecordList.begin() + nRow);
}

void DropManager::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}

void DropManager::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}

void DropManager::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
}

void DropManager::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
}

void DropManager::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
}

}  // namespace game
