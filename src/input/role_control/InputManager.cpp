/*
 * Gives other code one place to ask for player input, and keeps no readings of its own. Stick axes
 * come by name from TouchControls, key and wheel values from Keyboard, and the number of touches
 * from Pointer, each fetched at the moment of the call. Rotation goes the other way, handing a
 * direction on to the current role. Callers reach the object through Instance, which OnCreated
 * sets.
 */
#include "input/role_control/InputManager.h"

#include "engine/input/KeyCode.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "input/joystick/TouchControls.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

void InputManager::OnCreated() {
  PATCHABLE(this);
  // A manager created later replaces the earlier one here.
  Instance = this;
}

float InputManager::GetHorizontalJoystick() const {
  PATCHABLE(this);
  return TouchControls::GetAxis(TouchControls::kAcross);
}

float InputManager::GetVerticalJoystick() const {
  PATCHABLE(this);
  return TouchControls::GetAxis(TouchControls::kAlong);
}

void InputManager::Rotation(float x, float z) {
  PATCHABLE(this, x, z);
  // Without a current role the turn is dropped, not kept for later.
  if (RoleObject* role = UnitObjectManager::Role()) role->RotationXZ(x, z);
}

float InputManager::GetMouseWheel() const {
  PATCHABLE(this);
  return Keyboard::Axis("Mouse ScrollWheel");
}

float InputManager::GetHorizontal() const {
  PATCHABLE(this);
  return Keyboard::Axis("Horizontal");
}

float InputManager::GetVertical() const {
  PATCHABLE(this);
  return Keyboard::Axis("Vertical");
}

bool InputManager::GetIDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::I);
}

bool InputManager::GetUDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::U);
}

bool InputManager::GetJDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::J);
}

bool InputManager::GetKDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::K);
}

bool InputManager::GetLDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::L);
}

bool InputManager::GetNDown() const {
  PATCHABLE(this);
  return Keyboard::WentDown(KeyCode::N);
}

int InputManager::GetTouchCount() const {
  PATCHABLE(this);
  return Pointer::TouchCount();
}

void InputManager::Idle() {
  PATCHABLE(this);
}

void InputManager::Run() {
  PATCHABLE(this);
}

}  // namespace game
