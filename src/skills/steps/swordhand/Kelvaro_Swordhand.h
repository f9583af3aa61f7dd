#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/swordhand/BladeFlightStep.h"
#include "skills/steps/swordhand/BladeImpactStep.h"
#include "skills/steps/swordhand/BladeLingerStep.h"
#include "skills/steps/swordhand/BladeSwingStep.h"

namespace game {

// The sword-hand skill. Its twin, Kelvaro_Skill2, shares its bases, but not these, so that a script can patch
// one and leave the other alone.
class Kelvaro_Swordhand_Step_1 : public BladeSwingStep {
 public:
  STEP_TYPE(Kelvaro_Swordhand_Step_1, "Kelvaro_Swordhand");
};
class Kelvaro_Swordhand_Step_2 : public BladeFlightStep {};
class Kelvaro_Swordhand_Step_3 : public BladeImpactStep {};
class Kelvaro_Swordhand_Step_4 : public BladeLingerStep {};

}  // namespace game
