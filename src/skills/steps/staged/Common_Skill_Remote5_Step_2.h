#pragma once

#include "skills/steps/staged/SeekingStep.h"

namespace game {

class IUnitObject;

// Flies for its whole time, and strikes whoever is near it at a hit moment.
class Common_Skill_Remote5_Step_2 : public SeekingStep {
 public:
  std::vector<float> mSendTime;
  int mRangeIndex = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void StrikeAround(const Vector3& at);
};

}  // namespace game
