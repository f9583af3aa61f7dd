/*
 * Packs its arguments, unchanged and unclamped, into small math values.
 */
#include "app/helpers/Allocator.h"

namespace game {

Vector2 Allocator::CreateVector2(float x, float y) {
  PATCHABLE(x, y);
  return {x, y};
}

Vector3 Allocator::CreateVector3(float x, float y, float z) {
  PATCHABLE(x, y, z);
  return {x, y, z};
}

Vector4 Allocator::CreateVector4(float x, float y, float z, float w) {
  PATCHABLE(x, y, z, w);
  return {x, y, z, w};
}

// Alpha is 0 here, whereas the overload with components takes 1 when alpha is left out.
Color Allocator::CreateColor() {
  PATCHABLE();
  return {0, 0, 0, 0};
}

Color Allocator::CreateColor(float r, float g, float b, float a) {
  PATCHABLE(r, g, b, a);
  return {r, g, b, a};
}

}  // namespace game
