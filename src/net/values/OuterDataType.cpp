/*
 * Translates the type numbers of the property and record tables into the codes that Var uses. A
 * cast won't do, as the two count differently: a DWORD is 3 there, but VarType::Int is 4.
 */
#include "net/values/OuterDataType.h"

#include "net/values/VarType.h"

namespace game {

int32_t VarTypeOf(OuterDataType type) {
  switch (type) {
    case OuterDataType::OUTER_TYPE_BYTE:
      return VarType::Byte;
    case OuterDataType::OUTER_TYPE_WORD:
      return VarType::Word;
    case OuterDataType::OUTER_TYPE_DWORD:
      return VarType::Int;
    case OuterDataType::OUTER_TYPE_QWORD:
      return VarType::Int64;
    case OuterDataType::OUTER_TYPE_FLOAT:
      return VarType::Float;
    case OuterDataType::OUTER_TYPE_DOUBLE:
      return VarType::Double;
    case OuterDataType::OUTER_TYPE_STRING:
      return VarType::String;
    case OuterDataType::OUTER_TYPE_OBJECT:
      return VarType::Object;
    // OUTER_TYPE_WIDESTR ends here too, although VarType has a _WideStr code.
    default:
      return VarType::Unknown;
  }
}

}  // namespace game
