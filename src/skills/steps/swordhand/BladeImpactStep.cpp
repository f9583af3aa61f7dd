/*
 * Plays the impact's effect at mPos and reports the hits read in OnInit as they fall due, until
 * mCompleteTime. Whoever starts this step must set mPos first.
 */
#include "skills/steps/swordhand/BladeImpactStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void BladeImpactStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  PlayAudio();
  PlayEffect();
}

void BladeImpactStep::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(mTime >= mCompleteTime)) ReportDueHit();
}

void BladeImpactStep::PlayEffect() {
  PATCHABLE(this);
  PlayAt(mPos, mStepInfo->mSkillEffect);
}

}  // namespace game
