#pragma once

#include "engine/core/math/Bounds.h"
#include "engine/core/math/Math.h"

namespace engine {

struct Ray {
  Vector3 origin{0};
  Vector3 direction{0, 0, 1};  // of length 1

  Vector3 At(float distance) const { return origin + direction * distance; }
};

inline Vector3 TransformPoint(const Matrix& matrix, const Vector3& point) {
  return matrix * Vector4(point, 1);
}

// The smallest box around a box in another space.
inline Bounds TransformBounds(const Matrix& matrix, const Bounds& bounds) {
  Vector3 reach(0);
  for (int axis = 0; axis < 3; ++axis) reach += glm::abs(Vector3(matrix[axis]) * bounds.extents[axis]);
  return {TransformPoint(matrix, bounds.center), reach};
}

}  // namespace engine
