#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace engine {

std::vector<Collider*>& Physics::Colliders() {
  static std::vector<Collider*> colliders;
  return colliders;
}

std::optional<RayHit> Physics::CastRay(const Vector3& origin, const Vector3& direction, float length,
                                       uint32_t layers) {
  Vector3 unit = Normalized(direction);
  std::optional<RayHit> nearest;
  for (Collider* collider : Colliders()) {
    if (!(layers >> collider->GetSceneObject().Layer() & 1)) continue;
    // The collider's space may be scaled, but a share of the ray is the same in both.
    const Transform& place = collider->GetTransform();
    Vector3 from = place.PointToLocal(origin);
    std::optional<float> distance = collider->Enter(from, place.PointToLocal(origin + unit) - from);
    if (!distance || *distance > length || (nearest && nearest->distance <= *distance)) continue;
    nearest = RayHit{origin + unit * *distance, *distance, collider};
  }
  return nearest;
}

void Collider::OnEnabled() {
  Physics::Colliders().push_back(this);
}

void Collider::OnDisabled() {
  std::erase(Physics::Colliders(), this);
}

std::optional<float> BoxCollider::Enter(const Vector3& origin, const Vector3& direction) const {
  float enter = -std::numeric_limits<float>::infinity(), leave = -enter;
  for (int axis = 0; axis < 3; ++axis) {
    float least = center[axis] - size[axis] / 2 - origin[axis], most = least + size[axis];
    if (direction[axis] == 0) {
      if (least > 0 || most < 0) return std::nullopt;
      continue;
    }
    float first = least / direction[axis], second = most / direction[axis];
    enter = std::max(enter, std::min(first, second));
    leave = std::min(leave, std::max(first, second));
  }
  if (enter > leave || enter < 0) return std::nullopt;
  return enter;
}

std::optional<float> SphereCollider::Enter(const Vector3& origin, const Vector3& direction) const {
  Vector3 away = origin - center;
  float a = glm::dot(direction, direction), b = glm::dot(away, direction),
        c = glm::dot(away, away) - radius * radius;
  float root = b * b - a * c;
  if (a == 0 || root < 0 || c < 0) return std::nullopt;
  float enter = (-b - std::sqrt(root)) / a;
  return enter < 0 ? std::nullopt : std::optional(enter);
}

}  // namespace engine
