#pragma once

#include "skills/steps/ISkillStep.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;

// Belongs to a warning on the ground, and takes it away when the skill is broken off. It doesn't run.
class Common_Skill_Warning : public ISkillStep {
 public:
  STEP_TYPE(Common_Skill_Warning, "Skill_Warning");

  float mCompleteTime = 0;   // for scripts, which may run it
  Ref<SceneObject> mEffect;  // set before OnInit

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
};

}  // namespace game
