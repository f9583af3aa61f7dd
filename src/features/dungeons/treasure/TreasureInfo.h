#pragma once

#include "engine/core/math/Math.h"
#include "session/containers/ViewItem.h"

namespace game {

// A treasure to be dug up.
class TreasureInfo : public ViewItem {
 public:
  int sceneId = 1;
  Vector3 pos{0};
};

}  // namespace game
