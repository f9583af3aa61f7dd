#pragma once

#include <cstdint>
#include <string>

namespace game {

// The type codes of values, in memory and in front of every custom-message argument on the wire.
class VarType {
 public:
  static constexpr int32_t Unknown = 0;
  static constexpr int32_t Bool = 1;
  static constexpr int32_t Byte = 2;
  static constexpr int32_t Word = 3;
  static constexpr int32_t Int = 4;
  static constexpr int32_t Int64 = 5;
  static constexpr int32_t Float = 6;
  static constexpr int32_t Double = 7;
  static constexpr int32_t String = 8;
  static constexpr int32_t _WideStr = 9;
  static constexpr int32_t Object = 10;
  static constexpr int32_t Pointer = 11;
  static constexpr int32_t UserData = 12;

  // Empty for Unknown, Byte, Word, _WideStr and numbers that are no code.
  static std::string GetString(int32_t type);
  static bool IsValid(int32_t type);  // whether GetString has a text for it
};

}  // namespace game
