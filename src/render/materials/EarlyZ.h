#pragma once

#include "engine/core/Nullable.h"
#include "engine/render/Mesh.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class Camera;
class SceneObject;
}  // namespace engine

namespace game {

// Saves drawing the scene behind a UI element, by a quad right in front of the main camera that covers the
// same part of the screen. The quad's vertices are world positions.
class EarlyZ : public Component {
 public:
  Own<Material> mtrl;
  Ref<SceneObject> uiCameraGo;
  Ref<Camera> uiCamera, mainCamera;
  Ref<SceneObject> coverGo;
  Own<Mesh> coverMesh;
  Vector3 p0{-1, -1, 0}, p1{-1, 1, 0}, p2{1, 1, 0}, p3{1, -1, 0};  // in the element's space
  Nullable<std::vector<Vector3>> coverVertices;
  Nullable<std::vector<int32_t>> coverIndices;

  void OnCreated() override;
  void OnEnabled() override;
  void OnAfterFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void MakeCover();
  HIDDEN void PlaceCover();
};

}  // namespace game
