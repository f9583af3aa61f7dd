/*
 * Makes the component reachable through Instance once it is created.
 */
#include "units/VisualObjectManager.h"

namespace game {

void VisualObjectManager::OnCreated() {
  Instance = this;
}

}  // namespace game
