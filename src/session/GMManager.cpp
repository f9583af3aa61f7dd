/*
 * Makes the component reachable through the static Instance once it is created.
 */
#include "session/GMManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GMManager::OnCreated() {
  Instance = this;
}

void GMManager::RegisterEvent() {
  NOT_BUILT_YET();
}

}  // namespace game
