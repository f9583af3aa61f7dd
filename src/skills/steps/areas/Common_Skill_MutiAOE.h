#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// An area in front of the sender, whose own row names a region for each hit.
class Common_Skill_MutiAOE : public CommonStep {
 public:
  STEP_TYPE(Common_Skill_MutiAOE, "Skill_MutiAOE");

  std::vector<float> mSendTime;
  float mForward = 0;
  Vector3 mPos{0};
  Texts mRangeId;
  int mSendIndex = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  virtual void PlayEffect();
};

}  // namespace game
