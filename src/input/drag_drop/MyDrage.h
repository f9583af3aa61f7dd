#pragma once

#include "input/drag_drop/DraggedIcon.h"

namespace game {

// An icon that changes places with the one it is dropped on. The server isn't told.
class MyDrage : public DraggedIcon {
 public:
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
};

}  // namespace game
