/*
 * Keeps a quad in front of the main camera over the screen area of a UI element. The quad is made
 * once a material, a parent and both cameras are there, is fitted again after every frame's
 * updates, and is shown or hidden with the component.
 */
#include "render/materials/EarlyZ.h"

#include "app/objects/ScenePart.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {

void EarlyZ::OnCreated() {
  PATCHABLE(this);
  uiCameraGo = SceneObject::FindWithTag("UICamera");
  // OnAfterFrame would have no camera to measure with, so the component turns itself off.
  if (!uiCameraGo) return SetEnabled(false);
  uiCamera = uiCameraGo->Get<Camera>();
}

void EarlyZ::OnEnabled() {
  PATCHABLE(this);
  Activate(coverGo, true);
}

void EarlyZ::OnDisabled() {
  PATCHABLE(this);
  Activate(coverGo, false);
}

void EarlyZ::OnDestroyed() {
  PATCHABLE(this);
  if (coverGo) coverGo->Destroy();
  coverMesh = nullptr;
}

void EarlyZ::OnAfterFrame() {
  PATCHABLE(this);
  if (!mtrl || !uiCameraGo || !GetTransform().Parent() || !uiCamera) return;
  if (!mainCamera) mainCamera = Camera::Main();
  if (!mainCamera) return;
  if (!coverGo) MakeCover();
  PlaceCover();
  GetTransform().SetLocalRotation(kNoRotation);
}

void EarlyZ::MakeCover() {
  coverMesh = Make<Mesh>();
  coverMesh->vertices = coverVertices = {p0, p1, p2, p3};
  coverMesh->SetTriangles(coverIndices = {0, 1, 2, 2, 3, 0});
  coverMesh->bounds = {Vector3(0), Vector3(0.5f)};
  coverGo = &SceneObject::Create("EarlyZ");
  auto& renderer = coverGo->Add<MeshRenderer>();
  renderer.mesh = coverMesh;
  renderer.SetSharedMaterial(mtrl);
}

void EarlyZ::PlaceCover() {
  constexpr float kBeyondNearPlane = 0.01f;
  Transform& cover = coverGo->GetTransform();
  if (cover.Parent() != &mainCamera->GetTransform()) cover.SetParent(&mainCamera->GetTransform());
  coverVertices = {p0, p1, p2, p3};
  Vector3 sum(0);
  for (Vector3& corner : coverVertices) {
    // Viewport coordinates carry the place from one camera to the other: a corner that the UI
    // camera sees at (0.5, 0.5) lands in the middle of the main camera's view, a little beyond the
    // near plane so that it isn't clipped.
    Vector3 seen = uiCamera->WorldToViewport(GetTransform().PointToWorld(corner));
    sum += corner = mainCamera->ViewportToWorld({seen.x, seen.y, mainCamera->nearPlane + kBeyondNearPlane});
  }
  coverMesh->vertices = coverVertices;
  cover.SetPosition(sum * 0.25f);
}

}  // namespace game
