#include "engine/render/Camera.h"

#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

std::vector<Camera*> gRunning;

}  // namespace

std::vector<Camera*> Camera::All() {
  std::vector<Camera*> cameras = gRunning;
  std::ranges::stable_sort(cameras, {}, &Camera::depth);
  return cameras;
}

Camera* Camera::Main() {
  for (Camera* camera : gRunning)
    if (camera->GetSceneObject().Tag() == "MainCamera") return camera;
  return nullptr;
}

void Camera::OnEnabled() {
  gRunning.push_back(this);
}

void Camera::OnDisabled() {
  std::erase(gRunning, this);
}

Vector2 Camera::HalfExtent(float distance) const {
  float height = orthographic ? orthographicSize : distance * std::tan(glm::radians(fieldOfView) / 2);
  return {height * float(Screen::Width()) / float(Screen::Height()), height};
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
  Vector3 seen = glm::inverse(GetTransform().Rotation()) * (point - GetTransform().Position());
  Vector2 half = HalfExtent(seen.z);
  if (half.x == 0) return {0, 0, 0};
  return {(seen.x / half.x + 1) / 2 * float(Screen::Width()),
          (seen.y / half.y + 1) / 2 * float(Screen::Height()), seen.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& point) const {
  Vector2 half = HalfExtent(point.z);
  Vector3 seen{(point.x / float(Screen::Width()) * 2 - 1) * half.x,
               (point.y / float(Screen::Height()) * 2 - 1) * half.y, point.z};
  return GetTransform().Position() + GetTransform().Rotation() * seen;
}

}  // namespace engine
