/*
 * Describes a row through its class information and writes collections as Lua text. MembersOf
 * turns a row into named values, each with a type name spelled by NameOfType; GetValueType maps
 * that name to a kind, and the kind decides how the value is written. A collection goes through
 * CommonCustomValueByType, which opens elements that have a class with GetAllFieldAndProperties
 * and writes other elements inline. Such an element is opened one level deep: a collection within
 * it is left out.
 */
#include "app/export/DataType.h"

#include <deque>

#include "engine/core/Lists.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/ValueType.h"

namespace game {

using Kind = ValueType::Kind;

namespace {

// A list or map type is written when its name matches one of these to the letter, the space after
// a comma included, so the spelling has to agree with what NameOfType builds.
const char* const kCollections[] = {
    "List<int>",
    "List<long>",
    "List<float>",
    "List<string>",
    "Dictionary<long, string>",
    "Dictionary<int, string>",
    "Dictionary<string, string>",
    "Dictionary<long, long>",
    "List<ItemCost>",
    "Dictionary<int, StampCost>",
    "Dictionary<int, PartnerBattle>",
};

const std::pair<Kind, std::string_view> kNumberTypes[] = {
    {Kind::Int8, "sbyte"},  {Kind::UInt8, "byte"},   {Kind::Int16, "short"}, {Kind::UInt16, "ushort"},
    {Kind::Int32, "int"},   {Kind::UInt32, "uint"},  {Kind::Int64, "long"},  {Kind::UInt64, "ulong"},
    {Kind::Float, "float"}, {Kind::Double, "double"}};

// Recurses through keys and elements: a map from int to game::StampCost becomes Dictionary<int,
// StampCost>, and an array of int becomes int[].
std::string NameOfType(const ValueType& type) {
  if (type.present) return NameOfType(*type.present);
  if (const ClassInfo* info = *type.info) return std::string(info->name.substr(info->name.rfind(':') + 1));
  if (type.kind == Kind::Bool) return "bool";
  if (type.kind == Kind::Text) return "string";
  for (const auto& [kind, name] : kNumberTypes)
    if (type.kind == kind) return std::string(name);
  if (!type.element) return TypeName(*type.cppType);
  std::string element = NameOfType(*type.element);
  if (type.key) return fmt::format("Dictionary<{}, {}>", NameOfType(*type.key), element);
  return type.container->form == Container::Form::Array ? element + "[]" : fmt::format("List<{}>", element);
}

bool IsCollection(const std::string& kind) {
  return Contains(kCollections, kind) || kind.ends_with("Array");
}

std::string Element(const Value& value) {
  return value.GetKind() == Value::Kind::Text ? DataType::Quoted(value.AsText()) : DataType::ValueText(value);
}

}  // namespace

// The numeric types fold into Number and int[] becomes IntArray, but List<int> stays as it is.
// List<bool> is in none of the tables and gives an empty text.
std::string DataType::GetValueType(const std::string& type) {
  PATCHABLE(type);
  if (std::ranges::count(kNumberTypes, type, &std::pair<Kind, std::string_view>::second)) return Number;
  for (const auto& [name, kind] : {std::pair("bool", &Bool),
                                   {"string", &String},
                                   {"int[]", &IntArray},
                                   {"long[]", &LongArray},
                                   {"float[]", &FloatArray},
                                   {"string[]", &StringArray}})
    if (type == name) return *kind;
  return Contains(kCollections, type) ? type : "";
}

std::string DataType::ValueText(const Value& value) {
  PATCHABLE(value);
  return value ? value.ToText() : "nil";
}

std::string DataType::Quoted(const std::string& text) {
  PATCHABLE(text);
  std::string quoted = "'";
  for (char c : text) {
    // A raw line break would cut off a quoted Lua string, so it becomes a backslash and a letter.
    // The text it's comes out as 'it\'s'.
    if (c == '\\' || c == '\'' || c == '\n' || c == '\r') quoted += '\\';
    quoted += c == '\n' ? 'n' : c == '\r' ? 'r' : c;
  }
  return quoted + "'";
}

const ClassInfo* DataType::ClassOfRecord(const Value& obj) {
  if (obj.GetKind() == Value::Kind::Struct) return ClassInfo::Find(*obj.AsStruct().type);
  // The dynamic type counts, so a derived row shows its own members too. The null test comes first
  // because typeid would dereference the pointer.
  return obj && obj.GetKind() == Value::Kind::Object ? ClassInfo::Find(typeid(*obj.AsObject().Get()))
                                                     : nullptr;
}

std::vector<DataTypeObj> DataType::MembersOf(const Value& obj) {
  PATCHABLE(obj);
  std::vector<DataTypeObj> members;
  const ClassInfo* type = ClassOfRecord(obj);
  if (!type) return members;
  const void* self = type->fromObject ? obj.AsObject().Get() : obj.AsStruct().data.get();
  std::deque<const ClassInfo*> basesFirst;  // a row's key is often its base's
  for (const ClassInfo* info = type; info && info != ClassOf<Object>; info = info->Base())
    basesFirst.push_front(info);
  // Fields fill the first round and properties the second, bases before derived classes in both.
  // With a field id in the base, and a field name and a property rank in the row's class, the
  // order is id, name, rank, and that is what the key index of WriteLua counts.
  for (bool properties : {false, true})
    for (const ClassInfo* info : basesFirst)
      for (const FieldInfo& field : info->fields)
        if (!field.IsClassWide() && bool(field.getter) == properties)
          members.push_back({NameOfType(*field.type), field.Get(self), std::string(field.name), properties});
  return members;
}

// The typestr is a result of GetValueType, so IntArray rather than int[], and index is the depth
// in tabs. The numbers 3 and 7 at depth 2 give the name and an opening brace after two tabs, 3,7
// after three, and the closing brace after two.
std::optional<std::string> DataType::CommonCustomValueByType(const std::string& typestr,
                                                             const std::string& name, const Value& value,
                                                             int index) {
  PATCHABLE(typestr, name, value, index);
  if (!value || !IsCollection(typestr)) return std::nullopt;
  std::string content;
  std::string tabs = TabIndex(index + 1);
  auto add_record = [&](const std::string& key, const Value& element) {
    content += fmt::format("{}[{}] = {{\n", tabs, key);
    for (const std::string& line : GetAllFieldAndProperties(element)) content += TabIndex(index + 2) + line;
    content += tabs + "},\n";
  };
  if (typestr.starts_with("Dictionary<")) {
    for (const auto& [key, element] : value.AsMap()) {
      if (ClassOfRecord(element)) {
        add_record(Element(key), element);
      } else {
        content += fmt::format("{}[{}] = {}, \n", tabs, Element(key), Element(element));
      }
    }
  } else {
    const ValueList& list = value.AsList();
    std::string joined;
    for (size_t i = 0; i < list.size(); ++i) {
      if (ClassOfRecord(list[i])) {
        // Lua counts list entries from 1.
        add_record(fmt::format("{}", i + 1), list[i]);
      } else {
        joined += (i ? "," : "") + Element(list[i]);
      }
    }
    if (!joined.empty()) content = tabs + joined + "\n";
  }
  // An empty collection is left out like a missing one, so a script reads nil for both.
  if (content.empty()) return std::nullopt;
  return fmt::format("{}{} = {{\n{}{}}}, \n", TabIndex(index), name, content, TabIndex(index));
}

std::optional<std::string> DataType::SetCustomValueByType(const DataTypeObj& data, int index,
                                                          bool baseObject) {
  PATCHABLE(data, index, baseObject);
  // An entry set to nil creates no key in Lua; the line merely shows the column.
  if (baseObject) return fmt::format("\t\t{} = nil,\n", data.tName);
  return CommonCustomValueByType(GetValueType(data.fType), data.tName, data.fValue, index);
}

std::optional<std::string> DataType::SetSubValueByType(const std::string& member, const Value& obj,
                                                       int index) {
  PATCHABLE(member, obj, index);
  std::vector<DataTypeObj> members = MembersOf(obj);
  auto found = std::ranges::find(members, member, &DataTypeObj::tName);
  if (found == members.end()) throw Error("{} has no member {}", obj.ToText(), member);
  std::string kind = GetValueType(found->fType), text;
  if (kind == Number) text = ValueText(found->fValue);
  if (kind == Bool) text = found->fValue == Value(true) ? "true" : "false";
  if (kind == String) text = Quoted(found->fValue.AsText());
  // Quoted gives at least the two quotes, so the text is empty here when the kind was none of the
  // three.
  if (text.empty()) return std::nullopt;
  return fmt::format("{}{} = {},\n", TabIndex(index), member, text);
}

std::vector<std::string> DataType::GetAllFieldAndProperties(const Value& obj) {
  PATCHABLE(obj);
  std::vector<std::string> lines;
  for (const DataTypeObj& member : MembersOf(obj))
    if (std::optional<std::string> line = SetSubValueByType(member.tName, obj, 0)) lines.push_back(*line);
  return lines;
}

std::string DataType::TabIndex(int count) {
  PATCHABLE(count);
  return RepeatCharacter("\t", count);
}

std::string DataType::RepeatCharacter(const std::string& letter, int count) {
  PATCHABLE(letter, count);
  std::string text;
  for (int i = 0; i < count; ++i) text += letter;
  return text;
}

}  // namespace game
