#include "update/web/ConnectResServerManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ConnectResServerManager::ShowConnectingText(const std::string&) {
  NOT_BUILT_YET();
}

void ConnectResServerManager::UnLoad() {
  NOT_BUILT_YET();
}

}  // namespace game
