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
  CelShadingLight* light = FindLight();
  CelShadingLight::RegisterActiveLight(light ? light : &GetSceneObject().Add<CelShadingLight>());
}

void UICreateCamera::OnDisabled() {
  PATCHABLE(this);
  if (CelShadingLight* light = FindLight()) CelShadingLight::UnregisterActiveLight(light);
}

CelShadingLight* UICreateCamera::FindLight() const {
  return GetSceneObject().GetInChildren<CelShadingLight>(true);
}

}  // namespace game
