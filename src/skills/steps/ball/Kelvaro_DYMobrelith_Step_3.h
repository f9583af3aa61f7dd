#pragma once

#include "skills/steps/ball/BallStrikeStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// The strike with the clone. It takes its whole time, whatever the sender's animator does.
class Kelvaro_DYMobrelith_Step_3 : public BallStrikeStep {
 public:
  Ref<SceneObject> mClone;
  bool mCloneDestroyed = false;

  void OnUpdate() override;
  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void GiveAllBack() override;
};

}  // namespace game
