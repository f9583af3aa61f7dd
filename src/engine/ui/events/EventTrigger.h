/*
 * Turns the virtual calls of four handler kinds into delegates, so that code can listen without a
 * component class of its own. EventSystem finds it by those base classes and the nearest handler
 * wins, so an object with it keeps presses, clicks and drags from handlers further up.
 */
#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {

// Hands pointer events on to listeners of its own. It takes them all, drags too, with or without a listener.
class EventTrigger : public Component,
                     public PressHandler,
                     public ClickHandler,
                     public HoverHandler,
                     public DragHandler {
 public:
  using Listener = Delegate<void(Ref<PointerEvent>)>;
  Listener onClick, onDown, onUp, onEnter, onExit, onBeginDrag, onDrag, onEndDrag;

  // One event object serves the whole touch, so a listener that keeps the reference sees its
  // values change later.
  HIDDEN void OnPointerClick(PointerEvent& event) override { onClick(&event); }
  HIDDEN void OnPointerDown(PointerEvent& event) override { onDown(&event); }
  HIDDEN void OnPointerUp(PointerEvent& event) override { onUp(&event); }
  HIDDEN void OnPointerEnter(PointerEvent& event) override { onEnter(&event); }
  HIDDEN void OnPointerExit(PointerEvent& event) override { onExit(&event); }
  HIDDEN void OnBeginDrag(PointerEvent& event) override { onBeginDrag(&event); }
  HIDDEN void OnDrag(PointerEvent& event) override { onDrag(&event); }
  HIDDEN void OnEndDrag(PointerEvent& event) override { onEndDrag(&event); }
};

}  // namespace engine
