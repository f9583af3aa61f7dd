/*
 * Adapts ChargeStep: when it charges, what meeting an enemy adds and which step follows.
 */
#pragma once

#include "skills/steps/shared/ChargeStep.h"

namespace game {

// The charge itself.
class Common_Skill_Dash_Step_2 : public ChargeStep {
 public:
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void MeetEnemy() override;
  HIDDEN void PlayNext() override;
};

}  // namespace game
