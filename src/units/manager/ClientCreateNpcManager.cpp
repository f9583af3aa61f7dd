/*
 * Publishes this component as the shared Instance when it is created.
 */
#include "units/manager/ClientCreateNpcManager.h"

namespace game {

void ClientCreateNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
