/*
 * Makes the component reachable through Instance once it is created.
 */
#include "features/quests/HiredKillerManager.h"

namespace game {

void HiredKillerManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
