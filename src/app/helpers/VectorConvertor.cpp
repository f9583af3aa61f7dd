/*
 * Lays a pair on world x and z at height 0; the way back drops the height.
 */
#include "app/helpers/VectorConvertor.h"

namespace game {

Vector3 VectorConvertor::xzConvert(float p1, float p2) {
  PATCHABLE(p1, p2);
  return {p1, 0, p2};
}

Vector2 VectorConvertor::xzConvert(const Vector3& p) {
  PATCHABLE(p);
  return {p.x, p.z};
}

}  // namespace game
