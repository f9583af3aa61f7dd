/*
 * Sets Instance to the component as soon as it is created.
 */
#include "ui/UIEffectPlayManager.h"

namespace game {

void UIEffectPlayManager::OnCreated() {
  Instance = this;
}

}  // namespace game
