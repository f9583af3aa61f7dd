#include "ui/widgets/effects/UIEffectPlayManager.h"

namespace game {

void UIEffectPlayManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
