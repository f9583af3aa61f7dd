/*
 * Forwards creation, model completion and destruction to the base class unchanged, with a patch
 * point in front of each.
 */
#include "units/kinds/npcs/TriggerNpcObject.h"

namespace game {

void TriggerNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void TriggerNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
}

void TriggerNpcObject::DestroyObject() {
  PATCHABLE(this);
  NpcObject::DestroyObject();
}

}  // namespace game
