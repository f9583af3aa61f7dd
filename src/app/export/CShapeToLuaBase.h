#pragma once

#include <tsl/ordered_map.h>

#include "app/export/DataType.h"
#include "engine/core/Error.h"

namespace game {

// Turns the rows of a configuration table into the source of a script that returns the same table. Each
// column's most frequent value is written once, and the rows hold only what differs. Does nothing until
// m_bNeedGenerate is set.
class HIDDEN CShapeToLuaBase {
 public:
  virtual ~CShapeToLuaBase() = default;

  template <class Row>
  void ConfigToLuaTable(const Row& obj) {
    if constexpr (std::derived_from<Row, Object>) {
      Feed(ClassInfo::Of(obj), static_cast<const Object*>(&obj));
    } else {
      Feed(*ClassOf<Row>, &obj);
    }
  }
  // The member at `index` is the rows' key, a 64-bit integer. The rows stay: a second export needs a new
  // exporter.
  void WriteLua(const std::string& fileName, int index);
  virtual void LuaGo() {}

  template <class V>
  V GetValueByType(const DataTypeObj& data) {
    if (!IsBaseValue(data)) return GetCustomValueByType(data).As<V>();
    if (data.fType->id != TypeId<V>()) throw Error("{} is no {}", data.tName, TypeName<V>());
    return data.fValue.As<V>();
  }
  virtual Value GetCustomValueByType(const DataTypeObj&) { return {}; }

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
  void Feed(const ClassInfo& type, const void* row);

  const ClassInfo* m_DefaultType = nullptr;
  std::vector<std::vector<DataTypeObj>> m_Data;
  tsl::ordered_map<std::string, DataTypeObj> m_Type;
  std::unordered_map<std::string, tsl::ordered_map<std::string, int>> m_ValueCountAdder;
};

}  // namespace game
