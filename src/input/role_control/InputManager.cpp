#include "input/role_control/InputManager.h"

#include "input/joystick/TouchControls.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void InputManager::OnCreated() {
  Instance = this;
}

float InputManager::GetHorizontalJoystick() const {
  return TouchControls::GetAxis(TouchControls::kAcross);
}

float InputManager::GetVerticalJoystick() const {
  return TouchControls::GetAxis(TouchControls::kAlong);
}

void InputManager::Rotation(float x, float z) {
  if (RoleObject* role = UnitObjectManager::Role()) role->RotationXZ(x, z);
}

}  // namespace game
