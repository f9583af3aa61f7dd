#include "ui/widgets/tweens/TweenManager.h"

namespace game {

void TweenManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
