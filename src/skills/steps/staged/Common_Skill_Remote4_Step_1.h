#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/staged/WindUpStep.h"

namespace game {

// The wind-up of a projectile that bursts.
class Common_Skill_Remote4_Step_1 : public WindUpStep {
 public:
  STEP_TYPE(Common_Skill_Remote4_Step_1, "Skill_Remote4");

  void PlayAction() override;
  void PlayNext() override;
};

}  // namespace game
