/*
 * Follows one touch at a time: mTouch is the finger that holds the button, and the press, drag and
 * hold callbacks depend on it. A hold ends either in onUp or, when the touch is cancelled or the
 * button disabled, in onLost.
 */
#include "input/joystick/TouchButton.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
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
  // A second finger is ignored until the first has gone.
  if (mTouch) return;
  mTouch = &eventData;
  mPressFrame = Time::Frame();
  Show(pressedSprite);
  onDown();
  onDownData(eventData);
}

void TouchButton::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mTouch.Get() != &eventData) return;
  if (eventData.phase == TouchPhase::Canceled) return LetGo();
  // Cleared before the callback, so Held() is already null inside onUp.
  mTouch = nullptr;
  Show(normalSprite);
  onUp();
}

void TouchButton::LetGo() {
  // Taking the touch out first means that a nested call from onLost finds nothing to release.
  if (!std::exchange(mTouch, nullptr)) return;
  Show(normalSprite);
  onLost();
}

// Enter and exit are reported for any pointer, whether or not it holds the button.
void TouchButton::OnPointerEnter(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  onEnter();
}

void TouchButton::OnPointerExit(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (eventData.phase != TouchPhase::Ended) onOut();  // a finger that lifts here hasn't moved out
}

void TouchButton::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (mTouch.Get() == &eventData) onDrag(eventData);
}

void TouchButton::OnFrame() {
  PATCHABLE(this);
  if (mTouch && Time::Frame() > mPressFrame) onPressed();
}

void TouchButton::OnDisabled() {
  PATCHABLE(this);
  LetGo();
}

}  // namespace game
