/*
 * Runs Charge on updates while the sender is alive and has an animator. Meeting an enemy also ends
 * the movement, and the third step comes next.
 */
#include "skills/steps/dashes/Common_Skill_Dash_Step_2.h"

#include "skills/steps/dashes/Common_Skill_Dash_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Dash_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(Sender->IsDead()) && HasAnimator()) Charge();
}

void Common_Skill_Dash_Step_2::MeetEnemy() {
  ChargeStep::MeetEnemy();
  EndMovement();
}

void Common_Skill_Dash_Step_2::PlayNext() {
  HandOverTo<Common_Skill_Dash_Step_3>();
}

}  // namespace game
