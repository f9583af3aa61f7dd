#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/projectiles/StraightShotStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// A shot in the direction that the sender faces.
class Common_Skill_Remote1 : public StraightShotStep {
 public:
  STEP_TYPE(Common_Skill_Remote1, "Skill_Remote1");

  int mIndex = 0;  // for scripts

  void OnDestroy() override;
  void LoadEffectComplete(SceneObject* go) override;
};

}  // namespace game
