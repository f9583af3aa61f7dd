#include "session/RoleSafeCallbackManager.h"

namespace game {

void RoleSafeCallbackManager::OnCreated() {
  Instance = this;
}

}  // namespace game
