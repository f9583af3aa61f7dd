#pragma once

#include "engine/scene/Component.h"

namespace game {

// Axes, keys and touches, for scripts.
class InputManager : public Component {
 public:
  static inline Ref<InputManager> Instance;

  void OnCreated() override;

  float GetMouseWheel() const;
  float GetHorizontal() const;
  float GetVertical() const;
  float GetHorizontalJoystick() const;
  float GetVerticalJoystick() const;
  bool GetIDown() const;
  bool GetUDown() const;
  bool GetJDown() const;
  bool GetKDown() const;
  bool GetLDown() const;
  bool GetNDown() const;
  int GetTouchCount() const;

  void Rotation(float x, float z);  // turns the role at once, as seen from the camera
  // These do nothing; scripts patch them.
  void Idle();
  void Run();
};

}  // namespace game
