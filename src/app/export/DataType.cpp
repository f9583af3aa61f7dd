#include "app/export/DataType.h"

#include "engine/core/classes/TypeName.h"
#include "engine/core/text/Text.h"

namespace game {

using Kind = ValueType::Kind;

namespace {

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

std::string ElementName(const ValueType& type) {
  if (type.kind == Kind::Int32) return "int";
  if (type.kind == Kind::Int64) return "long";
  if (type.kind == Kind::Float) return "float";
  if (type.kind == Kind::Text) return "string";
  const std::string& name = TypeName(type.refersTo ? *type.refersTo : *type.cppType);
  return name.substr(name.rfind(':') + 1);
}

// The description of a list's element and where its fields are.
std::pair<const ClassInfo*, const void*> Record(const Value& value) {
  if (value.GetKind() == Value::Kind::Struct)
    return {ClassInfo::Find(*value.AsStruct().type), value.AsStruct().data.get()};
  if (value.GetKind() != Value::Kind::Object || !value) return {};
  Object* object = value.AsObject().Get();
  return {ClassInfo::Find(typeid(*object)), object};
}

std::string Element(const Value& value) {
  return value.GetKind() == Value::Kind::Text ? DataType::Quoted(value.AsText()) : DataType::ValueText(value);
}

}  // namespace

std::string DataType::GetValueType(const ValueType& type) {
  if (type.kind == Kind::Bool) return Bool;
  if (Kind::Int8 <= type.kind && type.kind <= Kind::Double) return Number;
  if (type.kind == Kind::Text) return String;
  if (!type.element) return "";
  std::string element = ElementName(*type.element);
  std::string kind = type.key ? fmt::format("Dictionary<{}, {}>", ElementName(*type.key), element)
                              : fmt::format("List<{}>", element);
  return std::ranges::count(kCollections, kind) ? kind : "";
}

std::string DataType::ValueText(const Value& value) {
  if (value.IsNothing()) return "nil";
  if (value.GetKind() == Value::Kind::Float) return fmt::format("{:.7G}", value.AsDouble());
  if (value.GetKind() == Value::Kind::Double) return fmt::format("{:.15G}", value.AsDouble());
  return value.ToText();
}

std::string DataType::Quoted(const std::string& text) {
  std::string quoted = "'";
  bool escaped = false;  // by a backslash of the text, which stays as it is
  for (char c : text) {
    if (c == '\n' || c == '\r') {
      quoted += escaped ? "\\" : "";
      quoted += c == '\n' ? "\\n" : "\\r";
    } else {
      quoted += c == '\'' && !escaped ? "\\" : "";
      quoted += c;
    }
    escaped = c == '\\' && !escaped;
  }
  return quoted + (escaped ? "\\'" : "'");
}

std::string DataType::CommonCustomValueByType(const std::string& typestr, const std::string& name,
                                              const Value& value, int index) {
  std::string content;
  std::string tabs = TabIndex(index + 1);
  auto add_record = [&](const std::string& key, const Value& element) {
    content += fmt::format("{}[{}] = {{\n", tabs, key);
    for (const std::string& line : GetAllFieldAndProperties(element)) content += TabIndex(index + 2) + line;
    content += tabs + "},\n";
  };
  if (typestr.starts_with("Dictionary<")) {
    for (const auto& [key, element] : value.AsMap()) {
      if (Record(element).first) {
        add_record(Element(key), element);
      } else {
        content += fmt::format("{}[{}] = {}, \n", tabs, Element(key), Element(element));
      }
    }
  } else if (!typestr.empty() && typestr.back() == '>') {
    const ValueList& list = value.AsList();
    std::string joined;
    for (size_t i = 0; i < list.size(); ++i) {
      if (Record(list[i]).first) {
        add_record(fmt::format("{}", i + 1), list[i]);
      } else {
        joined += (i ? "," : "") + Element(list[i]);
      }
    }
    if (!joined.empty()) content = tabs + joined + "\n";
  }
  if (content.empty()) return "";
  return fmt::format("{}{} = {{\n{}{}}}, \n", TabIndex(index), name, content, TabIndex(index));
}

std::string DataType::SetCustomValueByType(const DataTypeObj& data, int index, bool baseObject) {
  if (baseObject) return fmt::format("\t\t{} = nil,\n", data.tName);
  return CommonCustomValueByType(GetValueType(*data.fType), data.tName, data.fValue, index);
}

std::string DataType::SetSubValueByType(const FieldInfo& member, const void* obj, int index) {
  std::string kind = GetValueType(*member.type);
  Value value = member.Get(obj);
  std::string text;
  if (kind == Number) text = ValueText(value);
  if (kind == Bool) text = value.AsBool() ? "true" : "false";
  if (kind == String) text = Quoted(value.AsText());
  return text.empty() ? "" : fmt::format("{}{} = {},\n", TabIndex(index), member.name, text);
}

std::vector<std::string> DataType::GetAllFieldAndProperties(const Value& obj) {
  auto [info, place] = Record(obj);
  std::vector<std::string> lines;
  if (!info) return lines;
  for (const FieldInfo& member : info->fields) {  // the properties come last
    if (member.IsClassWide()) continue;
    if (std::string line = SetSubValueByType(member, place, 0); !line.empty())
      lines.push_back(std::move(line));
  }
  return lines;
}

}  // namespace game
