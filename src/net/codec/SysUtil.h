#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <string>

#include "engine/core/Markers.h"

namespace game {

class SysUtil {
 public:
  static std::string BytesToString(std::span<const uint8_t> bytes);  // upper-case hexadecimal
  HIDDEN static std::array<uint8_t, 16> Md5(std::span<const uint8_t> bytes);
  static std::string GetMD5String(const std::string& text);
  static std::string GetMD5Str(const std::string& text);
  static std::string GetMD5File(const std::string& path);  // empty when the file can't be read

  // 0 for a text that is no such number or out of range.
  static int32_t StringToInt(const std::string& text);
  static int64_t StringToLong(const std::string& text);
  static float StringToFloat(const std::string& text);
  static double StringToDouble(const std::string& text);
};

}  // namespace game
