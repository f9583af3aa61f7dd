#include "input/joystick/JoyStickPanel.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void JoyStickPanel::OnDisConnectBuffClear() {
  NOT_BUILT_YET();
}

}  // namespace game
