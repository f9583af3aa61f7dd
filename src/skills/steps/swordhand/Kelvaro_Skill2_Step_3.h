#pragma once

#include "skills/steps/swordhand/BladeImpactStep.h"

namespace game {

class IUnitObject;

// The twin's impact. It reports nothing.
class Kelvaro_Skill2_Step_3 : public BladeImpactStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
};

}  // namespace game
