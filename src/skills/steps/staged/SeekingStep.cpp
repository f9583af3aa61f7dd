/*
 * Sets up a projectile's flight and search ranges, and lets derived steps share that setup through
 * BeginSearch and the wait for the missile through AdvanceFlight.
 */
#include "skills/steps/staged/SeekingStep.h"

#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void SeekingStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  if (!BeginSearch(sender, skillId, step)) return;
  PlayAudio();
  PlayEffect();
}

void SeekingStep::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  ProjectileStep::OnDestroy();
}

bool SeekingStep::BeginSearch(IUnitObject* sender, int64_t skillId, int step) {
  if (!Begin(sender, skillId, step)) return false;
  ReadFlight(*mStepParamInfo);
  mRangeId = RangeParam();
  ReadSkillRanges(mRangeHurtId);
  return true;
}

bool SeekingStep::AdvanceFlight() {
  // False does not always mean ended: while the effect is awaited the step lives on. True means
  // that callers may use Missile() without a test.
  return Advance() && !EndIf(!Missile() && HasWaitedInVain()) && Missile();
}

}  // namespace game
