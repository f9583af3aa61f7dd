#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Camera;
class Canvas;
}  // namespace engine

namespace game {

// Moves a slot of a UI3DScene so that its model stands under a UI element, whatever the screen's shape.
class ScreenToWorldPos : public Component {
 public:
  Ref<Transform> modelTransform;
  Ref<Camera> worldCamera;  // the stage's

  void SetData(Transform& alignPoint);
  void UpdateModelPosition();  // after the element has moved

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<Transform> uiTransform;
  Ref<Canvas> uiCanvas;
};

}  // namespace game
