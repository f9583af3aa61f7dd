#pragma once

namespace game {

// The joysticks and pads on the screen.
class TouchControls {
 public:
  static float GetAxis(const std::string& axisName);  // 0 for an unknown name
  static bool IsMainJoystickPressed();
};

}  // namespace game
