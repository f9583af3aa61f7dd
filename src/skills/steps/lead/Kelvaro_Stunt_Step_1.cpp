/*
 * Hides the sender and waits for the Role_Stunt event that names it. The event starts the second
 * step, which shows the sender again; if this step ends without it, OnDestroy does the showing.
 */
#include "skills/steps/lead/Kelvaro_Stunt_Step_1.h"

#include "app/events/ClientEventDefine.h"
#include "skills/steps/lead/Kelvaro_Stunt_Step_2.h"
#include "units/base/IUnitObject.h"

namespace game {

void Kelvaro_Stunt_Step_1::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  ISkillStep::OnInit(sender, skillId, step);
  if (EndIf(!sender || !mStepInfo)) return;
  PlayAudio();
  PlayAction();
  PlayEffect();
  mSubscriptions.Event(ClientEventDefine::Role_Stunt, {this, &Kelvaro_Stunt_Step_1::OnStuntSplash});
}

void Kelvaro_Stunt_Step_1::OnUpdate() {
  PATCHABLE(this);
  ISkillStep::OnUpdate();
  EndIf(Sender && Sender->IsDead());
}

void Kelvaro_Stunt_Step_1::OnDestroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // These are the conditions under which OnInit got as far as hiding the sender. They are read
  // before the base class tears the step down.
  const bool hidden = Sender && mStepInfo;
  if (hidden && !mNextPlayed) Sender->OnVisiable();  // otherwise the second step shows the caster
  CommonStep::OnDestroy();
}

void Kelvaro_Stunt_Step_1::PlayAction() {
  PATCHABLE(this);
  Sender->OnInvisiable();
}

void Kelvaro_Stunt_Step_1::OnStuntSplash(const Value& obj) {
  PATCHABLE(this, obj);
  // The event is heard for other units too, so its identity must match the sender's.
  if (EndIf(!Sender) || !Sender->Ident().Equals(obj)) return;
  StartNext(Take<Kelvaro_Stunt_Step_2>());
  End();
}

}  // namespace game
