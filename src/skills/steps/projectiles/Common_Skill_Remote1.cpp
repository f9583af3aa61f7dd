/*
 * Places the loaded effect at the emit point, mTrans, and leaves the rest of the shot to
 * StraightShotStep.
 */
#include "skills/steps/projectiles/Common_Skill_Remote1.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void Common_Skill_Remote1::OnDestroy() {
  PATCHABLE(this);
  GiveToPool(mEffect);
  ResetOwnFields(*this);
  StraightShotStep::OnDestroy();
}

void Common_Skill_Remote1::LoadEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mEffect = go;
  LaunchFrom(mTrans.Get(), nullptr);
  // This replaces the emit point's rotation, so it must come after LaunchFrom.
  if (go && Sender) go->GetTransform().SetRotation(Sender->Rotation());
}

}  // namespace game
