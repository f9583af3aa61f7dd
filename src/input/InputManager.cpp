#include "input/InputManager.h"

namespace game {

void InputManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
