#include "skills/steps/lead/Kelvaro_SAvatar_Step_2.h"

#include "actions/animator/ActionDefine.h"
#include "skills/steps/ISkillStep.h"
#include "skills/steps/lead/Kelvaro_SAvatar_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_SAvatar_Step_2::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mRangeId = RangeParam();
  PlayAudio();
  PlayEffect();
}

void Kelvaro_SAvatar_Step_2::OnStateChange() {
  PATCHABLE(this);
  ISkillStep::OnStateChange();
  Force(ActionDefine::skill2_3);
  HandOverTo<Kelvaro_SAvatar_Step_3>();
}

void Kelvaro_SAvatar_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(!HasAnimator() || Sender->IsDead())) return;
  if (IsInState(ActionDefine::skill2_3)) {
    if (IsOwn() && !mNextPlayed) {
      EndMovement();
      ReportNextStage();
    }
    HandOverTo<Kelvaro_SAvatar_Step_3>();
  } else if (CheckTarget(Sender->Position(), mRangeId) && IsOwn()) {
    MeetEnemy();
  } else {
    EndIf(IsInState(ActionDefine::Idle));
  }
}

void Kelvaro_SAvatar_Step_2::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void Kelvaro_SAvatar_Step_2::MeetEnemy() {
  Force(ActionDefine::skill2_3);
  if (mNextPlayed) return;
  EndMovement();
  if (ServerDecidesHits()) ReportNextStage();
  ReportHit();
  PlayActionPoint(-1);
  HandOverTo<Kelvaro_SAvatar_Step_3>();
}

}  // namespace game
