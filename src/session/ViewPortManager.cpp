#include "session/ViewPortManager.h"

namespace game {

void ViewPortManager::OnCreated() {
  Instance = this;
}

}  // namespace game
