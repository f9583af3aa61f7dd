/*
 * Gives a component's transform as a rectangle, or null when it is a plain one, and maps numbers
 * linearly between ranges.
 */
#include "app/objects/ComponentExtensions.h"

#include "engine/ui/RectTransform.h"

namespace game {

RectTransform* ComponentExtensions::rectTransform(Component& cp) {
  PATCHABLE(cp);
  return dynamic_cast<RectTransform*>(&cp.GetTransform());
}

float ComponentExtensions::Remap(float value, float from1, float to1, float from2, float to2) {
  PATCHABLE(value, from1, to1, from2, to2);
  // from1 and to1 must differ, as their distance is the divisor. Remap(5, 0, 10, 100, 200) gives
  // 150, and 15 gives 250, since nothing is clamped.
  return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}

}  // namespace game
