#include "input/joystick/TouchPad.h"

#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchControls.h"

namespace game {

void TouchPad::ResetTouch() {
  PATCHABLE(this);
  mTaken = false;
  axes = Vector2(0);
}

void TouchPad::OnFirstFrame() {
  PATCHABLE(this);
  TouchControls::Register(*this);
}

void TouchPad::OnAfterFrame() {
  PATCHABLE(this);
  axes = Vector2(0);
}

void TouchPad::OnDisabled() {
  PATCHABLE(this);
  mFinger.reset();
  ResetTouch();
}

void TouchPad::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (std::exchange(mTaken, true)) return;
  mFinger = eventData.pointerId;
  onTouchStart();
}

void TouchPad::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mFinger != eventData.pointerId) return;
  mFinger.reset();
  ResetTouch();
  onTouchUp();
}

void TouchPad::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mFinger != eventData.pointerId) return;
  axes = eventData.delta * sensitivity;
  onMove(axes);
}

}  // namespace game
