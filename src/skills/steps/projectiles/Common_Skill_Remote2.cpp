/*
 * Launches the loaded effect towards the target given to AimAt, which must be set before loading
 * completes.
 */
#include "skills/steps/projectiles/Common_Skill_Remote2.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_Remote2::AimAt(IUnitObject* target, const Vector3& /*pos*/) {
  mForwardTarget = target;
}

void Common_Skill_Remote2::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  StraightShotStep::OnDestroy();
}

void Common_Skill_Remote2::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
  // Without mTrans the missile is its own starting point: it stays where it was made and only
  // turns to the target.
  if (go) LaunchFrom(mTrans ? mTrans.Get() : &go->GetTransform(), mForwardTarget.Get());
}

}  // namespace game
