#pragma once

#include "engine/scene/Transform.h"

namespace engine {

class Camera;

// The place of a UI object: a rectangle that hangs on its parent's.
class RectTransform : public Transform {
 public:
  // Shares of the parent's rectangle, from its lower left corner, between which this one hangs.
  Vector2 anchorMin{0.5f};
  Vector2 anchorMax{0.5f};
  Vector2 pivot{0.5f};     // the share of this rectangle that lies at the transform's position
  Vector2 sizeDelta{100};  // by how much it is larger than the space between its anchors

  READABLE Rectangle Rect() const;  // around the pivot, in this transform's space
  // The pivot's place from its anchors.
  READABLE Vector2 AnchoredPosition() const;
  void SetAnchoredPosition(const Vector2& position);

  // The point of the rectangle's plane that `camera` shows at a screen position, in the world or in this
  // transform's space; without a camera the plane is the screen itself. Nothing when the camera looks past
  // it.
  HIDDEN std::optional<Vector3> ScreenToWorld(const Vector2& screen, const Camera* camera) const;
  HIDDEN std::optional<Vector2> ScreenToLocal(const Vector2& screen, const Camera* camera) const;

 private:
  Vector2 AnchorPoint() const;
};

}  // namespace engine
