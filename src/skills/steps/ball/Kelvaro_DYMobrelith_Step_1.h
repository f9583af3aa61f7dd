#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/ball/BallOpeningStep.h"
#include "skills/steps/ball/BallRunStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class SkillEffectInfo;

// The opening of the ball skill with a clone, which is the row's first effect.
class Kelvaro_DYMobrelith_Step_1 : public BallOpeningStep {
 public:
  STEP_TYPE(Kelvaro_DYMobrelith_Step_1, "Kelvaro_DYMobrelith");

  Ref<SceneObject> mEffect1;  // the clone

  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN const std::string& PathOf(const SkillEffectInfo& row) const override;
  HIDDEN void Store(SceneObject* effect, bool isBall) override;
  HIDDEN void GiveAllBack() override;
  HIDDEN Own<BallRunStep> TakeRun() override;
  HIDDEN void PassEffectsOn(BallRunStep& run) override;
};

}  // namespace game
