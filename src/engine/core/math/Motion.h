#pragma once

#include <algorithm>

#include "engine/core/math/Math.h"

// Steps from one place or direction towards another. A share outside 0 to 1 counts as the nearer end.
namespace engine::motion {

template <class T>
T Straight(const T& from, const T& to, float share) {
  return from + (to - from) * std::clamp(share, 0.0f, 1.0f);
}
// The shorter way round, and not quite at an even speed.
Quaternion Turn(const Quaternion& from, const Quaternion& to, float share);
// In an arc about the origin.
Vector3 Arc(const Vector3& from, const Vector3& to, float share);
// The same by no more than an angle, and a change of length.
Vector3 Swung(const Vector3& from, const Vector3& to, float radians, float length);
// As on a spring that doesn't overshoot and is nearly there after `settleTime`.
Vector3 Damped(const Vector3& from, const Vector3& to, Vector3& velocity, float settleTime, float seconds);

float DegreesApart(const Quaternion& a, const Quaternion& b);
inline Vector3 Level(const Vector3& direction) {
  return {direction.x, 0, direction.z};
}

}  // namespace engine::motion
