/*
 * Keeps property and record descriptions in two maps by index, behind one shared instance. The add
 * and get methods of both go through the templates Put and Get, so the two tables follow the same
 * rules. Lookups copy the entry out, so a change to that copy doesn't reach the table;
 * getPropTable and getRecordInfo give the live maps.
 */
#include "session/mirror/GameRule.h"

#include "app/log/LogManager.h"

namespace game {

Record::Record(const std::string& name, int32_t maxCols) {
  if (maxCols < 1) return;
  this->name = name;
  this->maxCols = maxCols;
  // New elements are 0, so a column reads as type 0 until setRecordColType sets it.
  colType.resize(maxCols);
}

const std::string& Record::getRecordName() const {
  return name;
}

std::vector<int32_t>* Record::getColTypes() {
  return colType.OrNull();
}

int32_t Record::getColType(int32_t col) const {
  return col >= 0 && size_t(col) < colType.size() ? colType[col] : 0;
}

bool Record::setRecordColType(int32_t col, int32_t type) {
  if (col < 0 || size_t(col) >= colType.size()) return false;
  colType[col] = type;
  return true;
}

GameRule& GameRule::getInstance() {
  if (!gInstance) gInstance = Make<GameRule>();
  return *gInstance;
}

template <class T>
static void Put(std::unordered_map<int32_t, T>& table, int32_t id, const T& entry) {
  // insert_or_assign gives false when it overwrote an entry, so the warning comes after the new
  // entry is in place.
  if (!table.insert_or_assign(id, entry).second) LogManager::LogWarning("Repeat protperty item is ", id);
}

template <class T>
static bool Get(const std::unordered_map<int32_t, T>& table, int32_t id, T& entry, const char* missing) {
  auto found = table.find(id);
  if (found == table.end()) {
    LogManager::LogWarning(missing, id);
    return false;
  }
  // Reached only on a hit; a miss leaves the caller's entry as it was.
  entry = found->second;
  return true;
}

void GameRule::addPropTableItem(int32_t id, const Propetry& type) {
  Put(m_propertyTable, id, type);
}

bool GameRule::getPropTableItem(int32_t id, Propetry& type) const {
  return Get(m_propertyTable, id, type, "has not found prop index ");
}

std::unordered_map<int32_t, Propetry>& GameRule::getPropTable() {
  return m_propertyTable;
}

void GameRule::clearPropertyTab() {
  m_propertyTable.clear();
}

void GameRule::addRecordItem(int32_t id, const Record& type) {
  Put(m_recordInfo, id, type);
}

bool GameRule::getRecordItem(int32_t id, Record& type) const {
  return Get(m_recordInfo, id, type, "has not found record index ");
}

std::unordered_map<int32_t, Record>& GameRule::getRecordInfo() {
  return m_recordInfo;
}

void GameRule::clearRecord() {
  m_recordInfo.clear();
}

}  // namespace game
