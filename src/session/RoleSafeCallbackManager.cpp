/*
 * Makes the component reachable through the static Instance once it is created.
 */
#include "session/RoleSafeCallbackManager.h"

namespace game {

void RoleSafeCallbackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
