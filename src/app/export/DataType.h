#pragma once

#include "engine/core/classes/ClassInfo.h"
#include "engine/core/classes/ValueType.h"

namespace game {

// One member of a configuration row that is being exported.
struct HIDDEN DataTypeObj {
  const ValueType* fType = nullptr;
  Value fValue;
  std::string tName;
  bool isProperty = false;
};

// The kinds of values that a script configuration can hold, and how the collections among them are written.
class HIDDEN DataType {
 public:
  static inline const std::string Number = "Number";
  static inline const std::string Bool = "Bool";
  static inline const std::string String = "String";

  // "Number", "Bool", "String", or a collection's such as "List<int>"; empty for other types.
  static std::string GetValueType(const ValueType& type);
  // As scripts write a number: up to 7 digits of a float, 15 of a double.
  static std::string ValueText(const Value& value);
  static std::string Quoted(const std::string& text);

  // A member that is a collection; empty when the collection is.
  static std::string CommonCustomValueByType(const std::string& typestr, const std::string& name,
                                             const Value& value, int index);
  static std::string SetCustomValueByType(const DataTypeObj& data, int index, bool baseObject);
  // A field of a collection's element; empty when it is itself none of the plain kinds.
  static std::string SetSubValueByType(const FieldInfo& member, const void* obj, int index);
  static std::vector<std::string> GetAllFieldAndProperties(const Value& obj);

  static std::string TabIndex(int count) { return RepeatCharacter('\t', count); }
  static std::string RepeatCharacter(char letter, int count) {
    return std::string(size_t(std::max(count, 0)), letter);
  }
};

}  // namespace game
