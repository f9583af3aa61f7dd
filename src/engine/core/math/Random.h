#pragma once

#include <cstdint>

namespace engine {

// The random numbers that the whole client shares. Seeding makes a run repeatable.
class Random {
 public:
  static void Seed(uint64_t seed);
  static float Range(float least, float most);         // both ends included
  static int32_t Range(int32_t least, int32_t below);  // `below` is left out; `least` when the range is empty
};

}  // namespace engine
