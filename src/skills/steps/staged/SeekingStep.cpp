#include "skills/steps/staged/SeekingStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void SeekingStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!BeginFlight(sender, skillId, step)) return;
  mRangeId = RangeParam();
  ReadSkillRanges(mRangeHurtId);
  PlayAudio();
  PlayEffect();
}

void SeekingStep::OnDestroy() {
  PATCHABLE(this);
  ProjectileStep::OnDestroy();
  ResetOwnFields(*this);
}

bool SeekingStep::AdvanceFlight() {
  return Advance() && !EndIf(!Missile() && HasWaitedInVain()) && Missile();
}

}  // namespace game
