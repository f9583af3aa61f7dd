#pragma once

#include "engine/core/Object.h"

namespace game {

// The scene that the role came from.
class PreSceneData : public Object {
 public:
  int sceneModel = 0;
  int openType = 0;
  bool used = false;
};

}  // namespace game
