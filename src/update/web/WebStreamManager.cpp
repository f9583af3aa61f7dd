#include "update/web/WebStreamManager.h"

namespace game {

void WebStreamManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
