/*
 * Swings the caster's blade with enemies paused, and starts the flight step when the skill
 * component calls back. The callback is registered in OnInit and removed in OnDestroy, under one
 * key. The pause ends at the launch or, failing that, with the step, and mPausesEnemies keeps
 * track of which.
 */
#include "skills/steps/swordhand/Kelvaro_Swordhand_Step_1.h"

#include "app/defines/IGameHelp.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/swordhand/Kelvaro_Swordhand_Step_2.h"
#include "skills/tables/SkillStepType.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Swordhand_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  ReadShake();
  PlayAudio();
  // Comes before PlayAction, so that the action cannot call for the launch before anybody listens.
  AddExtendCallBack();
  PlayAction();
  PlayEffect();
  IGameHelp::SetEnemyPause(mPausesEnemies = true);
}

void Kelvaro_Swordhand_Step_1::OnUpdate() {
  PATCHABLE(this);
  if (!Advance() || EndIf(mTime >= mCompleteTime)) return;
  ShakeWhenDue();
  EndIf(Sender->IsDead());
}

void Kelvaro_Swordhand_Step_1::OnDestroy() {
  PATCHABLE(this);
  RemoveExtendCallBack();
  // False once the blade has been launched, so a pause that something else has set since is not
  // lifted here. It must be read before the reset.
  if (mPausesEnemies) IGameHelp::SetEnemyPause(false);
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void Kelvaro_Swordhand_Step_1::PlayEffect() {
  PATCHABLE(this);
  if (PlayOnSender(mStepInfo->mSkillEffect)) PlayOnSender(mStepInfo->mSkillEffect1);
}

void Kelvaro_Swordhand_Step_1::AddExtendCallBack() {
  PATCHABLE(this);
  // A caster without this component still swings, but gets no launch from here.
  if (Sender->SkillComponent)
    Sender->SkillComponent->AddSkillExptendCallBack(SkillExtandCallBackKey::Kelvaro_Skill2_1,
                                                    ForThisCast<&Kelvaro_Swordhand_Step_1::ExtendCallBack>());
}

void Kelvaro_Swordhand_Step_1::RemoveExtendCallBack() {
  PATCHABLE(this);
  if (Sender && Sender->SkillComponent)
    Sender->SkillComponent->RemoveSkillExptendCallBack(SkillExtandCallBackKey::Kelvaro_Skill2_1);
}

void Kelvaro_Swordhand_Step_1::ExtendCallBack() {
  PATCHABLE(this);
  if (mNextPlayed) return;
  // Flag and pause change together; otherwise OnDestroy would lift the pause a second time.
  IGameHelp::SetEnemyPause(mPausesEnemies = false);
  StartNext(TakeFlight());
}

Own<ISkillStep> Kelvaro_Swordhand_Step_1::TakeFlight() {
  return Take<Kelvaro_Swordhand_Step_2>();
}

}  // namespace game
