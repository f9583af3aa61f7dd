#include "app/export/CShapeToLuaBase.h"

#include "engine/core/classes/TypeName.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"

namespace game {

void CShapeToLuaBase::Feed(const ClassInfo& type, const void* row) {
  if (!m_bNeedGenerate) return;
  if (!m_DefaultType) m_DefaultType = &type;
  if (m_DefaultType != &type) throw Error("a row is a {}, the others are {}", type.name, m_DefaultType->name);
  std::vector<DataTypeObj>& members = m_Data.emplace_back();
  for (bool properties : {false, true})
    for (const ClassInfo* info = &type; info; info = info->Base())
      for (const FieldInfo& field : info->fields) {
        if (field.IsClassWide() || bool(field.getter) != properties) continue;
        DataTypeObj member{field.type, field.Get(row), std::string(field.name), properties};
        m_Type.try_emplace(member.tName, member);
        ++m_ValueCountAdder[member.tName][DataType::ValueText(member.fValue)];
        members.push_back(std::move(member));
      }
}

bool CShapeToLuaBase::IsBaseValue(const DataTypeObj& data) const {
  std::string kind = DataType::GetValueType(*data.fType);
  return kind == DataType::Number || kind == DataType::Bool || kind == DataType::String;
}

std::string CShapeToLuaBase::GetMaxCountString(const std::string& name) const {
  auto counts = m_ValueCountAdder.find(name);
  if (counts == m_ValueCountAdder.end()) return "";
  std::pair<std::string, int> most;
  for (const auto& [text, count] : counts->second)
    if (count > most.second) most = {text, count};
  return most.first;
}

bool CShapeToLuaBase::CompareDefaultValue(const DataTypeObj& data) const {
  return m_Type.contains(data.tName) && DataType::ValueText(data.fValue) == GetMaxCountString(data.tName);
}

std::string CShapeToLuaBase::SetValueByType(const DataTypeObj& data, bool baseObject) const {
  if (!IsBaseValue(data)) return DataType::SetCustomValueByType(data, 2, baseObject);
  if (!baseObject && CompareDefaultValue(data)) return "";
  std::string kind = DataType::GetValueType(*data.fType);
  std::string text = baseObject ? GetMaxCountString(data.tName) : DataType::ValueText(data.fValue);
  if (kind == DataType::Bool) text = text == "True" ? "true" : "false";
  if (kind == DataType::String) text = DataType::Quoted(text);
  return fmt::format("\t\t{} = {},\n", data.tName, text);
}

void CShapeToLuaBase::WriteLua(const std::string& fileName, int index) {
  if (!m_bNeedGenerate) return;
  WriteToLuaFile(fileName, LuaHeader(fileName) + LuaContent(fileName, index) + LuaFeet(fileName));
  m_bNeedGenerate = false;
}

std::string CShapeToLuaBase::LuaHeader(const std::string& fileName) const {
  std::string text = fmt::format("local {}Base = {{ \n", fileName);
  for (const auto& [name, member] : m_Type) text += SetValueByType(member, true);
  return text + "}\n";
}

std::string CShapeToLuaBase::LuaContent(const std::string& fileName, int index) {
  std::string text = fmt::format("local {} = {{ \n", fileName);
  for (const std::vector<DataTypeObj>& row : m_Data) {
    text += fmt::format("\t[{}] = {{ \n", GetValueByType<int64_t>(row.at(index)));
    for (const DataTypeObj& member : row) text += SetValueByType(member, false);
    text += "\t}, \n";
  }
  return text;
}

std::string CShapeToLuaBase::LuaFeet(const std::string& fileName) const {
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
  WriteTextToFile((AppPaths::Persistent() / "AssetData/Lua/Game/Config" / (fileName + ".lua.txt")).string(),
                  luaTxt);
}

void CShapeToLuaBase::WriteTextToFile(const std::string& path, const std::string& text) const {
  ReplaceFile(path, text);
}

}  // namespace game
