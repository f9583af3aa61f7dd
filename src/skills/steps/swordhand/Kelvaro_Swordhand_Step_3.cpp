/*
 * Shows the sword-hand impact at mPos, which the step before must have set, and reports its hits
 * as they fall due. An update at or past mCompleteTime ends the step without reporting.
 */
#include "skills/steps/swordhand/Kelvaro_Swordhand_Step_3.h"

#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Swordhand_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  PlayAudio();
  PlayEffect();
}

void Kelvaro_Swordhand_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(mTime >= mCompleteTime)) ReportDueHit();
}

void Kelvaro_Swordhand_Step_3::PlayEffect() {
  PATCHABLE(this);
  PlayAt(mPos, mStepInfo->mSkillEffect);
}

}  // namespace game
