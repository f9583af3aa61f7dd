#pragma once

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace game {

// A motion that a script has queued for a unit.
class MotionData : public Object {
 public:
  int MotionMode = 0;  // a ClientConstDefine::MOTION_MODE
  float MotionOrient = 0;
  Vector3 MotionDest{0};
  float MotionSpeed = 0;
};

}  // namespace game
