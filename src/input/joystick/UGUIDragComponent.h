#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// Notes whether a finger holds its element, and how far it has dragged.
class UGUIDragComponent : public Component,
                          public PressHandler,
                          public DragHandler,
                          public HoverHandler,
                          public SelectHandler {
 public:
  VoidDelegate onDragUp;
  Vector2 LocalPosition{0};  // from the press; it stays until the next drag
  bool Pressed = false;

  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  // Only for scripts to patch.
  void OnPointerEnter(PointerEvent& eventData) override;
  void OnMove(PointerEvent& eventData) override;
};

}  // namespace game
