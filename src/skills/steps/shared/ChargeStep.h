#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// A run until the sender meets an enemy, the server says so of another's, or the animator goes on by itself.
class ChargeStep : public CommonStep {
 public:
  int mRangeId = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnStateChange() override;
  void OnDestroy() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void Charge();  // a frame of it
  HIDDEN virtual void MeetEnemy();
  HIDDEN virtual void PlayNext();
};

}  // namespace game
