#pragma once

#include <vector>

#include "app/log/LogManager.h"
#include "engine/core/Delegate.h"
#include "session/hubs/Listeners.h"
#include "session/hubs/RecordSystem.h"
#include "session/mirror/GameObj.h"
#include "session/mirror/GameRecord.h"
#include "session/role/ARecord.h"

namespace game {

enum class RecordMode { INIT, ADD, REMOVE, UPDATE, CLEAR };

// Keeps an item of type T for each row of a record of the player's object, and tells its callbacks of every
// change. A subclass fills the items in ReadItemData. Made by Make; registered until Destory.
template <class T>
class HIDDEN ARecord::Record : public ARecord {
 public:
  using DelegateFunction = Delegate<void(RecordMode mode, Record* record, T* item, int row)>;

  Record(const std::string& recordName, bool result) : ARecord(recordName), role(result) {
    RecordSystem::RegistRecordDataCallBack(recordName, this);
  }

  const std::vector<Own<T>>& Data() const { return m_data; }

  // Reads all rows anew; the number of rows.
  int QueryData() {
    m_data.clear();
    const IGameObj* player = Source();
    const GameRecord* record = player ? player->GetGameRecordByName(m_recordName) : nullptr;
    if (!record) return 0;
    int rows = record->GetRowCount();
    on_record_add_row(m_recordName, 0, rows);
    return rows;
  }

  void RegistCallback(const DelegateFunction& callback) { m_callbacks.Add(callback); }
  void UnRegistCallback(const DelegateFunction& callback) { m_callbacks.Remove(callback); }
  void SendCallFunc(RecordMode mode, Record* record, T* item, int row) {
    m_callbacks.Call(mode, record, item, row);
  }

  void Clear() override { m_data.clear(); }
  void Destory() override {
    m_callbacks.clear();
    m_data.clear();
    RecordSystem::UnRegistRecordDataCallBack(m_recordName);
  }

  virtual void ReadItemData(int /*row*/, T& /*item*/, const IGameObj& /*record*/) {}

  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override {
    const IGameObj* player = Source();
    if (!player) return;
    int rows = player->GetRecordRows(m_recordName);
    for (int row = nRow; row < nRow + nRows; ++row) {
      if (row < 0 || row >= rows) {
        LogManager::LogWarning("on_record_add_row ：： RecordName = ", strRecordName, " ，Index =  ", row,
                               " ，But Length only = ", rows);
        continue;
      }
      Own<T> item = Make<T>();
      ReadItemData(row, *item, *player);
      // The row may be one of another object's record of this name; then the items stay where they are.
      bool isNew = std::ssize(m_data) < rows;
      m_data.insert(isNew && row < std::ssize(m_data) ? m_data.begin() + row : m_data.end(), item);
      SendCallFunc(RecordMode::ADD, this, item.Get(), row);
    }
  }

  void on_record_remove_row(const std::string& strRecordName, int nRow) override {
    const IGameObj* player = Source();
    if (!player || !HasItem("on_record_remove_row", *player, strRecordName, nRow)) return;
    Own<T> item = m_data[nRow];
    m_data.erase(m_data.begin() + nRow);
    SendCallFunc(RecordMode::REMOVE, this, item.Get(), nRow);
  }

  void on_record_single_grid(const std::string&, int nRow, int) override {
    const IGameObj* player = Source();
    if (!player || !HasItem("on_record_single_grid", *player, m_recordName, nRow)) return;
    Own<T> item = m_data[nRow];
    ReadItemData(nRow, *item, *player);
    SendCallFunc(RecordMode::UPDATE, this, item.Get(), nRow);
  }

  void on_record_clear(const std::string&) override {
    m_data.clear();
    SendCallFunc(RecordMode::CLEAR, this, nullptr, -1);
  }

 private:
  const IGameObj* Source() const { return role ? Player() : nullptr; }

  // Whether a row that the server names is in its record and has an item; logs one that isn't.
  bool HasItem(const char* operation, const IGameObj& player, const std::string& record, int row) const {
    int rows = player.GetRecordRows(record);
    bool inRecord = row >= 0 && row <= rows;
    if (inRecord && size_t(row) < m_data.size()) return true;
    LogManager::LogWarning(operation, " ：： RecordName = ", record,
                           inRecord ? "Clinet List Length =  " : "Server List Length =  ",
                           inRecord ? int(m_data.size()) : rows, " but Server send RemoveAt ", row);
    return false;
  }

  std::vector<Own<T>> m_data;
  const bool role;  // a wrapper of anything else reads nothing
  Listeners<DelegateFunction> m_callbacks;
};

}  // namespace game
