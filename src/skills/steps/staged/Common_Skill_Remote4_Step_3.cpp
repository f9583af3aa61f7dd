/*
 * Plays the burst at mPos and reports its scheduled hits until mCompleteTime. Whoever starts it
 * must set mPos before OnInit.
 */
#include "skills/steps/staged/Common_Skill_Remote4_Step_3.h"

#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Remote4_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  PlayAudio();
  PlayEffect();
}

void Common_Skill_Remote4_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // Before the end is checked, so a hit due in the last frame still goes out.
  ReportDueHit();
  EndIf(mTime >= mCompleteTime);
}

void Common_Skill_Remote4_Step_3::OnDestroy() {
  PATCHABLE(this);
  TimedHitStep::OnDestroy();
  ResetOwnFields(*this);
}

void Common_Skill_Remote4_Step_3::PlayEffect() {
  PATCHABLE(this);
  PlayAt(mPos, mStepInfo->mSkillEffect);
}

void Common_Skill_Remote4_Step_3::Strike(const Vector3& centre, const Vector3& from) {
  // Unlike the base, tells the server the target and the place.
  ReportHit(mTarget, mPos);
  StrikeRange(centre, from);
}

}  // namespace game
