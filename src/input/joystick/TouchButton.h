#pragma once

#include "app/events/Callbacks.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

// A button that tells when a finger lands on it, stays, moves and leaves. It never waits for a click.
class TouchButton : public Component, public PressHandler, public HoverHandler, public DragHandler {
 public:
  VoidDelegate onDown, onUp, onEnter, onOut;
  HIDDEN VoidDelegate onLost;  // when the button goes away under the finger, in place of onUp
  VoidDelegate onPressed;      // each frame while it is held, from the one after the press
  Delegate<void(PointerEvent&eventData)> onDownData, onDrag;  // the first follows onDown
  Own<Sprite> normalSprite, pressedSprite;

  void Dress(const Own<Sprite>& sprite);  // for both states

  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnPointerEnter(PointerEvent& eventData) override;
  void OnPointerExit(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Show(const Own<Sprite>& sprite);

  std::optional<int> mFinger;
  int64_t mPressFrame = 0;
};

}  // namespace game
