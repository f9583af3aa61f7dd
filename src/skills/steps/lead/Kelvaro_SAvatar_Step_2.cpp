/*
 * Charges while the sender lives and has an animator, then hands over to the third step.
 */
#include "skills/steps/lead/Kelvaro_SAvatar_Step_2.h"

#include "skills/steps/lead/Kelvaro_SAvatar_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_SAvatar_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(!HasAnimator() || Sender->IsDead())) Charge();
}

void Kelvaro_SAvatar_Step_2::MeetEnemy() {
  ChargeStep::MeetEnemy();
  if (mNextPlayed) return;
  EndMovement();
  if (ServerDecidesHits()) ReportNextStage();
  ReportHit();
  PlayActionPoint(-1);
  // Reporting and the action point can run scripts that end this step; once pooled it must not
  // start another.
  if (!IsPooled) PlayNext();
}

void Kelvaro_SAvatar_Step_2::PlayNext() {
  HandOverTo<Kelvaro_SAvatar_Step_3>();
}

}  // namespace game
