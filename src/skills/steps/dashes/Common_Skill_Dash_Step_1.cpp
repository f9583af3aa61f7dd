/*
 * Opens a charge with sound, action and effect, then waits on the sender's animator. Reaching
 * skill2_2 hands over to the second step; an opening that is broken off ends this one instead.
 */
#include "skills/steps/dashes/Common_Skill_Dash_Step_1.h"

#include "actions/animator/ActionDefine.h"
#include "skills/steps/dashes/Common_Skill_Dash_Step_2.h"
#include "skills/steps/shared/StepEffects.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Skill_Dash_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  PlayAction();
  PlayEffect();
}

void Common_Skill_Dash_Step_1::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  // This is tested before IsOpeningBrokenOff, so an animator already in skill2_2 goes on to the
  // charge.
  if (IsInState(ActionDefine::skill2_2)) return HandOverTo<Common_Skill_Dash_Step_2>();
  if (!EndIf(IsOpeningBrokenOff()) && HasAnimator()) ShakeWhenDue();
}

void Common_Skill_Dash_Step_1::PlayEffect() {
  PATCHABLE(this);
  const int effectId = mStepInfo->mSkillEffect;
  if (StepEffects::RowOrError(effectId)) ShowOnSender(effectId);
}

}  // namespace game
