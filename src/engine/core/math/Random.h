#pragma once

#include <cstdint>

#include "engine/core/Markers.h"

namespace engine {

// The random numbers that the whole client shares. Seeding makes a run repeatable.
class Random {
 public:
  static void Seed(uint64_t seed);
  static float Range(float least, float most);         // both ends included
  static int32_t Range(int32_t least, int32_t below);  // `below` is left out; `least` when the range is empty
  HIDDEN static const auto& OneOf(const auto& list) { return list.at(Range(0, int(list.size()))); }
};

}  // namespace engine
