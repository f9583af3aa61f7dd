#include "world/ItemPickUpManager.h"

namespace game {

void ItemPickUpManager::OnCreated() {
  Instance = this;
}

}  // namespace game
