#include "skills/steps/projectiles/StraightShotStep.h"

#include "units/base/IUnitObject.h"

namespace game {

void StraightShotStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  if (!BeginFlight(sender, skillId, step)) return;
  mTrans = FindEmitPoint();
  PlayEffect();
}

void StraightShotStep::OnUpdate() {
  if (!Advance()) return;
  if (Missile() && IsOwn()) {
    ReportHit();
    PlayActionPoint(-1);
  }
  if (!EndIf(mTime >= mCompleteTime)) Fly();
}

void StraightShotStep::OnDestroy() {
  ProjectileStep::OnDestroy();
  ResetOwnFields(*this);
}

}  // namespace game
