#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

// The names of the render layers, numbered 0 to 31. The client's content defines them.
class Layers {
 public:
  static void Define(std::vector<std::pair<int, std::string>> names);
  static int Number(std::string_view name);  // -1 for an unknown name
  static std::string Name(int number);       // empty for a layer without a name
  static uint32_t Mask(std::vector<std::string> names);
};

}  // namespace engine
