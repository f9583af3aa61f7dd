#pragma once

#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// A property's entry in GameRule.
struct UNPATCHABLE Propetry {
  Propetry() = default;
  Propetry(const std::string& name, int32_t type) : prop_name(name), prop_type(type) {}
  const std::string& getPropName() const { return prop_name; }
  int32_t getPropType() const { return prop_type; }

  std::string prop_name;
  int32_t prop_type = 0;
};

// A record's entry in GameRule: its name and the types of its columns. The record itself is a GameRecord.
struct UNPATCHABLE Record {
  Record() = default;
  Record(const std::string& name, int32_t maxCols);  // stays empty without columns
  const std::string& getRecordName() const;
  int32_t getMaxCols() const { return maxCols; }
  std::vector<int32_t>* getColTypes();  // null without columns
  int32_t getColType(int32_t col) const;
  bool setRecordColType(int32_t col, int32_t type);

  Nullable<std::string> name;
  int32_t maxCols = 0;
  Nullable<std::vector<int32_t>> colType;
};

// Descriptions of properties and records by table index, kept for scripts. The client itself works from the
// tables of GameReceiver.
class UNPATCHABLE GameRule : public Object {
 public:
  static inline Own<GameRule> gInstance;  // made by the first call of getInstance
  static GameRule& getInstance();

  // Adding under an index that is taken replaces the entry.
  void addPropTableItem(int32_t id, const Propetry& type);
  bool getPropTableItem(int32_t id, Propetry& type) const;
  std::unordered_map<int32_t, Propetry>& getPropTable();
  void clearPropertyTab();
  void addRecordItem(int32_t id, const Record& type);
  bool getRecordItem(int32_t id, Record& type) const;
  std::unordered_map<int32_t, Record>& getRecordInfo();
  void clearRecord();

 private:
  OPEN_TO_SCRIPTS;

  std::unordered_map<int32_t, Propetry> m_propertyTable;
  std::unordered_map<int32_t, Record> m_recordInfo;
};

}  // namespace game
