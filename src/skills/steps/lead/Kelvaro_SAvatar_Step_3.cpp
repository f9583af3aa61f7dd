/*
 * Reports hits and plays hurts by the step's own times, with mPos fixed where the sender stood at
 * the start.
 */
#include "skills/steps/lead/Kelvaro_SAvatar_Step_3.h"

#include "actions/animator/ActionDefine.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_SAvatar_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mSendTime = mStepParamInfo->SendTimes();
  ComplainWithoutHits();
  ReadHurtsAndShake();
  ReadSkillRanges(mRangeId);
  mPos = sender->Position();
  PlayAudio();
}

void Kelvaro_SAvatar_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // Hits are reported before the end is tested, so one due in the last frame still goes out.
  ReportDueHit();
  if (!EndIf(!HasAnimator() || IsInState(ActionDefine::Idle) || mTime > mCompleteTime)) PlayDueHurt();
}

}  // namespace game
