#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// One finger on its object pans it, and two zoom it.
class UGUIMoveScale : public Component,
                      public PressHandler,
                      public DragHandler,
                      public SeveralFingersHandler {
 public:
  void OnCreated() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnPointerDown(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::vector<Ref<PointerEvent>> mFingers;
  Ref<RectTransform> rect;
  Vector2 firstTouch{0}, secondTouch{0};
  float lastDistance = 0, twoTouchDistance = 0;  // pixels
  bool isTwoTouch = false;
};

}  // namespace game
