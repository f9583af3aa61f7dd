#pragma once

#include "skills/steps/shared/TimedHitStep.h"

namespace game {

// A step whose row also lists hurts, "TIME,STEP,DAMAGE,RANGE,EFFECT,SHAKE" each. They only show.
class StagedHurtStep : public TimedHitStep {
 public:
  Texts mParamsList;          // still to come, after
  std::string mCurrentParam;  // this one; empty when none is left

  void OnDestroy() override;
  // Turns the enemies in a region against the sender.
  virtual void Hurt(int step, int damage, int rangeId, int effectId);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ReadHurtsAndShake();
  // One hurt a frame at most. The step's own shake plays only while hurts are left.
  HIDDEN void PlayDueHurt();

 private:
  HIDDEN void TakeNextHurt();
};

}  // namespace game
