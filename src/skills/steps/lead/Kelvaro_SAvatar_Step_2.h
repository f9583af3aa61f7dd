#pragma once

#include "skills/steps/shared/CommonStep.h"

namespace game {

class IUnitObject;

// The run of the avatar skill. To meet an enemy is a hit of its own.
class Kelvaro_SAvatar_Step_2 : public CommonStep {
 public:
  int mRangeId = 0;

  void OnInit(IUnitObject* sender, int64_t skillId, int step) override;
  void OnStateChange() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void MeetEnemy();
};

}  // namespace game
