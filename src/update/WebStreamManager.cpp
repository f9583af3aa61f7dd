#include "update/WebStreamManager.h"

namespace game {

void WebStreamManager::OnCreated() {
  Instance = this;
}

}  // namespace game
