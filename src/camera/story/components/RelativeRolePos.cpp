#include "camera/story/components/RelativeRolePos.h"

#include "app/events/ClientEventManager.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void RelativeRolePos::OnFrame() {
  PATCHABLE(this);
  if (RoleObject* role = UnitObjectManager::Role())
    ClientEventManager::Instance->DispatchEvent("QteBridRelativePos",
                                                ToValue(GetTransform().Position() - role->Position()));
}

}  // namespace game
