#include "skills/steps/staged/WindUpStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void WindUpStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  if (!Begin(sender, skillId, step)) return;
  mNextStepTime = mStepParamInfo->NextStepTime;
  ReadShake();
  PlayAudio();
  PlayAction();
  PlayEffect();
}

void WindUpStep::OnUpdate() {
  if (!Advance() || EndIf(mTime >= mCompleteTime)) return;
  if (mTime >= mNextStepTime) {
    PlayNext();
    return End();
  }
  ShakeWhenDue();
  EndIf(Sender->IsDead());
}

void WindUpStep::OnDestroy() {
  ResetOwnFields(*this);
  CommonStep::OnDestroy();
}

void WindUpStep::PlayAction() {
  CommonStep::PlayAction();
}

void WindUpStep::PlayNext() {
  mNextPlayed = true;
}

}  // namespace game
