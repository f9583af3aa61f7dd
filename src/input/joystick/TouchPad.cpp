/*
 * Turns the drag of a lone finger into two axes that last until OnAfterFrame clears them, while
 * the list of fingers decides when a touch starts, ends or still counts as a tap.
 */
#include "input/joystick/TouchPad.h"

#include "engine/ui/events/PointerEvent.h"
#include "input/joystick/TouchControls.h"

namespace game {

void TouchPad::ResetTouch() {
  PATCHABLE(this);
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
  mFingers.clear();
  ResetTouch();
}

void TouchPad::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  mFingers.push_back(&eventData);
  mMayTap = mFingers.size() == 1 && eventData.taps;
  if (mFingers.size() == 1) onTouchStart();
}

void TouchPad::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // A finger dropped by OnDisabled is no longer listed, so its release raises no onTouchUp.
  if (!std::erase(mFingers, Ref(&eventData))) return;
  ResetTouch();
  if (eventData.phase == TouchPhase::Canceled) mMayTap = false;
  if (mFingers.empty()) onTouchUp();
}

void TouchPad::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr float kTapReach = 15;
  if (glm::length(eventData.Way()) > kTapReach) mMayTap = false;
  if (mFingers.size() != 1 || mMayTap) return;  // what is tapped stays beneath the finger
  // A delta of 20 at 2 pixels per unit and a sensitivity of 0.1 gives 1.
  axes = eventData.delta / eventData.pixelsPerUnit * sensitivity;
  onMove(axes);
}

}  // namespace game
