/*
 * Makes the component reachable through Instance once it is created.
 */
#include "units/ClientCreateNpcManager.h"

namespace game {

void ClientCreateNpcManager::OnCreated() {
  Instance = this;
}

}  // namespace game
