/*
 * Makes the component reachable through the static Instance once it is created.
 */
#include "session/ViewPortManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void ViewPortManager::OnCreated() {
  Instance = this;
}

void ViewPortManager::ClearData() {
  NOT_BUILT_YET();
}

}  // namespace game
