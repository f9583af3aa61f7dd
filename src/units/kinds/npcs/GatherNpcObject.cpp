/*
 * Tells listeners when a gathering NPC has its model and when it goes.
 */
#include "units/kinds/npcs/GatherNpcObject.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"

namespace game {

void GatherNpcObject::CreateObject() {
  PATCHABLE(this);
  NpcObject::CreateObject();
}

void GatherNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  RaiseEvent(ClientEventDefine::Gather_Creat_Item, this);
}

void GatherNpcObject::DestroyObject() {
  PATCHABLE(this);
  // Listeners receive the unit itself, so this comes before the base class ends it.
  RaiseEvent(ClientEventDefine::Gather_Destory_Item, this);
  NpcObject::DestroyObject();
}

}  // namespace game
