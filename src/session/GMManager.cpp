#include "session/GMManager.h"

namespace game {

void GMManager::OnCreated() {
  Instance = this;
}

}  // namespace game
