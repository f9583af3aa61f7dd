#include "input/joystick/TouchControls.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

float TouchControls::GetAxis(const std::string&) {
  NOT_BUILT_YET();
}

bool TouchControls::IsMainJoystickPressed() {
  NOT_BUILT_YET();
}

}  // namespace game
