/*
 * Flies a missile until mCompleteTime and strikes around it at the moments in mSendTime.
 * AdvanceFlight lets an update go on only once the missile exists. mRangeIndex ties the timing,
 * the region strike and the action point to the same moment.
 */
#include "skills/steps/staged/Common_Skill_Remote5_Step_2.h"

#include "engine/scene/SceneObject.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_Remote5_Step_2::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!BeginSearch(sender, skillId, step)) return;
  mSendTime = mStepParamInfo->SendTimes();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_Remote5_Step_2::OnUpdate() {
  PATCHABLE(this);
  if (!AdvanceFlight()) return;
  if (IsOwn() && IsDue(mSendTime, mRangeIndex)) {
    StrikeAround(Missile()->Position());
    // Counted even if nobody was near, so each moment gets one look. StrikeAround must come first,
    // as it still uses this moment's index.
    CountHit(mRangeIndex);
  }
  if (!EndIf(mTime >= mCompleteTime)) Fly();
}

void Common_Skill_Remote5_Step_2::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  SeekingStep::OnDestroy();
}

void Common_Skill_Remote5_Step_2::StrikeAround(const Vector3& at) {
  if (!CheckTarget(at, mRangeId)) return;
  ReportHit(Receiver->Ident(), at);
  // The region is entry 0 whatever the moment: with mRangeIndex at 2, only the last argument
  // differs.
  if (!mRangeHurtId.empty()) StrikeRegion(at, RangeOfHit(mRangeHurtId, 0), Sender->Position(), mRangeIndex);
  PlayActionPoint(mRangeIndex);
}

}  // namespace game
