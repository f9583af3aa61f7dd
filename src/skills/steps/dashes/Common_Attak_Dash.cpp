/*
 * Shows a dash until its time is up: sound first, the action for some senders, then the effect if
 * its row is found.
 */
#include "skills/steps/dashes/Common_Attak_Dash.h"

#include "actions/animator/ActionDefine.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/steps/shared/StepEffects.h"
#include "units/base/IUnitObject.h"

namespace game {

void Common_Attak_Dash::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  PlayAudio();
  // A player sender needs nothing more to play the action. Another sender needs both an own step
  // and BuffType_11, for which HasBuff must answer something other than -1.
  if (sender->AsPlayer() ||
      (IsOwn() && sender->BuffComponent && sender->BuffComponent->HasBuff(BuffType_11) != -1))
    PlayAction();
  PlayEffect();
}

void Common_Attak_Dash::OnUpdate() {
  PATCHABLE(this);
  if (Advance()) EndIf(mTime > mCompleteTime);
}

void Common_Attak_Dash::OnDestroy() {
  PATCHABLE(this);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void Common_Attak_Dash::PlayAction() {
  PATCHABLE(this);
  Force(ActionDefine::Dash);
}

void Common_Attak_Dash::PlayEffect() {
  PATCHABLE(this);
  const int effectId = mStepInfo->mSkillEffect;
  if (StepEffects::RowOrError(effectId)) ShowOnSender(effectId);
}

}  // namespace game
