/*
 * Raises the object's position minus the role's on each frame that has a role: an object at (5, 0,
 * 2) and a role at (3, 0, 2) give (2, 0, 0).
 */
#include "camera/story/components/RelativeRolePos.h"

#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void RelativeRolePos::OnFrame() {
  PATCHABLE(this);
  if (RoleObject* role = UnitObjectManager::Role())
    RaiseEvent("QteBridRelativePos", ToValue(GetTransform().Position() - role->Position()));
}

}  // namespace game
