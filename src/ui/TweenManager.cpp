/*
 * Sets Instance to this component at the moment of its creation.
 */
#include "ui/TweenManager.h"

namespace game {

void TweenManager::OnCreated() {
  Instance = this;
}

}  // namespace game
