#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The charge itself, up to the first enemy in its way.
class Common_Skill_Dash_Step_2 : public CommonStep {
 public:
  int mRangeId = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnStateChange() override;
  void OnUpdate() override;
  void OnDestroy() override;
};

}  // namespace game
