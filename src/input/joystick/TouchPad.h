#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class PointerEvent;
}  // namespace engine

namespace game {

// A region whose two axes tell how far a single finger on it has just moved. Fingers elsewhere don't matter.
class TouchPad : public Component, public PressHandler, public DragHandler, public SeveralFingersHandler {
 public:
  std::string axisXName = "HorizontalPad", axisYName = "VerticalPad";
  float sensitivity = 0.1f;  // for a unit of the canvas
  Vector2 axes{0};
  VoidDelegate onTouchStart, onTouchUp;  // of the first finger, and the last
  Delegate<void(const Vector2& axes)> onMove;

  void ResetTouch();  // the axes; the fingers go on
  HIDDEN const std::vector<Ref<PointerEvent>>& Fingers() const { return mFingers; }
  // To be asked in onTouchUp. It is no tap once the finger has gone away from where it landed, a second one
  // has joined it, or it was cancelled.
  HIDDEN bool WasTapped() const { return mMayTap; }

  void OnFirstFrame() override;
  void OnAfterFrame() override;
  void OnDisabled() override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::vector<Ref<PointerEvent>> mFingers;
  HIDDEN bool mMayTap = false;
};

}  // namespace game
