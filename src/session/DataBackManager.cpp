#include "session/DataBackManager.h"

namespace game {

void DataBackManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
