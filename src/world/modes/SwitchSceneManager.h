#pragma once

#include "world/loading/SceneMode.h"

namespace game {

// Opens and closes what belongs to the mode of a scene that has been loaded.
class SwitchSceneManager {
 public:
  static inline bool sLastInLingdangScene = false;  // the left panel is out of the way of a bell battle
  static inline SceneMode sCurrentMode = SceneMode::None;
  static inline SceneMode sPreMode = SceneMode::None;
  static inline bool bHideForceChangeTip = false;

  static void SwitchScene(SceneMode mode);
};

}  // namespace game
