#pragma once

#include <array>
#include <optional>

#include "engine/core/Delegate.h"
#include "engine/scene/Transform.h"

namespace engine {

class Camera;
class Canvas;
class CanvasGroup;
class Graphic;
class Mask;
class RectMask;

// The place of a UI object: a rectangle that hangs on its parent's, and follows it at once.
class RectTransform final : public Transform {
  struct Shape {
    Vector2 anchorPoint{0};  // in the parent's space
    // The anchored position as it was set, which stays exact for as long as the local position is `placed`.
    Vector2 anchored{0}, placed{0};
    Vector2 anchorMin{0.5f}, anchorMax{0.5f}, pivot{0.5f}, sizeDelta{100};
    Rectangle rect{-50, -50, 100, 100};
  };

  Shape mShape;  // beside the transform's own place

 public:
  // The transform as a rectangle; null for none and for a plain one.
  HIDDEN static RectTransform* Of(const Transform* transform);

  // Shares of the parent's rectangle, from its lower left corner, between which this one hangs. Setting
  // these, or the pivot, keeps the anchored position and the size delta.
  READABLE Vector2 AnchorMin() const { return mShape.anchorMin; }
  void SetAnchorMin(const Vector2& share);
  READABLE Vector2 AnchorMax() const { return mShape.anchorMax; }
  void SetAnchorMax(const Vector2& share);
  void SetAnchors(const Vector2& min, const Vector2& max);
  // The share of this rectangle that lies at the transform's position.
  READABLE Vector2 Pivot() const { return mShape.pivot; }
  void SetPivot(const Vector2& share);
  // By how much it is larger than the space between its anchors: its set size.
  READABLE Vector2 SizeDelta() const { return mShape.sizeDelta; }
  void SetSizeDelta(const Vector2& size);
  // The pivot's place from its anchors.
  READABLE Vector2 AnchoredPosition() const;
  void SetAnchoredPosition(const Vector2& position);
  // The lower left corner from the lower left anchor, and the upper right corner from the upper right one.
  // Setting one leaves the other corner where it is.
  READABLE Vector2 OffsetMin() const;
  void SetOffsetMin(const Vector2& offset);
  READABLE Vector2 OffsetMax() const;
  void SetOffsetMax(const Vector2& offset);
  void FillParent();

  // As it is laid out: around the pivot, in this transform's space.
  READABLE const Rectangle& Rect() const { return mShape.rect; }
  READABLE Vector2 Size() const { return {mShape.rect.width, mShape.rect.height}; }
  void SetSize(const Vector2& size);  // whatever the anchors are
  // Lower left, upper left, upper right, lower right.
  std::vector<Vector3> WorldCorners() const;
  Delegate<void()> onResized;

  // The point of the rectangle's plane that `camera` shows at a screen position, in the world or in this
  // transform's space; without a camera the plane is the screen itself. Nothing when the camera looks past
  // it.
  std::optional<Vector3> ScreenToWorld(const Vector2& screen, const Camera* camera) const;
  std::optional<Vector2> ScreenToLocal(const Vector2& screen, const Camera* camera) const;
  bool ContainsScreenPoint(const Vector2& screen, const Camera* camera) const;
  // Where a point of this transform's space is on the screen, through the camera of its canvas.
  Vector2 LocalToScreen(const Vector2& point) const;
  Vector2 MiddleOnScreen() const { return LocalToScreen((0.5f - Pivot()) * Size()); }

  // The running components beside it that a walk over a canvas asks for. They enter themselves.
  struct HIDDEN Roles {
    Canvas* canvas = nullptr;
    CanvasGroup* group = nullptr;
    Graphic* graphic = nullptr;
    Mask* mask = nullptr;
    RectMask* rectMask = nullptr;
    uint8_t layouts = 0;  // components that size it or place its children
    bool waitsForLayout = false;
  };
  HIDDEN Roles roles;

  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  void TakePlaceOf(Transform& other) override;
  void OnMovedInTree(Transform* formerParent) override;
  void Reshape(const Vector2& anchored);
  void ReshapeChildren();
  void TellResized();
  Rectangle ParentRect() const;
};

bool Contains(const Rectangle& rectangle, const Vector2& point);  // the right and top edges are outside
bool Overlap(const Rectangle& a, const Rectangle& b);

}  // namespace engine
