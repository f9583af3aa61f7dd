#include "world/drops/ItemPickUpManager.h"

namespace game {

void ItemPickUpManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
