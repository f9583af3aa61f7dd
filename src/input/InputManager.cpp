#include "input/InputManager.h"

namespace game {

void InputManager::OnCreated() {
  Instance = this;
}

}  // namespace game
