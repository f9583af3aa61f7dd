#include "app/timing/NoneDisplayUpdaterManager.h"

namespace game {

void NoneDisplayUpdaterManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  onExcute = {this, &NoneDisplayUpdaterManager::Test};
}

void NoneDisplayUpdaterManager::Test() {
  PATCHABLE(this);
}

void NoneDisplayUpdaterManager::OnUpdate() {
  PATCHABLE(this);
  onExcute();
}

}  // namespace game
