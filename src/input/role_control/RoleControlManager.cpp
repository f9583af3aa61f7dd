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

void RoleControlManager::SetUnRotate(int) {
  NOT_BUILT_YET();
}

Vector3 RoleControlManager::GetJoyStickForward() {
  NOT_BUILT_YET();
}

bool RoleControlManager::StopSocialcontact() {
  NOT_BUILT_YET();
}

void RoleControlManager::SendPosition2Server(const Vector3&, const Vector3&, float, float) {
  NOT_BUILT_YET();
}

void RoleControlManager::SendStop2Server() {
  NOT_BUILT_YET();
}

}  // namespace game
