#include "engine/ui/RectTransform.h"

#include "engine/render/Camera.h"

namespace engine {

Rectangle RectTransform::Rect() const {
  Vector2 size = sizeDelta;
  if (auto* parent = dynamic_cast<const RectTransform*>(Parent())) {
    Rectangle outer = parent->Rect();
    size += Vector2(outer.width, outer.height) * (anchorMax - anchorMin);
  }
  return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

Vector2 RectTransform::AnchorPoint() const {
  auto* parent = dynamic_cast<const RectTransform*>(Parent());
  if (!parent) return Vector2(0);
  Rectangle outer = parent->Rect();
  Vector2 share = anchorMin + (anchorMax - anchorMin) * pivot;
  return Vector2(outer.x, outer.y) + Vector2(outer.width, outer.height) * share;
}

Vector2 RectTransform::AnchoredPosition() const {
  return Vector2(LocalPosition()) - AnchorPoint();
}

void RectTransform::SetAnchoredPosition(const Vector2& position) {
  SetLocalPosition(Vector3(position + AnchorPoint(), LocalPosition().z));
}

std::optional<Vector3> RectTransform::ScreenToWorld(const Vector2& screen, const Camera* camera) const {
  if (!camera) return Vector3(screen, 0);
  Vector3 from = camera->ScreenToWorld(Vector3(screen, camera->nearPlane));
  Vector3 along = camera->ScreenToWorld(Vector3(screen, camera->nearPlane + 1)) - from;
  float approach = glm::dot(along, Forward());
  if (std::abs(approach) < 1e-6f) return std::nullopt;
  float distance = glm::dot(Position() - from, Forward()) / approach;
  if (distance < 0) return std::nullopt;
  return from + along * distance;
}

std::optional<Vector2> RectTransform::ScreenToLocal(const Vector2& screen, const Camera* camera) const {
  std::optional<Vector3> world = ScreenToWorld(screen, camera);
  if (!world) return std::nullopt;
  return Vector2(PointToLocal(*world));
}

}  // namespace engine
