/*
 * Names the type codes, and IsValid rests on the same switch, so a code becomes valid by getting a
 * name here.
 */
#include "net/values/VarType.h"

namespace game {

std::string VarType::GetString(int32_t type) {
  switch (type) {
    case Bool:
      return "boolean";
    case Int:
      return "integer";
    case Int64:
      return "int64";
    case Float:
      return "float";
    case Double:
      return "double";
    case String:
      return "string";
    case Object:
      return "object";
    case Pointer:
      return "pointer";
    case UserData:
      return "binary";
    // Byte is 2 and ends here, so IsValid(2) is false even though Var can hold one.
    default:
      return "";
  }
}

bool VarType::IsValid(int32_t type) {
  return !GetString(type).empty();
}

}  // namespace game
