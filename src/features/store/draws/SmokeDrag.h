#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace game {

// A UI element that the player swipes up and away, which raises "SmokeDragEvent".
class SmokeDrag : public Component, public DragHandler {
 public:
  float mStartY = 0;
  int mSliderHight = 30;  // pixels that a swipe must exceed

  void OnBeginDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;

  // These do nothing, unless a script patches them.
  void OnDrag(PointerEvent& eventData) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
};

}  // namespace game
