#include "input/joystick/TouchPad.h"

#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchControls.h"

namespace game {

void TouchPad::ResetTouch() {
  mTaken = false;
  axes = Vector2(0);
}

void TouchPad::OnFirstFrame() {
  TouchControls::Register(*this);
}

void TouchPad::OnAfterFrame() {
  axes = Vector2(0);
}

void TouchPad::OnDisabled() {
  mFinger.reset();
  ResetTouch();
}

void TouchPad::OnPointerDown(PointerEvent& eventData) {
  if (std::exchange(mTaken, true)) return;
  mFinger = eventData.pointerId;
  onTouchStart();
}

void TouchPad::OnPointerUp(PointerEvent& eventData) {
  if (mFinger != eventData.pointerId) return;
  mFinger.reset();
  ResetTouch();
  onTouchUp();
}

void TouchPad::OnDrag(PointerEvent& eventData) {
  if (mFinger != eventData.pointerId) return;
  axes = eventData.delta * sensitivity;
  onMove(axes);
}

}  // namespace game
