#include "features/character/creation/UICreateCamera.h"

#include "engine/scene/SceneObject.h"
#include "render/lights/CelShadingLight.h"

namespace game {

static Vector3 EntryOrZero(const std::vector<Vector3>& entries, int index) {
  return size_t(index) < entries.size() ? entries[size_t(index)] : Vector3(0);
}

Vector3 UICreateCamera::GetPoint(int index) const {
  PATCHABLE(this, index);
  return EntryOrZero(mCameraPoint, index);
}
Vector3 UICreateCamera::GetRotation(int index) const {
  PATCHABLE(this, index);
  return EntryOrZero(mCameraRotation, index);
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
  return light ? *light : GetSceneObject().Add<CelShadingLight>();
}

}  // namespace game
