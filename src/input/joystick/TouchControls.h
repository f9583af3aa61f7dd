#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

class TouchPad;
class VirtualJoystick;

// The joysticks and pads on the screen, whose axes are read by name.
class TouchControls {
 public:
  // The axes of the main joystick.
  static inline const std::string kAcross = "HorizontalJoystick", kAlong = "VerticalJoystick";

  static inline Ref<VirtualJoystick> mMainJoystick;  // the one whose object is named "Joystick"

  static float GetAxis(const std::string& axisName);  // 0 for an unknown name
  static bool IsMainJoystickPressed();
  HIDDEN static std::vector<Ref<PointerEvent>> FingersOnPads();  // that began on one

  static void Renew();  // forgets all controls, as a joystick does when it wakes
  // The first living control of a name stands, as does the first axis; but pads share theirs.
  static void Register(VirtualJoystick& joystick);
  static void Register(TouchPad& pad);
  static void Unregister(VirtualJoystick& joystick);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static inline std::vector<Ref<VirtualJoystick>> mJoysticks;
  HIDDEN static inline std::vector<Ref<TouchPad>> mPads;
};

}  // namespace game
