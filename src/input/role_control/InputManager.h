#pragma once

#include "config/static/StaticDataType.h"
#include "engine/Description.h"
#include "engine/input/KeyCode.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"

namespace game {

// Axes, keys and touches, for scripts.
class InputManager : public Component {
 public:
  static inline Ref<InputManager> Instance;

  void OnCreated() override;

  float GetMouseWheel() const { return Keyboard::Axis("Mouse ScrollWheel"); }
  float GetHorizontal() const { return Keyboard::Axis("Horizontal"); }
  float GetVertical() const { return Keyboard::Axis("Vertical"); }
  float GetHorizontalJoystick() const;
  float GetVerticalJoystick() const;
  bool GetIDown() const { return Keyboard::WentDown(KeyCode::I); }
  bool GetUDown() const { return Keyboard::WentDown(KeyCode::U); }
  bool GetJDown() const { return Keyboard::WentDown(KeyCode::J); }
  bool GetKDown() const { return Keyboard::WentDown(KeyCode::K); }
  bool GetLDown() const { return Keyboard::WentDown(KeyCode::L); }
  bool GetNDown() const { return Keyboard::WentDown(KeyCode::N); }
  int GetTouchCount() const { return Pointer::TouchCount(); }

  void Rotation(float x, float z);  // turns the role at once, as seen from the camera
  // These do nothing; scripts patch them.
  void Idle() {}
  void Run() {}
};

}  // namespace game
