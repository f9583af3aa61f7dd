#include "platform/login/LoginSceneManager.h"

namespace game {

void LoginSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
