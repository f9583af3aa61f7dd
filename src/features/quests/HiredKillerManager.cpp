#include "features/quests/HiredKillerManager.h"

namespace game {

void HiredKillerManager::OnCreated() {
  Instance = this;
}

}  // namespace game
