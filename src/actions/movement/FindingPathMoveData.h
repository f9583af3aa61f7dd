#pragma once

#include "engine/core/Object.h"
#include "engine/core/math/Math.h"

namespace game {

// A path move that waits for its unit to be ready.
class FindingPathMoveData : public Object {
 public:
  Vector3 mTarget{0};
  float mSpeed = 0;
  bool mSysInvoke = false;  // the unit isn't stopped first
  bool mIncludeFindPath = false;
};

}  // namespace game
