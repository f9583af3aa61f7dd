/*
 * Hands out stored camera points and rotations by index, and keeps the camera's light registered
 * for as long as the component is enabled.
 */
#include "features/character/creation/UICreateCamera.h"

#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "render/lights/CelShadingLight.h"

namespace game {

Vector3 UICreateCamera::GetPoint(int index) const {
  PATCHABLE(this, index);
  return EntryAt(mCameraPoint, index).value_or(Vector3(0));
}

Vector3 UICreateCamera::GetRotation(int index) const {
  PATCHABLE(this, index);
  return EntryAt(mCameraRotation, index).value_or(Vector3(0));
}

void UICreateCamera::OnEnabled() {
  PATCHABLE(this);
  CelShadingLight::RegisterActiveLight(&OwnLight());
}

void UICreateCamera::OnDisabled() {
  PATCHABLE(this);
  CelShadingLight::UnregisterActiveLight(&OwnLight());
}

CelShadingLight& UICreateCamera::OwnLight() const {
  auto* light = GetSceneObject().GetInChildren<CelShadingLight>(true);
  // An added light is found by the next search, so OnDisabled unregisters the same one that
  // OnEnabled registered.
  return light ? *light : GetSceneObject().Add<CelShadingLight>();
}

}  // namespace game
