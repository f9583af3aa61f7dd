#include "world/paths/FindPathManager.h"

namespace game {

void FindPathManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
