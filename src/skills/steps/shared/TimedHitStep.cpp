/*
 * Runs a schedule of hits: ReadHits fills the moments and regions, and ReportDueHit, called each
 * frame, plays the next one that is due. mRangeIndex picks moment and region alike.
 */
#include "skills/steps/shared/TimedHitStep.h"

#include "app/log/LogManager.h"
#include "units/base/IUnitObject.h"

namespace game {

void TimedHitStep::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void TimedHitStep::ReadHits() {
  mSendTime = mStepParamInfo->SendTimes();
  ReadSkillRanges(mRangeId);
}

void TimedHitStep::ComplainWithoutHits() const {
  if (mSendTime.empty() && IsOwn()) LogManager::LogError("SendTime 没有配置:", mSkillId);
}

void TimedHitStep::ReportDueHit(const Vector3& centre, const Vector3& from) {
  if (!IsOwn() || !IsDue(mSendTime, mRangeIndex)) return;
  Strike(centre, from);
  PlayActionPoint(mRangeIndex);
  // Counted last, since the strike and the action point both use the index of this hit.
  CountHit(mRangeIndex);
}

void TimedHitStep::ReportDueHit() {
  ReportDueHit(mPos, Sender->Position());
}

void TimedHitStep::Strike(const Vector3& centre, const Vector3& from) {
  ReportHit();
  StrikeRange(centre, from);
}

void TimedHitStep::StrikeRange(const Vector3& centre, const Vector3& from) {
  // With 3 moments and 2 regions, the third hit uses the first region.
  if (!mRangeId.empty()) StrikeRegion(centre, RangeOfHit(mRangeId, mRangeIndex), from, mRangeIndex);
}

}  // namespace game
