/*
 * Draws from one generator, seeded by the system on first use; Seed restarts that same one, so the
 * order of all draws after it matters.
 */
#include "engine/core/math/Random.h"

#include <random>

namespace engine {

namespace {

std::mt19937_64& Generator() {
  static std::mt19937_64 generator(std::random_device{}());
  return generator;
}

}  // namespace

void Random::Seed(uint64_t seed) {
  Generator().seed(seed);
}

float Random::Range(float least, float most) {
  // Keeps 53 bits, as many as a double holds exactly; dividing by the largest such number lets the
  // share reach 1.
  double share = double(Generator()() >> 11) / double((uint64_t(1) << 53) - 1);
  return float(least + (double(most) - least) * share);
}

int32_t Random::Range(int32_t least, int32_t below) {
  if (below <= least) return least;
  return std::uniform_int_distribution<int32_t>(least, below - 1)(Generator());
}

}  // namespace engine
