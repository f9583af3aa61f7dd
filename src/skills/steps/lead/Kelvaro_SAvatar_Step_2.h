#pragma once

#include "skills/steps/shared/ChargeStep.h"

namespace game {

// The run of the avatar skill. To meet an enemy is a hit of its own.
class Kelvaro_SAvatar_Step_2 : public ChargeStep {
 public:
  void OnUpdate() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void MeetEnemy() override;
  HIDDEN void PlayNext() override;
};

}  // namespace game
