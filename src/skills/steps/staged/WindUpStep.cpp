/*
 * Plays a skill's opening action, then calls PlayNext at mNextStepTime and ends. Derived steps
 * override PlayNext to start their projectile; the base only marks it as played.
 */
#include "skills/steps/staged/WindUpStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void WindUpStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!Begin(sender, skillId, step)) return;
  mNextStepTime = mStepParamInfo->NextStepTime;
  ReadShake();
  PlayAudio();
  PlayAction();
  PlayEffect();
}

void WindUpStep::OnUpdate() {
  PATCHABLE(this);
  // The end is tested before the launch. With mNextStepTime 0.5 and mCompleteTime 0.6, an update
  // that jumps from 0.4 to 0.7 ends the step without calling PlayNext.
  if (!Advance() || EndIf(mTime >= mCompleteTime)) return;
  if (mTime >= mNextStepTime) {
    PlayNext();
    return End();
  }
  ShakeWhenDue();
  EndIf(Sender->IsDead());
}

void WindUpStep::OnDestroy() {
  PATCHABLE(this);
  CommonStep::OnDestroy();
  ResetOwnFields(*this);
}

void WindUpStep::PlayAction() {
  PATCHABLE(this);
  CommonStep::PlayAction();
}

void WindUpStep::PlayNext() {
  PATCHABLE(this);
  mNextPlayed = true;
}

}  // namespace game
