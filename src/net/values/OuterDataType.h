#pragma once

#include <cstdint>

namespace game {

// How the server's property and record tables name the type of a value.
enum class OuterDataType : int32_t {
  OUTER_TYPE_UNKNOWN = 0,
  OUTER_TYPE_BYTE = 1,
  OUTER_TYPE_WORD = 2,
  OUTER_TYPE_DWORD = 3,
  OUTER_TYPE_QWORD = 4,
  OUTER_TYPE_FLOAT = 5,
  OUTER_TYPE_DOUBLE = 6,
  OUTER_TYPE_STRING = 7,
  OUTER_TYPE_WIDESTR = 8,
  OUTER_TYPE_OBJECT = 9,
};

// The VarType code of the same type; Unknown for one that no message carries.
int32_t VarTypeOf(OuterDataType type);

}  // namespace game
