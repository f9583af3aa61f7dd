/*
 * Plays a charge frame by frame: the own role's looks for a target in range and forces skill2_3,
 * and once the animator is in that state the step ends. OnStateChange takes the same way out
 * without the search.
 */
#include "skills/steps/shared/ChargeStep.h"

#include "actions/animator/ActionDefine.h"
#include "units/base/IUnitObject.h"

namespace game {

void ChargeStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  PlayAudio();
  PlayEffect();
}

void ChargeStep::OnStateChange() {
  PATCHABLE(this);
  ISkillStep::OnStateChange();
  Force(ActionDefine::skill2_3);
  PlayNext();
}

void ChargeStep::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void ChargeStep::Charge() {
  if (IsInState(ActionDefine::skill2_3)) {
    // PlayNext comes last, since it ends the step.
    if (IsOwn() && !mNextPlayed) {
      EndMovement();
      ReportNextStage();
    }
    PlayNext();
  } else if (CheckTarget(Sender->Position(), mRangeId) && IsOwn()) {
    MeetEnemy();
  } else {
    // Back in Idle without a target, the charge is over.
    EndIf(IsInState(ActionDefine::Idle));
  }
}

void ChargeStep::MeetEnemy() {
  Force(ActionDefine::skill2_3);
}

void ChargeStep::PlayNext() {
  End();
}

}  // namespace game
