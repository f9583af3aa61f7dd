/*
 * Passes click, press, release and drag events to one delegate each, all through Tell, whose
 * result says whether there was a listener to take the event.
 */
#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace engine {

// Hands pointer events on to listeners of its own.
class EventTrigger : public Component, public PointerHandler {
 public:
  using Listener = Delegate<void(Ref<PointerEvent>)>;
  Listener onClick, onDown, onUp, onDrag;

  HIDDEN bool OnPointerClick(PointerEvent& event) override { return Tell(onClick, event); }
  HIDDEN bool OnPointerDown(PointerEvent& event) override { return Tell(onDown, event); }
  HIDDEN bool OnPointerUp(PointerEvent& event) override { return Tell(onUp, event); }
  HIDDEN bool OnPointerDrag(PointerEvent& event) override { return Tell(onDrag, event); }

 private:
  static bool Tell(const Listener& listener, PointerEvent& event) {
    // An event without a listener counts as not handled; with one it counts as handled, whatever
    // the listener does.
    if (!listener) return false;
    listener(&event);
    return true;
  }
};

}  // namespace engine
