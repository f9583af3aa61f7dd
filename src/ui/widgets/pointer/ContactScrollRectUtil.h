#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class ScrollRect;
}  // namespace engine

namespace game {

// Couples the scroll view beside it with one around it: a drag scrolls the one whose direction it has.
class ContactScrollRectUtil : public Component, public PotentialDragHandler, public DragHandler {
 public:
  Ref<ScrollRect> anotherScrollRect;  // absent: the nearest one above
  bool thisIsUpAndDown = true;

  void OnCreated() override;
  void OnInitializePotentialDrag(PointerEvent& eventData) override;
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Choose(const Vector2& way);

  Ref<ScrollRect> thisScrollRect;
};

}  // namespace game
