#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The run-up of a charge, which follows the sender's animator. Only scripts start it.
class Common_Skill_Dash_Step_1 : public CommonStep {
 public:
  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void PlayEffect();
};

}  // namespace game
