#pragma once

#include "engine/core/Value.h"
#include "world/loading/SceneMode.h"

namespace game {

class SceneSwitch {
 public:
  static inline game::SceneMode lastScene{};
  static inline game::SceneMode currScene{};  // holds the scene's id
  static inline game::SceneMode SceneMode{};
};

// The scripts' own copy of the current mode, kept in SceneSwitch.
class SceneSwitchManager {
 public:
  static SceneMode GetSceneMode();
  static SceneMode GetRealSceneMode();  // reads it anew from the mirror
  static void OnEnterScene(const Value& o);
};

}  // namespace game
