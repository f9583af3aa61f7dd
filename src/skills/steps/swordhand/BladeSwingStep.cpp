/*
 * Plays the caster's swing while enemies are paused, and launches the flight when the skill
 * component calls ExtendCallBack. That call lifts the pause, but the swing itself runs on until
 * its time is up or the caster dies. mPausesEnemies records whether this step still owes a
 * release, so that OnDestroy lifts the pause if the launch never came.
 */
#include "skills/steps/swordhand/BladeSwingStep.h"

#include "app/defines/IGameHelp.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/swordhand/Kelvaro_Swordhand.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"

namespace game {

void BladeSwingStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  // Registered before the action starts, so that a call from the action finds its receiver.
  AddExtendCallBack();
  PlayAction();
  PlayEffect();
  IGameHelp::SetEnemyPause(mPausesEnemies = true);
}

void BladeSwingStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(mTime >= mCompleteTime)) return;
  ShakeWhenDue();
  EndIf(Sender->IsDead());
}

void BladeSwingStep::OnDestroy() {
  PATCHABLE(this);
  // Needs Sender, and the flag below is needed too, so both come before the base teardown and the
  // reset.
  RemoveExtendCallBack();
  if (mPausesEnemies) IGameHelp::SetEnemyPause(false);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void BladeSwingStep::PlayEffect() {
  PATCHABLE(this);
  // The second effect is tried only if the first could be played.
  if (PlayOnSender(mStepInfo->mSkillEffect)) PlayOnSender(mStepInfo->mSkillEffect1);
}

void BladeSwingStep::AddExtendCallBack() {
  PATCHABLE(this);
  if (Sender->SkillComponent)
    Sender->SkillComponent->AddSkillExptendCallBack(SkillExtandCallBackKey::Kelvaro_Skill2_1,
                                                    ForThisCast<&BladeSwingStep::ExtendCallBack>());
}

void BladeSwingStep::RemoveExtendCallBack() {
  PATCHABLE(this);
  if (Sender && Sender->SkillComponent)
    Sender->SkillComponent->RemoveSkillExptendCallBack(SkillExtandCallBackKey::Kelvaro_Skill2_1);
}

void BladeSwingStep::ExtendCallBack() {
  PATCHABLE(this);
  // A repeated call must not launch a second blade.
  if (mNextPlayed) return;
  IGameHelp::SetEnemyPause(mPausesEnemies = false);
  StartNext(TakeFlight());
}

Own<ISkillStep> BladeSwingStep::TakeFlight() {
  return Take<Kelvaro_Swordhand_Step_2>();
}

}  // namespace game
