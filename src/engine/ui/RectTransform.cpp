/*
 * Works out UI rectangles from the parent's rectangle, the anchors, the pivot and the size delta.
 * The setters of these store their value in mShape and call Reshape, which places the transform
 * and, if the rectangle has changed, goes on to the children and then tells the components.
 * SetAnchoredPosition moves the transform without touching its rectangle. Coming, going and moving
 * in the tree reach the parent's layout through ChildrenChanged. The remaining methods convert
 * points between the screen, the world and the rectangle's own space.
 */
#include "engine/ui/RectTransform.h"

#include "engine/render/Camera.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

namespace {

// A group places its children anew when one comes, goes or changes its place among them.
void ChildrenChanged(Transform* parent) {
  RectTransform* rectangle = RectTransform::Of(parent);
  if (rectangle && rectangle->roles.layouts) Layout::MarkDirty(*rectangle);
}

}  // namespace

RectTransform* RectTransform::Of(const Transform* transform) {
  // Walks ask this of every object; comparing the names by address spares comparing their texts.
  bool is = transform && typeid(*transform).name() == typeid(RectTransform).name();
  // The class is final and the exact type has just been compared, so the cast needs no further
  // check.
  return is ? static_cast<RectTransform*>(const_cast<Transform*>(transform)) : nullptr;
}

void RectTransform::SetAnchorMin(const Vector2& share) {
  SetAnchors(share, mShape.anchorMax);
}

void RectTransform::SetAnchorMax(const Vector2& share) {
  SetAnchors(mShape.anchorMin, share);
}

void RectTransform::SetAnchors(const Vector2& min, const Vector2& max) {
  mShape.anchorMin = min;
  mShape.anchorMax = max;
  // The argument is worked out before Reshape replaces the anchor point. That is what keeps the
  // anchored position while the object moves along with its anchors.
  Reshape(AnchoredPosition());
}

void RectTransform::SetPivot(const Vector2& share) {
  mShape.pivot = share;
  Reshape(AnchoredPosition());
}

void RectTransform::SetSizeDelta(const Vector2& size) {
  mShape.sizeDelta = size;
  Reshape(AnchoredPosition());
}

Vector2 RectTransform::AnchoredPosition() const {
  Vector2 local(LocalPosition());
  // While nobody has moved the transform directly, the value comes back as it was set, without the
  // rounding of an addition and a subtraction. After a direct move it follows from the local
  // position.
  return local == mShape.placed ? mShape.anchored : local - mShape.anchorPoint;
}

void RectTransform::SetAnchoredPosition(const Vector2& position) {
  mShape.anchored = position;
  mShape.placed = mShape.anchorPoint + position;
  SetLocalPosition({mShape.placed, LocalPosition().z});
}

Vector2 RectTransform::OffsetMin() const {
  return AnchoredPosition() - mShape.sizeDelta * mShape.pivot;
}

void RectTransform::SetOffsetMin(const Vector2& offset) {
  // OffsetMax still reads the old size delta here. With the upper corner at 50 and an offset of
  // -30, the size delta becomes 80, and at a pivot of 0.5 the anchored position becomes -30 + 40 =
  // 10, which leaves the upper corner at 10 - 40 + 80 = 50.
  mShape.sizeDelta = OffsetMax() - offset;
  Reshape(offset + mShape.sizeDelta * mShape.pivot);
}

Vector2 RectTransform::OffsetMax() const {
  return OffsetMin() + mShape.sizeDelta;
}

void RectTransform::SetOffsetMax(const Vector2& offset) {
  // Read first, since it depends on the size delta that the next line replaces.
  Vector2 min = OffsetMin();
  mShape.sizeDelta = offset - min;
  Reshape(min + mShape.sizeDelta * mShape.pivot);
}

void RectTransform::FillParent() {
  mShape.anchorMin = mShape.sizeDelta = Vector2(0);
  mShape.anchorMax = Vector2(1);
  Reshape(Vector2(0));
}

void RectTransform::SetSize(const Vector2& size) {
  Rectangle outer = ParentRect();
  // Takes off what the anchors already span: in a parent 400 wide with anchors at 0 and 1, a width
  // of 300 needs a size delta of -100.
  SetSizeDelta(size - Vector2(outer.width, outer.height) * (mShape.anchorMax - mShape.anchorMin));
}

Rectangle RectTransform::ParentRect() const {
  const RectTransform* parent = Of(Parent());
  return parent ? parent->Rect() : Rectangle();
}

// Brings the place and the rectangle in line with the parent. Along x, with a parent 400 wide that
// begins at -200, anchors at 0 and 0.5, a pivot of 0.5 and a size delta of 20, the anchor point is
// -200 + 400 * 0.25 = -100, the width 400 * 0.5 + 20 = 220, and the rectangle begins at -110.
void RectTransform::Reshape(const Vector2& anchored) {
  Rectangle outer = ParentRect();
  Vector2 outerSize(outer.width, outer.height), span = mShape.anchorMax - mShape.anchorMin;
  mShape.anchorPoint = Vector2(outer.x, outer.y) + outerSize * (mShape.anchorMin + span * mShape.pivot);
  SetAnchoredPosition(anchored);

  Vector2 size = outerSize * span + mShape.sizeDelta, corner = -mShape.pivot * size;
  Rectangle rect{corner.x, corner.y, size.x, size.y};
  // Children depend on this rectangle alone, which is in this transform's own space, so a mere
  // move ends here and they follow through the transform.
  if (rect == mShape.rect) return;
  mShape.rect = rect;
  // The children come first, so that whoever hears of the new size finds them already fitted to
  // it.
  ReshapeChildren();
  if (IsRunning()) TellResized();
}

