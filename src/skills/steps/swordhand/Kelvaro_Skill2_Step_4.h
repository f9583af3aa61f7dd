#pragma once

#include "skills/steps/shared/ImpactStep.h"
#include "skills/steps/swordhand/BladeLingerStep.h"

namespace game {

class IUnitObject;

// The twin's lingering blade, which has hits of its own.
class Kelvaro_Skill2_Step_4 : public BladeLingerStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Own<ImpactStep> TakeImpact() override;
};

}  // namespace game
