/*
 * Gives a wall NPC its scale from three properties of its mirrored object once the model exists.
 */
#include "units/kinds/npcs/OcclusionNpcObject.h"
#include "engine/scene/SceneObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void OcclusionNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void OcclusionNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  if (!ModelObject) return;
  const GameSceneObj& object = MirrorOf(*this);
  Vector3 size{object.QueryPropFloat("sx"), object.QueryPropFloat("sy"), object.QueryPropFloat("sz")};
  // All three must be positive: 4, 3, 2 is applied, while 4, 3, 0 would flatten the wall and is
  // ignored.
  if (size.x > 0 && size.y > 0 && size.z > 0) SetScale(size);
}

void OcclusionNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
}

void OcclusionNpcObject::DestroyObject() {
  PATCHABLE(this);
  NpcObject::DestroyObject();
}

}  // namespace game
