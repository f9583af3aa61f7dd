#pragma once

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace game {

// Where a sprite lies in its atlas, in pixels from the lower left.
class UVData : public Object {
 public:
  int x = 0;
  int y = 0;
  int width = 0;
  int height = 0;
  Vector4 border{0};
};

}  // namespace game
