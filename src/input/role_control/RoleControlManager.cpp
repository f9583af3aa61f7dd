#include "input/role_control/RoleControlManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void RoleControlManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void RoleControlManager::OnUpdate() {
  NOT_BUILT_YET();
}

void RoleControlManager::SetUnControl(int) {
  NOT_BUILT_YET();
}

}  // namespace game
