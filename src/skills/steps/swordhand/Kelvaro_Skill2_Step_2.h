/*
 * Declares a flight that differs from its base only in the impact that it starts.
 */
#pragma once

#include "skills/steps/shared/ImpactStep.h"
#include "skills/steps/swordhand/BladeFlightStep.h"

namespace game {

// The twin's flight.
class Kelvaro_Skill2_Step_2 : public BladeFlightStep {
 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Own<ImpactStep> TakeImpact() override;
};

}  // namespace game
