/*
 * Collects rows as lists of members and prints them as Lua source. ConfigToLuaTable takes the rows
 * one at a time and counts how often each text occurs in a column. WriteLua then joins a base
 * table of the most frequent values, the rows under their keys, and a closing block that makes a
 * row fall back to the base for what it leaves out. The rows must therefore be in before WriteLua,
 * and m_bNeedGenerate must be set before both, as either returns at once without it.
 */
#include "app/export/CShapeToLuaBase.h"

#include "engine/core/classes/ClassInfo.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"

namespace game {

void CShapeToLuaBase::ConfigToLuaTable(const Value& obj) {
  PATCHABLE(this, obj);
  if (!m_bNeedGenerate) return;
  const ClassInfo* type = DataType::ClassOfRecord(obj);
  if (!type) throw Error("a row wanted, got {}", obj.ToText());
  if (m_DefaultType.empty()) m_DefaultType = type->name;
  if (m_DefaultType != type->name) throw Error("a row is a {}, the others are {}", type->name, m_DefaultType);
  std::vector<DataTypeObj> members = DataType::MembersOf(obj);
  for (const DataTypeObj& member : members) {
    m_Type.try_emplace(member.tName, member);
    std::string text = DataType::ValueText(member.fValue);
    // With the levels 1, 1 and 5 the counts become 1 twice and 5 once; the base table then gets 1,
    // and just the third row writes its level.
    ++m_ValueCountAdder[member.tName][text];
  }
  m_Data.push_back(std::move(members));
}

Value CShapeToLuaBase::GetValueByType(const DataTypeObj& data) {
  PATCHABLE(this, data);
  return IsBaseValue(data) ? data.fValue : GetCustomValueByType(data);
}

Value CShapeToLuaBase::GetCustomValueByType(const DataTypeObj& data) {
  PATCHABLE(this, data);
  return {};
}

bool CShapeToLuaBase::IsBaseValue(const DataTypeObj& data) const {
  PATCHABLE(this, data);
  std::string kind = DataType::GetValueType(data.fType);
  return kind == DataType::Number || kind == DataType::Bool || kind == DataType::String;
}

std::string CShapeToLuaBase::GetMaxCountString(const std::string& name) const {
  PATCHABLE(this, name);
  auto counts = m_ValueCountAdder.find(name);
  if (counts == m_ValueCountAdder.end()) return "";
  // The map keeps the order of insertion and a tie doesn't replace the leader, so of two equally
  // frequent texts the one met first wins.
  std::pair<std::string, int> most;
  for (const auto& [text, count] : counts->second)
    if (count > most.second) most = {text, count};
  return most.first;
}

bool CShapeToLuaBase::CompareDefaultValue(const DataTypeObj& data) const {
  PATCHABLE(this, data);
  return m_Type.contains(data.tName) && DataType::ValueText(data.fValue) == GetMaxCountString(data.tName);
}

std::string CShapeToLuaBase::SetValueByType(const DataTypeObj& data, bool baseObject) const {
  PATCHABLE(this, data, baseObject);
  // Collections have no shared default: the base lists them as nil, and a row leaves out one that
  // is empty.
  if (!IsBaseValue(data)) return DataType::SetCustomValueByType(data, 2, baseObject).value_or("");
  if (!baseObject && CompareDefaultValue(data)) return "";
  std::string kind = DataType::GetValueType(data.fType);
  std::string text = baseObject ? GetMaxCountString(data.tName) : DataType::ValueText(data.fValue);
  if (kind == DataType::Bool) text = text == "True" ? "true" : "false";
  if (kind == DataType::String) text = DataType::Quoted(baseObject || data.fValue ? text : "");
  return fmt::format("\t\t{} = {},\n", data.tName, text);
}

void CShapeToLuaBase::WriteLua(const std::string& fileName, int index) {
  PATCHABLE(this, fileName, index);
  if (!m_bNeedGenerate) return;
  WriteToLuaFile(fileName, LuaHeader(fileName) + LuaContent(fileName, index) + LuaFeet(fileName));
  // Reached once the file is written: an error raised on the way leaves the flag set, so the
  // export can be tried again.
  m_bNeedGenerate = false;
}

std::string CShapeToLuaBase::LuaHeader(const std::string& fileName) const {
  PATCHABLE(this, fileName);
  // The name becomes part of Lua locals, Rank and RankBase for Rank, so it must be a valid Lua
  // identifier.
  std::string text = fmt::format("local {}Base = {{ \n", fileName);
  const auto members = m_Type;  // a script may change it meanwhile
  for (const auto& [name, member] : members) text += SetValueByType(member, true);
  return text + "}\n";
}

std::string CShapeToLuaBase::LuaContent(const std::string& fileName, int index) {
  PATCHABLE(this, fileName, index);
  std::string text = fmt::format("local {} = {{ \n", fileName);
  const auto rows = m_Data;  // a script may change them meanwhile
  for (const std::vector<DataTypeObj>& row : rows) {
    const DataTypeObj& key = row.at(index);
    if (key.fType != "long") throw Error("the key {} is a {}, not a long", key.tName, key.fType);
    text += fmt::format("\t[{}] = {{ \n", GetValueByType(key).AsInt());
    for (const DataTypeObj& member : row) text += SetValueByType(member, false);
    text += "\t}, \n";
  }
  // The table is still open here; the first line of LuaFeet closes it.
  return text;
}

// A metatable with __metatable set to false hides itself from getmetatable and can't be replaced
// through setmetatable, so a row keeps its link to the base.
std::string CShapeToLuaBase::LuaFeet(const std::string& fileName) const {
  PATCHABLE(this, fileName);
  return fmt::format(
      "}}\n"
      "do\n"
      "\tlocal base = {{ __index = {0}Base, __newindex = function() error(\"This is a read-only table!\") "
      "end }}\n"
      "\tfor k, v in pairs({0}) do \n"
      "\t\tsetmetatable(v, base)\n"
      "\tend\n"
      "\tbase.__metatable = false\n"
      "end\n"
      "return {0}",
      fileName);
}

void CShapeToLuaBase::WriteToLuaFile(const std::string& fileName, const std::string& luaTxt) const {
  PATCHABLE(this, fileName, luaTxt);
  WriteTextToFile((AppPaths::Persistent() / "AssetData/Lua/Game/Config" / (fileName + ".lua.txt")).string(),
                  luaTxt);
}

void CShapeToLuaBase::WriteTextToFile(const std::string& path, const std::string& text) const {
  PATCHABLE(this, path, text);
  ReplaceFile(path, text);
}

void CShapeToLuaBase::LuaGo() {
  PATCHABLE(this);
}

}  // namespace game
