/*
 * Sends a projectile off from its emit point and flies it until mCompleteTime; with a missile
 * present, the own role also reports a hit each frame.
 */
#include "skills/steps/projectiles/StraightShotStep.h"

#include "engine/scene/Transform.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void StraightShotStep::OnInit(IUnitObject* sender, int64_t skillId, int step) {
  PATCHABLE(this, sender, skillId, step);
  const SkillStepParamInfo* row = BeginShot(sender, skillId, step);
  if (!row) return;
  mTrans = FindEmitPoint(*row);
  PlayAudio();
  PlayEffect();
}

void StraightShotStep::OnUpdate() {
  PATCHABLE(this);
  if (!Advance()) return;
  if (Missile() && IsOwn()) {
    ReportHit();
    PlayActionPoint(-1);
  }
  // Also true if the step was pooled further up, so it won't fly then.
  if (!EndIf(mTime >= mCompleteTime)) Fly();
}

void StraightShotStep::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  ProjectileStep::OnDestroy();
}

}  // namespace game
