/*
 * Keeps one shared registry of on-screen joysticks and pads, through which other code reads their
 * axes by name. Controls enter through Register, where Enrol drops dead references and refuses a
 * repeated name; GetAxis asks the joysticks first and the pads after them. Renew empties the
 * registry, so a control must register again to be found afterwards.
 */
#include "input/joystick/TouchControls.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchPad.h"
#include "input/joystick/VirtualJoystick.h"

namespace game {

namespace {

template <class Control>
bool Enrol(std::vector<Ref<Control>>& controls, Control& control) {
  // Dead references go first, so the loop below can dereference each entry and a destroyed
  // control's name is free again.
  std::erase_if(controls, [](const Ref<Control>& other) { return !other; });
  for (const Ref<Control>& other : controls)
    if (other->GetSceneObject().Name() == control.GetSceneObject().Name()) return false;
  controls.push_back(&control);
  return true;
}

}  // namespace

float TouchControls::GetAxis(const std::string& axisName) {
  PATCHABLE(axisName);
  for (const Ref<VirtualJoystick>& stick : mJoysticks) {
    if (stick && stick->axisX.name == axisName) return stick->axisX.axisValue;
    if (stick && stick->axisY.name == axisName) return stick->axisY.axisValue;
  }
  float moved = 0;  // on whichever pad with these axes
  for (const Ref<TouchPad>& pad : mPads) {
    // Pads with the same axis name add up: 0.3 on one and 0 on another read 0.3.
    if (pad && pad->axisXName == axisName) moved += pad->axes.x;
    if (pad && pad->axisYName == axisName) moved += pad->axes.y;
  }
  return moved;
}

bool TouchControls::IsMainJoystickPressed() {
  PATCHABLE();
  return mMainJoystick && mMainJoystick->JoystickPress;
}

std::vector<Ref<PointerEvent>> TouchControls::FingersOnPads() {
  std::vector<Ref<PointerEvent>> fingers;
  for (const Ref<TouchPad>& pad : mPads)
    if (pad) fingers.insert(fingers.end(), pad->Fingers().begin(), pad->Fingers().end());
  return fingers;
}

void TouchControls::Register(VirtualJoystick& joystick) {
  PATCHABLE(joystick);
  // A second living "Joystick" is refused by Enrol, so it can't take over as the main one.
  if (Enrol(mJoysticks, joystick) && joystick.GetSceneObject().Name() == "Joystick")
    mMainJoystick = &joystick;
}

void TouchControls::Register(TouchPad& pad) {
  PATCHABLE(pad);
  Enrol(mPads, pad);
}

void TouchControls::Unregister(VirtualJoystick& joystick) {
  PATCHABLE(joystick);
  std::erase(mJoysticks, Ref(&joystick));
  if (mMainJoystick.Get() == &joystick) mMainJoystick = nullptr;
}

void TouchControls::Renew() {
  PATCHABLE();
  mJoysticks.clear();
  mPads.clear();
  mMainJoystick = nullptr;
}

}  // namespace game
