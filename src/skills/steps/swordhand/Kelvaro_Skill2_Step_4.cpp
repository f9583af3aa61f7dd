/*
 * Gives the lingering blade hits, which the inherited OnUpdate reports until mCompleteTime, and
 * then the twin's impact. They are read before any update can ask for them.
 */
#include "skills/steps/swordhand/Kelvaro_Skill2_Step_4.h"

#include "skills/steps/swordhand/Kelvaro_Skill2_Step_3.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Skill2_Step_4::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHits();
  PlayAudio();
  PlayEffect();
}

Own<ImpactStep> Kelvaro_Skill2_Step_4::TakeImpact() {
  return Make<Kelvaro_Skill2_Step_3>();
}

}  // namespace game
