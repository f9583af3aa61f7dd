/*
 * Keeps a model under a UI element by carrying the element's screen point into the world at the
 * model's own depth; it follows only when UpdateModelPosition is called, and does nothing until
 * the stage has supplied worldCamera.
 */
#include "features/character/stage/ScreenToWorldPos.h"

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace game {

void ScreenToWorldPos::OnCreated() {
  PATCHABLE(this);
  modelTransform = &GetTransform();
}

void ScreenToWorldPos::OnDestroyed() {
  PATCHABLE(this);
  modelTransform = uiTransform = nullptr;
  worldCamera = nullptr;
  uiCanvas = nullptr;
}

void ScreenToWorldPos::SetData(Transform& alignPoint) {
  PATCHABLE(this, alignPoint);
  uiTransform = &alignPoint;
  uiCanvas = alignPoint.GetSceneObject().GetInParents<Canvas>();
  UpdateModelPosition();
}

void ScreenToWorldPos::UpdateModelPosition() {
  PATCHABLE(this);
  if (!uiTransform || !uiCanvas || !worldCamera || !modelTransform) return;
  Vector3 onScreen = uiTransform->Position();  // a canvas without a camera is laid out in pixels
  if (Camera* uiCamera = uiCanvas->ViewCamera()) onScreen = uiCamera->WorldToScreen(onScreen);
  Vector3 place = modelTransform->Position();
  // ScreenToWorld needs a depth, so the model's present one is used; afterwards only x and z are
  // taken and its height stays.
  onScreen.z = worldCamera->WorldToScreen(place).z;
  Vector3 below = worldCamera->ScreenToWorld(onScreen);
  modelTransform->SetPosition({below.x, place.y, below.z});
}

}  // namespace game
