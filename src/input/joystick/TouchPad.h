#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

// A region whose two axes tell how far a finger on it has just moved.
class TouchPad : public Component, public PressHandler, public DragHandler {
 public:
  std::string axisXName = "HorizontalPad", axisYName = "VerticalPad";
  float sensitivity = 0.1f;  // for a pixel
  Vector2 axes{0};
  VoidDelegate onTouchStart, onTouchUp;
  Delegate<void(const Vector2& axes)> onMove;

  void ResetTouch();  // the present finger goes on; a new one may take the pad over

  void OnFirstFrame() override;
  void OnAfterFrame() override;
  void OnDisabled() override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  std::optional<int> mFinger;
  bool mTaken = false;
};

}  // namespace game
