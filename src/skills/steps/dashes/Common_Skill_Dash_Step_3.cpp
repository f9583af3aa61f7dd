/*
 * Plays the timed hurts that close a charge, with a sound at the start, until the sender is idle
 * or the time is up.
 */
#include "skills/steps/dashes/Common_Skill_Dash_Step_3.h"

#include "actions/animator/ActionDefine.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Dash_Step_3::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadHurtsAndShake();
  PlayAudio();
}

void Common_Skill_Dash_Step_3::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || !HasAnimator()) return;
  // The end is tested first, so a hurt that falls due in the ending frame is not played.
  if (!EndIf(IsInState(ActionDefine::Idle) || mTime > mCompleteTime)) PlayDueHurt();
}

}  // namespace game
