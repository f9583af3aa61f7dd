#pragma once

#include "engine/core/Markers.h"

namespace engine {
class Component;
class RectTransform;
}  // namespace engine

namespace game {

class EXTENSIONS ComponentExtensions {
 public:
  static RectTransform* rectTransform(Component& cp);
  // The value that lies between `from2` and `to2` as `value` lies between `from1` and `to1`, or beyond them.
  static float Remap(float value, float from1, float to1, float from2, float to2);
};

}  // namespace game
