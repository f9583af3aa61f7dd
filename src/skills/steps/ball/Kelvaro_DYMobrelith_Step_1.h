#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_1.h"
#include "skills/steps/ball/Kelvaro_Mobrelith_Step_2.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class SkillEffectInfo;

// The opening of the ball skill with a clone, which is the row's first effect.
class Kelvaro_DYMobrelith_Step_1 : public Kelvaro_Mobrelith_Step_1 {
 public:
  STEP_TYPE(Kelvaro_DYMobrelith_Step_1, "Kelvaro_DYMobrelith");

  Ref<SceneObject> mEffect1;  // the clone

  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN const std::string& PathOf(const SkillEffectInfo& row) const override;
  HIDDEN void Store(SceneObject* effect, bool isBall) override;
  HIDDEN void GiveAllBack() override;
  HIDDEN Own<Kelvaro_Mobrelith_Step_2> TakeRun() override;
};

}  // namespace game
