#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "engine/core/Markers.h"
#include "session/hubs/Followers.h"

namespace game {

class ITable;
class VarList;

// Passes the tables that the server sends in custom messages to those who follow them, once the number of a
// table's columns is known.
class UNPATCHABLE TableSystem {
 public:
  static void RegistCallback(bool bClear);
  static void UnregistCallback();
  static void Clear();

  static void CreateTables();
  static void AppendTables(const std::string& tableName, int cols);
  static void RegistTableCallback(const std::string& tableName, ITable* table);
  static void UnRegistTableCallback(const std::string& tableName, ITable* table);

  static void onTableAdd(VarList& args);
  static void onTableClear(VarList& args);
  static void onTableChangeSingle(VarList& args);
  static void onTableChange(VarList& args);
  static void onTableDelete(VarList& args);

 private:
  OPEN_TO_SCRIPTS;

  static void Call(const VarList& args,
                   const std::function<void(ITable& table, const std::string& name, int columns)>& operation);

  static inline std::unordered_map<std::string, int> mRecordCols;
  static inline std::unordered_map<std::string, Followers<ITable>> mRecords;
};

}  // namespace game
