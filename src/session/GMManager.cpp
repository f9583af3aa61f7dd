#include "session/GMManager.h"

namespace game {

void GMManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
