#pragma once

#include "engine/ui/controls/ScrollRect.h"

namespace game {

// A scroll view whose content can't be dragged out of a circle as wide as the view.
class ScrollCircle : public ScrollRect {
 public:
  float mRadius = 0;

  void OnFirstFrame() override;
  void OnDrag(PointerEvent& eventData) override;
};

}  // namespace game
