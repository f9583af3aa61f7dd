#include "session/ServerCustomMsgManager.h"

namespace game {

void ServerCustomMsgManager::OnCreated() {
  Instance = this;
}

}  // namespace game
