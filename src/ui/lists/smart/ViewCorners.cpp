/*
 * Finds a view rectangle's corners in the world, flattened to z = 0, and turns such corners into
 * the space of a content. CornersIn works on its own copy, so the caller's corners stay.
 */
#include "ui/lists/smart/ViewCorners.h"

#include "engine/ui/RectTransform.h"

namespace game {

ViewCorners CornersInWorld(const Transform& view, const Vector2& size) {
  auto corner = [&](float x, float y) {
    return Vector3(Vector2(view.PointToWorld({size * Vector2(x, y) / 2.0f, 0})), 0);
  };
  return {corner(-1, 1), corner(1, 1), corner(-1, -1), corner(1, -1)};
}

ViewCorners CornersIn(const Transform& content, ViewCorners inWorld) {
  for (Vector3& corner : inWorld) corner = content.PointToLocal(corner);
  return inWorld;
}

void HangFromUpperLeft(RectTransform& content) {
  content.SetPivot({0, 1});
  content.SetAnchors({0, 1}, {0, 1});
}

}  // namespace game
