#include "resources/PoolManager.h"

namespace game {

void PoolManager::OnCreated() {
  Instance = this;
}

}  // namespace game
