#include "app/timing/NoneDisplayUpdaterManager.h"

namespace game {

void NoneDisplayUpdaterManager::OnCreated() {
  Instance = this;
}

void NoneDisplayUpdaterManager::OnUpdate() {
  PATCHABLE(this);
  onExcute();
}

}  // namespace game
