#pragma once

#include "input/drag_drop/DraggedIcon.h"

namespace game {

// The icon in an order slot. It is named after its item, and its first child after the slot. Dropped on
// another, the two slots exchange their items; dropped elsewhere, its slot is emptied.
class MyDrageOrder : public DraggedIcon, public DropHandler {
 public:
  int misOnDrop = 0;

  READABLE int IsOnDrop() const;
  void SetIsOnDrop(int value);
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
  void OnDrop(PointerEvent& eventData) override;  // on the target, before the dragged icon's end
};

}  // namespace game
