#include "input/joystick/TouchButton.h"

#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void TouchButton::Dress(const Own<Sprite>& sprite) {
  PATCHABLE(this, sprite);
  normalSprite = pressedSprite = sprite;
  Show(sprite);
}

void TouchButton::Show(const Own<Sprite>& sprite) {
  if (Image* image = GetSceneObject().Get<Image>()) image->SetOverrideSprite(sprite);
}

void TouchButton::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mFinger) return;
  mFinger = eventData.pointerId;
  mPressFrame = Time::Frame();
  Show(pressedSprite);
  onDown();
  onDownData(eventData);
}

void TouchButton::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mFinger != eventData.pointerId) return;
  mFinger.reset();
  Show(normalSprite);
  onUp();
}

void TouchButton::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onEnter();
}

void TouchButton::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // A finger that lifts here hasn't moved out.
  const auto& touches = Pointer::Touches();
  if (std::ranges::count(touches, TouchPhase::Ended, &Touch::phase) == 0) onOut();
}

void TouchButton::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mFinger == eventData.pointerId) onDrag(eventData);
}

void TouchButton::OnFrame() {
  PATCHABLE(this);
  if (mFinger && Time::Frame() > mPressFrame) onPressed();
}

void TouchButton::OnDisabled() {
  PATCHABLE(this);
  if (std::exchange(mFinger, std::nullopt)) onLost();
}

}  // namespace game
