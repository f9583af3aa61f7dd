#pragma once

#include "skills/steps/ISkillStep.h"
#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The same effect and region in several directions round the sender. A hit that finds nobody isn't reported.
class Common_Skill_MutiDirection : public CommonStep {
 public:
  STEP_TYPE(Common_Skill_MutiDirection, "Skill_MutiDirection");

  std::vector<float> mSendTime;
  int mRangeId = 0, mSendIndex = 0;
  std::string mSubType;  // the directions, in degrees from ahead: "0,120,240"
  Units mMutiTargets;    // of this hit, each once

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;
  virtual void PlayEffect();
  void CheckAllTargets();
  void CheckAngleTarget(float angle);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN const std::vector<float>& Angles() const;
};

}  // namespace game
