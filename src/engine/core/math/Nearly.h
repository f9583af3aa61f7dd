#pragma once

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/core/math/Math.h"

namespace engine {

// Whether two points differ by no more than rounding does.
template <class Vector>
bool IsSamePlace(const Vector& a, const Vector& b) {
  constexpr float kSameSquaredDistance = 1e-10f;
  return glm::dot(a - b, a - b) < kSameSquaredDistance;
}

// The number without its fraction, or the nearest that an int holds; 0 for what is no number.
inline int ToWhole(double number) {
  return std::isnan(number) ? 0 : int(std::clamp<double>(number, INT_MIN, INT_MAX));
}

}  // namespace engine
