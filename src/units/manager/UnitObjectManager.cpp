#include "units/manager/UnitObjectManager.h"

#include "engine/core/NotBuiltYet.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"

namespace game {

void UnitObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

RoleObject* UnitObjectManager::Role() {
  return Instance ? Instance->mRoleObject.Get() : nullptr;
}

GameSceneObj* UnitObjectManager::RoleData() {
  RoleObject* role = Role();
  return role ? role->DataObject().Get() : nullptr;
}

}  // namespace game
