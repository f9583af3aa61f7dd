#include "input/role_control/InputManager.h"

namespace game {

void InputManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
