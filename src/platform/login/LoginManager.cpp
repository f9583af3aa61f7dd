#include "platform/login/LoginManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void LoginManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LoginManager::SetAntiRecordTime(bool status) {
  PATCHABLE(this, status);
}

void LoginManager::SwitchSceneDeal() {
  NOT_BUILT_YET();
}

}  // namespace game
