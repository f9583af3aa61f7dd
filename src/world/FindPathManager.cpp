#include "world/FindPathManager.h"

namespace game {

void FindPathManager::OnCreated() {
  Instance = this;
}

}  // namespace game
