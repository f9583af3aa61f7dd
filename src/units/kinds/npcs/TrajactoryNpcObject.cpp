/*
 * Hides a flying object's effect at the start and shows it when two successive updates find the
 * same ground position.
 */
#include "units/kinds/npcs/TrajactoryNpcObject.h"
#include "app/objects/ScenePart.h"
#include "engine/core/math/Nearly.h"
#include "engine/scene/Transform.h"

namespace game {

void TrajactoryNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void TrajactoryNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  mEffectTrans = ModelChild("effect");
  Activate(mEffectTrans, false);
  AddMoveBase();
  // Set after the base class's step, so that it can't overwrite them.
  IsRole = IsPlayer = IsNpc = false;
  IsTrajactoryNpcObject = true;
}

void TrajactoryNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
  if (!ModelObject || !mEffectTrans) return;
  // Height is left out, so a purely vertical move counts as rest.
  temp2 = {Position().x, Position().z};
  if (IsSamePlace(temp1, temp2)) Activate(mEffectTrans, true);
  temp1 = temp2;
}

void TrajactoryNpcObject::DestroyObject() {
  PATCHABLE(this);
  Activate(mEffectTrans, false);
  NpcObject::DestroyObject();
}

}  // namespace game
