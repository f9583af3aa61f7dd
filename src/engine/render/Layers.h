#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Markers.h"

namespace engine {

// The names of the layers, numbered 0 to 31, by which cameras and rays choose objects. The client defines
// them.
class Layers {
 public:
  static constexpr int kCount = 32;

  static void Define(std::vector<std::pair<int, std::string>> names);
  static int Number(std::string_view name);  // -1 for an unknown name
  static std::string Name(int number);       // empty for a layer without a name

  // A bit for each layer; unknown names and numbers have none.
  static uint32_t Mask(std::vector<std::string> names);
  HIDDEN static uint32_t Mask(std::initializer_list<std::string_view> names);
  static constexpr uint32_t Bit(int number) { return uint32_t(number) < kCount ? 1u << number : 0; }
};

}  // namespace engine
