#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/swordhand/BladeSwingStep.h"

namespace game {

// The swing of the sword-hand skill's twin, whose impact has hurts in place of hits. Only scripts start it.
class Kelvaro_Skill2_Step_1 : public BladeSwingStep {
 public:
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Own<ISkillStep> TakeFlight() override;
};

}  // namespace game
