/*
 * Mirrors the rows of one record of the role as a list of items, where an item's index is meant to
 * be its row. The constructor registers the object with the record hub, whose events then insert,
 * erase or reread items and report through the callback. QueryData rebuilds the list by the same
 * path as an added row.
 */
#include "session/role/RecordBase.h"

#include "app/log/LogManager.h"
#include "session/hubs/RecordSystem.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

RecordBase::RecordBase(const std::string& name, const DelegateFunction& callFunction)
    : m_recordName(name), m_callFunction(callFunction) {
  m_data.clear();
  RecordSystem::RegistRecordCallback(name, this, RecordSystem::SELF_FLAG);
}

const std::string& RecordBase::RecordName() const {
  return m_recordName;
}

const std::vector<Own<Object>>* RecordBase::Data() const {
  return m_data.IsThere() ? &m_data : nullptr;
}

int RecordBase::QueryData() {
  m_data.clear();
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  if (!role) return 0;
  int rows = role->GetRecordRows(m_recordName);
  // Adding row by row makes the callback run once for each row, so three rows give three calls and
  // an empty record none.
  for (int row = 0; row < rows; ++row) on_record_add_row(m_recordName, row, 1);
  return rows;
}

void RecordBase::Clear() {
  m_data.clear();
}

void RecordBase::Destroy() {
  // This has to come before the name is cleared, as the hub is given the name to find the
  // registration.
  RecordSystem::UnRegistRecordCallback(m_recordName, this, RecordSystem::SELF_FLAG);
  m_recordName.clear();
  m_data.Drop();
  m_callFunction = nullptr;
}

void RecordBase::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  LogManager::LogWarning("RecordBase on_record_add_row:", strRecordName, "   ", nRow, "    ", nRows);
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  if (!role) return;
  // Only rows that the record has are read: from row 3, four rows of a record of five give rows 3
  // and 4.
  int end = std::min(nRow + nRows, role->GetRecordRows(m_recordName));
  for (int row = std::max(nRow, 0); row < end; ++row) {
    Own<Object> item = GetDataItem();
    ReadItemData(row, item.Get(), *role);
    // Later items move up with their rows. A row beyond the list goes to its end: row 5 lands at
    // index 2 when there are two items.
    m_data.insert(m_data.begin() + std::min(size_t(row), m_data.size()), item);
  }
  CallBack();
}

void RecordBase::on_record_remove_row(const std::string& strRecordName, int nRow) {
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  if (!role) return;
  // The callback runs even when there was no item to erase, unlike after a changed cell.
  if (HasItem(*role, strRecordName, nRow)) m_data.erase(m_data.begin() + nRow);
  CallBack();
}

void RecordBase::on_record_single_grid(const std::string&, int nRow, int) {
  const IGameSceneObj* role = UnitObjectManager::RoleData();
  if (!role || !HasItem(*role, m_recordName, nRow)) return;
  // The whole item is read again, whichever column changed, and stays the same object.
  ReadItemData(nRow, m_data[nRow].Get(), *role);
  CallBack();
}

void RecordBase::on_record_clear(const std::string&) {
  m_data.clear();
  CallBack();
}

void RecordBase::on_record_table(int nRecordCount) {
  LogManager::LogWarning("RecordBase on_record_table:", nRecordCount);
}

void RecordBase::on_record_remove_row_before(const std::string&, int) {}
void RecordBase::on_record_grid(const std::string&, int) {}

Own<Object> RecordBase::GetDataItem() {
  return nullptr;
}

void RecordBase::ReadItemData(int, Object*, const IGameSceneObj&) {}

void RecordBase::CallBack() {
  m_callFunction(this);
}

bool RecordBase::HasItem(const IGameSceneObj& role, const std::string& record, int row) const {
  // A row equal to the count passes, as the last row's number does once the record has shrunk: row
  // 2 with two rows left and three items.
  return row >= 0 && row <= role.GetRecordRows(record) && size_t(row) < m_data.size();
}

}  // namespace game
