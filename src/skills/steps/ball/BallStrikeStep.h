#pragma once

#include "skills/steps/shared/StagedHurtStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// The strike of the ball skill, round where the sender stood at its beginning.
class BallStrikeStep : public StagedHurtStep {
 public:
  Ref<SceneObject> mEffect, mEffect1;  // the ball, and the run's
  bool mEffectDestroyed = false;
  std::string mSenderModelName;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN bool AdvanceStrike();  // the hits and the ball's end; whether it goes on
  HIDDEN virtual void GiveAllBack();
};

}  // namespace game
