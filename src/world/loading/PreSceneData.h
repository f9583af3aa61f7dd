#pragma once

#include "engine/core/Object.h"
#include "world/loading/SceneMode.h"

namespace game {

// What the scene entered last leaves for the next one.
class PreSceneData : public Object {
 public:
  SceneMode mode = SceneMode::None;
  int openType = 0;
  bool used = false;  // what follows a scene of that mode has been done
};

}  // namespace game
