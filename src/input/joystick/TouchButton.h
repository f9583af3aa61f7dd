#pragma once

#include "app/events/Callbacks.h"
#include "engine/assets/Sprite.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// A button that tells when a finger lands on it, stays, moves and leaves. It never waits for a click.
class TouchButton : public Component, public PressHandler, public HoverHandler, public DragHandler {
 public:
  VoidDelegate onDown, onUp, onEnter, onOut;
  HIDDEN VoidDelegate onLost;  // when the touch is taken from it, in place of onUp
  VoidDelegate onPressed;      // each frame while it is held, from the one after the press
  Delegate<void(PointerEvent&eventData)> onDownData, onDrag;  // the first follows onDown
  Own<Sprite> normalSprite, pressedSprite;

  void Dress(const Own<Sprite>& sprite);                      // for both states
  HIDDEN PointerEvent* Held() const { return mTouch.Get(); }  // the touch that holds it, or null
  HIDDEN void LetGo();                                        // which then does nothing more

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

  Ref<PointerEvent> mTouch;
  int64_t mPressFrame = 0;
};

}  // namespace game
