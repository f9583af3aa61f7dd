#pragma once

#include "skills/steps/ball/BallRunStep.h"
#include "skills/steps/ball/BallStrikeStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class SkillEffectInfo;

// The run with the clone, which strikes when the sender is made to.
class Kelvaro_DYMobrelith_Step_2 : public BallRunStep {
 public:
  Ref<SceneObject> mClone;

  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN const std::string& PathOf(const SkillEffectInfo& row) const override;
  HIDDEN void GiveAllBack() override;
  HIDDEN void ForceStrike() override;
  HIDDEN bool WaitsNearEnemies() const override;
  HIDDEN Own<BallStrikeStep> TakeStrike() override;
  HIDDEN void PassEffectsOn(BallStrikeStep& strike) override;
};

}  // namespace game
