/*
 * Loads the attribute packages in two stages: the index file fills mStaticPath, then each path in
 * it is read as a package and stored in mStaticData under the index's id. Within a package, rows
 * with reserved ids describe the properties, and the other rows hold values that are converted by
 * that description.
 */
#include "config/static/StaticData.h"

#include "app/log/LogManager.h"
#include "config/ConfigFile.h"
#include "engine/core/ValueConversion.h"
#include "net/values/VarType.h"

namespace game {

namespace {

// Reads the attribute with the getter of its declared type, so the Var carries that type. A type
// without a case gives nothing, which makes the caller reject the package.
std::optional<Var> ReadValue(const TbXmlNode& row, const std::string& name, int type) {
  Var value;
  switch (type) {
    case VarType::Bool:
      value.SetBool(row.GetBooleanValue(name));
      return value;
    case VarType::Int:
      value.SetInt(row.GetIntValue(name));
      return value;
    case VarType::Int64:
      value.SetInt64(row.GetLongValue(name));
      return value;
    case VarType::Float:
      value.SetFloat(row.GetFloatValue(name));
      return value;
    case VarType::Double:
      value.SetDouble(row.GetDoubleValue(name));
      return value;
    case VarType::String:
      value.SetString(row.GetStringValue(name));
      return value;
    default:
      return std::nullopt;
  }
}

// Reads a row of a package; the text that says why when the package can't be used.
std::string ReadPackageRow(const TbXmlNode& element, StaticDataInfo& package) {
  // The id decides what a row means: "-1" gives each property's index, "0" its type, "-2" its
  // ratio. The first two must come before the rows of values, which are converted at once. If row
  // "0" gives Hp the type VarType::Int, a row "5" with Hp="100" puts the Int 100 at
  // mStaticTable["5"]["Hp"].
  std::string id = element.GetStringValue("ID");
  if (id != "-1" && id != "0" && id != "-2") package.mStaticTable.try_emplace(id);  // also without properties
  for (std::string_view key : element.GetKeyList()) {
    std::string name(key);
    if (name == "ID") continue;
    if (id == "-1") {
      package.mStaticIndex[name] = element.GetIntValue(name);
    } else if (id == "0") {
      package.mStaticType[name] = element.GetIntValue(name);
    } else if (id == "-2") {
      package.mStaticRatio[name] = element.GetFloatValue(name);
    } else {
      auto type = package.mStaticType.find(name);
      if (!package.mStaticIndex.contains(name)) return "StaticData InitAttrPackage mStaticIndex Error!";
      if (type == package.mStaticType.end()) return "StaticData InitAttrPackage mStaticType Error!";
      std::optional<Var> value = ReadValue(element, name, type->second);
      if (!value) return "StaticData InitAttrPackage SysUtils.VarType Error!";
      package.mStaticTable[id][name] = *value;
    }
  }
  return "";
}

}  // namespace

void StaticData::Init() {
  PATCHABLE(this);
  LoadConfig("ModifyPack/static_data", LoadStaticDataComplete);
}

void StaticData::Clear() {
  PATCHABLE(this);
  ClearWith(mStaticPath, mStaticData);
}

void StaticData::LoadStaticDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (!ConfigFile(o).Empty(mStaticData).Reload(mStaticPath, "static_datas/static_data", "ID", "Resource"))
    return;
  const auto paths = mStaticPath;  // a script may change them meanwhile
  for (const auto& [id, path] : paths) InitAttrPackage(id, path);
}

void StaticData::InitAttrPackage(int id, const std::string& path) {
  PATCHABLE(id, path);
  // The id travels with the request and comes back as `obj`, the callback's only way to know which
  // package it reads.
  LoadConfig(path, LoadAttrPackageCompelete, id);
}

void StaticData::LoadAttrPackageCompelete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  // The root element and the rows have names of their own in each package.
  std::vector<const TbXmlNodeTemplate*> shapes = Ref(file.Document().tbXml())->nodeTemplates();
  // Relies on the first template being the root and the second the row: names "a" and "b" give the
  // path "a/b".
  std::string path = shapes.size() < 2 ? "" : fmt::format("{}/{}", shapes[0]->name, shapes[1]->name);
  // Filled aside and stored only after the last row. One faulty row drops the whole package, and
  // whatever mStaticData held under this id stays; the other packages are still read.
  Own<StaticDataInfo> package = Make<StaticDataInfo>();
  for (const TbXmlNode* row : file.Document().ElementsAt(path)) {
    std::string fault = ReadPackageRow(*row, *package);
    if (!fault.empty())
      return LogManager::LogError(fault, " ", ConfigBeingRead(), ": ", row->Name(), " ",
                                  row->GetStringValue("ID"));
  }
  mStaticData[obj.As<int>()] = package;
}

}  // namespace game
