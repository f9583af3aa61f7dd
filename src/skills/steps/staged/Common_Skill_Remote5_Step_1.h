#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/staged/WindUpStep.h"

namespace game {

// The wind-up of a projectile that pierces.
class Common_Skill_Remote5_Step_1 : public WindUpStep {
 public:
  STEP_TYPE(Common_Skill_Remote5_Step_1, "Skill_Remote5");

  void PlayNext() override;
};

}  // namespace game
