#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/LatestRoutine.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Shows parts of an effect later.
class NcDelay : public Component {
 public:
  float mDelayTime = 0;  // in seconds of game time
  std::vector<Ref<SceneObject>> mDelayTarget;

  void ResetDelay();  // counts the delay from now on; what is shown stays so
  void DelayFunc();   // shows the parts

  void OnFirstFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Routine ShowLater();
  void SetTargetsActive(bool active);

  HIDDEN LatestRoutine mDelay;
};

}  // namespace game
