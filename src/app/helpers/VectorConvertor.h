#pragma once

#include "engine/core/math/Math.h"

namespace game {

// Between the ground plane and the world.
class VectorConvertor {
 public:
  static Vector3 xzConvert(float p1, float p2);
  static Vector2 xzConvert(const Vector3& p);
};

}  // namespace game
