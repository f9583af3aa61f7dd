/*
 * Makes the component reachable through the static Instance once it is created.
 */
#include "session/ServerCustomMsgManager.h"

namespace game {

void ServerCustomMsgManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
