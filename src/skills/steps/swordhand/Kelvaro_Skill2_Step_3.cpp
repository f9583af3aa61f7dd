/*
 * Plays the twin's impact at the inherited mPos, with hurts read in OnInit and played as they fall
 * due. It ends at mCompleteTime, or earlier if the caster loses its animator.
 */
#include "skills/steps/swordhand/Kelvaro_Skill2_Step_3.h"

#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Skill2_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHurtsAndShake();
  PlayAudio();
  PlayEffect();
}

void Kelvaro_Skill2_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (Advance() && !EndIf(!Sender->AnimatorComponent || mTime >= mCompleteTime)) PlayDueHurt();
}

}  // namespace game
