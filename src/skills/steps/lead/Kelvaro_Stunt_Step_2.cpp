/*
 * Shows the hidden sender again and plays its action. The step ends once the sender is idle or has
 * lost its animator.
 */
#include "skills/steps/lead/Kelvaro_Stunt_Step_2.h"

#include "actions/animator/ActionDefine.h"
#include "skills/steps/ISkillStep.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Stunt_Step_2::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  ISkillStep::OnInit(sender, skillId, step);
  if (!mStepInfo) return;
  PlayAudio();
  PlayAction();
  PlayEffect();
}

void Kelvaro_Stunt_Step_2::OnUpdate() {
  PATCHABLE(this);
  ISkillStep::OnUpdate();
  EndIf(!Sender || !Sender->AnimatorComponent || IsInState(ActionDefine::Idle));
}

void Kelvaro_Stunt_Step_2::PlayAction() {
  PATCHABLE(this);
  if (!Sender) return;
  // The sender is made visible before the action starts, so the action is seen from its beginning.
  Sender->OnVisiable();
  CommonStep::PlayAction();
}

}  // namespace game
