#include "session/ViewPortManager.h"

namespace game {

void ViewPortManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
