#include "platform/login/LoginManager.h"

namespace game {

void LoginManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LoginManager::SetAntiRecordTime(bool status) {
  PATCHABLE(this, status);
}

}  // namespace game
