#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/events/PointerHandlers.h"

namespace engine {
class Canvas;
class RectTransform;
}  // namespace engine

namespace game {

// An icon that stays in its place while a copy of its picture follows the finger.
class Drag2 : public Component, public DragHandler {
 public:
  Ref<Canvas> canv;  // which shows the copy
  Ref<RectTransform> dragObjRect;
  Ref<SceneObject> dragObj;

  void OnFirstFrame() override;
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
};

}  // namespace game
