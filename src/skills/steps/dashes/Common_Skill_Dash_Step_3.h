#pragma once

#include "skills/steps/shared/StagedHurtStep.h"

namespace game {

class IUnitObject;

// The blows at the end of a charge.
class Common_Skill_Dash_Step_3 : public StagedHurtStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
};

}  // namespace game
