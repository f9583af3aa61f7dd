#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The dash to a target that is out of reach. The own role has played the action with its release.
class Common_Attak_Dash : public CommonStep {
 public:
  STEP_TYPE(Common_Attak_Dash, "Attack_Dash");

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  void PlayAction();
  void PlayEffect();
};

}  // namespace game
