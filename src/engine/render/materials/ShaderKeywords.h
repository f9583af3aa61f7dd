#pragma once

#include <string_view>

namespace engine {

// The keywords that switch features of all shaders at once.
class ShaderKeywords {
 public:
  static void Set(std::string_view keyword, bool on);
  static bool IsOn(std::string_view keyword);
  static void Clear();
};

}  // namespace engine
