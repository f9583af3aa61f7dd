#pragma once

#include <tsl/ordered_map.h>

#include "app/export/DataType.h"

namespace game {

// Turns the rows of a configuration table into the source of a script that returns the same table. Each
// column's most frequent value is written once, and the rows hold only what differs. Does nothing until
// m_bNeedGenerate is set.
class CShapeToLuaBase : public Object {
 public:
  void ConfigToLuaTable(const Value& obj);
  template <class Row>
  void ConfigToLuaTable(const Row& obj) {
    ConfigToLuaTable(ToValue(obj));
  }
  // The member at `index` is the rows' key, a 64-bit integer. The rows stay: a second export needs a new
  // exporter.
  void WriteLua(const std::string& fileName, int index);
  virtual void LuaGo();

  Value GetValueByType(const DataTypeObj& data);
  virtual Value GetCustomValueByType(const DataTypeObj& data);

  bool IsBaseValue(const DataTypeObj& data) const;
  std::string GetMaxCountString(const std::string& name) const;
  bool CompareDefaultValue(const DataTypeObj& data) const;
  std::string SetValueByType(const DataTypeObj& data, bool baseObject) const;

  std::string LuaHeader(const std::string& fileName) const;
  std::string LuaContent(const std::string& fileName, int index);
  std::string LuaFeet(const std::string& fileName) const;
  void WriteToLuaFile(const std::string& fileName, const std::string& luaTxt) const;
  void WriteTextToFile(const std::string& path, const std::string& text) const;

  bool m_bNeedGenerate = false;

 private:
  OPEN_TO_SCRIPTS;

  std::string m_DefaultType;  // the name of the rows' class
  std::vector<std::vector<DataTypeObj>> m_Data;
  tsl::ordered_map<std::string, DataTypeObj> m_Type;
  std::unordered_map<std::string, tsl::ordered_map<std::string, int>> m_ValueCountAdder;
};

}  // namespace game
