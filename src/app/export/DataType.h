#pragma once

#include "engine/core/Value.h"

namespace engine {
struct ClassInfo;
}

namespace game {

// One member of a configuration row that is being exported.
struct DataTypeObj {
  std::string fType;  // "int", "long", "string", "List<int>", "int[]", "Dictionary<int, StampCost>" and so on
  Value fValue;
  std::string tName;
  bool isProperty = false;
};

// The kinds of values that a script configuration can hold, and how the collections among them are written.
class DataType {
 public:
  static inline const std::string Number = "Number";
  static inline const std::string Bool = "Bool";
  static inline const std::string String = "String";
  static inline const std::string IntArray = "IntArray";
  static inline const std::string LongArray = "LongArray";
  static inline const std::string FloatArray = "FloatArray";
  static inline const std::string StringArray = "StringArray";

  // One of the above, or for a list or map the type itself; empty for a type that can't be written.
  static std::string GetValueType(const std::string& type);
  static std::string ValueText(const Value& value);
  static std::string Quoted(const std::string& text);

  HIDDEN static const ClassInfo* ClassOfRecord(const Value& obj);  // null for what has no members
  static std::vector<DataTypeObj> MembersOf(const Value& obj);     // its fields, then its properties

  // A member that is a collection; nothing when the collection is empty.
  static std::optional<std::string> CommonCustomValueByType(const std::string& typestr,
                                                            const std::string& name, const Value& value,
                                                            int index);
  static std::optional<std::string> SetCustomValueByType(const DataTypeObj& data, int index, bool baseObject);
  // A field of a collection's element; nothing when it is itself none of the plain kinds.
  static std::optional<std::string> SetSubValueByType(const std::string& member, const Value& obj, int index);
  static std::vector<std::string> GetAllFieldAndProperties(const Value& obj);

  static std::string TabIndex(int count);
  static std::string RepeatCharacter(const std::string& letter, int count);
};

}  // namespace game