void RectTransform::ReshapeChildren() {
  for (int i = 0; i < ChildCount(); ++i)
    if (RectTransform* child = Of(&Child(i))) child->Reshape(child->AnchoredPosition());
}

void RectTransform::TellResized() {
  ChildrenChanged(Parent());
  const std::vector<Own<Component>>& components = GetSceneObject().Components();
  for (size_t i = 1; i < components.size(); ++i) {
    auto* component = dynamic_cast<UiComponent*>(components[i].Get());
    if (component && component->IsRunning()) LoopLists::Guarded([&] { component->OnResized(); });
  }
  onResized();
}

std::vector<Vector3> RectTransform::WorldCorners() const {
  auto [x, y, width, height] = mShape.rect;
  return {PointToWorld({x, y, 0}), PointToWorld({x, y + height, 0}), PointToWorld({x + width, y + height, 0}),
          PointToWorld({x + width, y, 0})};
}

std::optional<Vector3> RectTransform::ScreenToWorld(const Vector2& screen, const Camera* camera) const {
  if (!camera) return Vector3(screen, 0);
  Vector3 from = camera->ScreenToWorld(Vector3(screen, camera->nearPlane));
  // The step between two depths one unit apart. It is not normalized, so `distance` below counts
  // such steps from the near plane.
  Vector3 along = camera->ScreenToWorld(Vector3(screen, camera->nearPlane + 1)) - from;
  float approach = glm::dot(along, Forward());
  // The line of sight runs almost along the plane, and dividing by so little would give a useless
  // point.
  if (std::abs(approach) < 1e-6f) return std::nullopt;
  float distance = glm::dot(Position() - from, Forward()) / approach;
  // The plane is met only behind the near plane.
  if (distance < 0) return std::nullopt;
  return from + along * distance;
}

std::optional<Vector2> RectTransform::ScreenToLocal(const Vector2& screen, const Camera* camera) const {
  std::optional<Vector3> world = ScreenToWorld(screen, camera);
  if (!world) return std::nullopt;
  return Vector2(PointToLocal(*world));
}

bool RectTransform::ContainsScreenPoint(const Vector2& screen, const Camera* camera) const {
  std::optional<Vector2> local = ScreenToLocal(screen, camera);
  return local && Contains(mShape.rect, *local);
}

Vector2 RectTransform::LocalToScreen(const Vector2& point) const {
  Canvas* canvas = Canvas::Around(this);
  Camera* camera = canvas ? canvas->ViewCamera() : nullptr;
  Vector3 world = PointToWorld({point, 0});
  // Without a camera, world coordinates serve as screen coordinates, as in ScreenToWorld.
  return camera ? camera->WorldToScreen(world) : world;
}

void RectTransform::OnCopied(const Component& original) {
  // The roles are left out, since they point to components of the original.
  mShape = static_cast<const RectTransform&>(original).mShape;
}

void RectTransform::OnEnabled() {
  // Its place in the queue has ended if the object has been back in a pool since.
  if (std::exchange(roles.waitsForLayout, false)) CanvasUpdates::Add(*this);
  ChildrenChanged(Parent());
}

void RectTransform::OnDisabled() {
  ChildrenChanged(Parent());
}

void RectTransform::TakePlaceOf(Transform& other) {
  Transform::TakePlaceOf(other);
  if (RectTransform* former = Of(&other)) {
    mShape = former->mShape;
    roles = former->roles;
    // The flag speaks of the former transform's place in the queue, not of one that this transform
    // has.
    roles.waitsForLayout = false;
  }
  Reshape(AnchoredPosition());
  // Reshape stops early when the rectangle it took over still fits, so the children are reshaped
  // here in any case.
  ReshapeChildren();
}

void RectTransform::OnMovedInTree(Transform* formerParent) {
  // With the same parent only the order among the siblings has changed, which matters to the
  // parent's layout but not to this rectangle.
  if (formerParent != Parent()) {
    Canvas::TreeChanged();
    Reshape(AnchoredPosition());
    if (roles.canvas) roles.canvas->FitToScreen();
    ChildrenChanged(formerParent);
  }
  ChildrenChanged(Parent());
}

bool Contains(const Rectangle& rectangle, const Vector2& point) {
  // Leaving out the far edges gives a point on the border of two adjoining rectangles to just one
  // of them.
  return point.x >= rectangle.x && point.x < rectangle.x + rectangle.width && point.y >= rectangle.y &&
         point.y < rectangle.y + rectangle.height;
}

bool Overlap(const Rectangle& a, const Rectangle& b) {
  // Rectangles that merely touch do not overlap: one from 0 to 10 and one from 10 to 20 fail at 10
  // < 10.
  return a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;
}

}  // namespace engine
