#include "app/objects/ComponentEx.h"

#include "app/objects/ChildTypesAll.h"
#include "app/objects/TransformEx.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

namespace game {

namespace {

constexpr float kKeep = std::numeric_limits<float>::max();

Vector3 Changed(Vector3 vector, const Vector3& wanted) {
  for (int axis = 0; axis < 3; ++axis)
    if (wanted[axis] != kKeep) vector[axis] = wanted[axis];
  return vector;
}

// The point at a share of the way from b to c on the smooth curve through a, b, c and d.
Vector3 CurvePoint(const Vector3& a, const Vector3& b, const Vector3& c, const Vector3& d, float t) {
  return 0.5f * (2.0f * b + (c - a) * t + (2.0f * a - 5.0f * b + 4.0f * c - d) * t * t +
                 (3.0f * b - a - 3.0f * c + d) * t * t * t);
}

// The curve as short straight pieces.
std::vector<Vector3> Curve(const Vector3& start, const Vector3& middle, const Vector3& end) {
  constexpr int kPieces = 10;
  Vector3 before = 2.0f * start - middle, after = 2.0f * end - middle;
  std::vector<Vector3> points;
  for (int i = 0; i < kPieces; ++i)
    points.push_back(CurvePoint(before, start, middle, end, float(i) / kPieces));
  for (int i = 0; i <= kPieces; ++i)
    points.push_back(CurvePoint(start, middle, end, after, float(i) / kPieces));
  return points;
}

Vector3 PointAlong(const std::vector<Vector3>& points, float share) {
  if (share >= 1) return points.back();
  float length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += glm::distance(points[i - 1], points[i]);
  float left = length * share;
  for (size_t i = 1; i < points.size(); ++i) {
    float piece = glm::distance(points[i - 1], points[i]);
    if (left < piece) return glm::mix(points[i - 1], points[i], left / piece);
    left -= piece;
  }
  return points.back();
}

Routine BounceTo(Transform& transform, Vector3 from, Vector3 to, float seconds, VoidDelegate onCompletes) {
  co_await Tween(seconds, Ease::OutBounce,
                 [&](float share) { transform.SetLocalPosition(from + (to - from) * share); });
  onCompletes();
}

}  // namespace

void ComponentEx::Init(Component& component) {
  PATCHABLE(component);
  TransformEx::Init(component.GetTransform());
}
void ComponentEx::Show(Component& component) {
  PATCHABLE(component);
  TransformEx::Show(component.GetTransform());
}
void ComponentEx::Hide(Component& component) {
  PATCHABLE(component);
  TransformEx::Hide(component.GetTransform());
}

void ComponentEx::ActiveShow(Component& component, bool show) {
  PATCHABLE(component, show);
  if (show) {
    Show(component);
  } else {
    Hide(component);
  }
}

void ComponentEx::SetActive(Component& component, bool Show) {
  PATCHABLE(component, Show);
  component.GetSceneObject().SetActive(Show);
}

void ComponentEx::SetNumName(Component& component, int numName) {
  PATCHABLE(component, numName);
  TransformEx::SetNumName(component.GetTransform(), numName);
}

void ComponentEx::SetLocalScale(Component& component, float x, float y, float z) {
  PATCHABLE(component, x, y, z);
  Transform& transform = component.GetTransform();
  transform.SetLocalScale(Changed(transform.LocalScale(), {x, y, z}));
}

void ComponentEx::SetPosition(Component& component, float x, float y, float z) {
  PATCHABLE(component, x, y, z);
  Transform& transform = component.GetTransform();
  transform.SetLocalPosition(Changed(transform.LocalPosition(), {x, y, z}));
}

void ComponentEx::SetDraggedPosition(Component& component, const PointerEvent& eventData) {
  PATCHABLE(component, eventData);
  TransformEx::SetDraggedPosition(component.GetTransform(), eventData);
  CacheglobalMousePos = TransformEx::CacheglobalMousePos;
}

void ComponentEx::MoveX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  TransformEx::MoveX(component.GetTransform(), x, times);
}

void ComponentEx::MoveY(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  TransformEx::MoveY(component.GetTransform(), x, times);
}

void ComponentEx::MoveLocalX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  TransformEx::MoveLocalX(component.GetTransform(), x, times);
}

void ComponentEx::MoveLocalY(Component& component, float y, float times) {
  PATCHABLE(component, y, times);
  TransformEx::MoveLocalY(component.GetTransform(), y, times);
}

void ComponentEx::MoveLocal(Component& component, const Vector3& vec3, float times) {
  PATCHABLE(component, vec3, times);
  TransformEx::MoveLocal(component.GetTransform(), vec3, times);
}

void ComponentEx::MoveLocal(Component& component, float x, float y, float z, float times,
                            const VoidDelegate& onCompletes) {
  PATCHABLE(component, x, y, z, times, onCompletes);
  Transform& transform = component.GetTransform();
  transform.Start(BounceTo(transform, transform.LocalPosition(), {x, y, z}, times, onCompletes));
}

void ComponentEx::MoveLocalPath(Component& component, const Vector3& mid, const Vector3& end, float times) {
  PATCHABLE(component, mid, end, times);
  Transform& transform = component.GetTransform();
  transform.Start(Tween(times, Ease::Linear,
                        [&transform, points = Curve(transform.LocalPosition(), mid, end)](float share) {
                          transform.SetLocalPosition(PointAlong(points, share));
                        }));
}

void ComponentEx::DoScaleChange(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  TransformEx::DoScaleChange(component.GetTransform(), x, times);
}

void ComponentEx::RotateX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  TransformEx::RotateX(component.GetTransform(), x, times);
}

void ComponentEx::RotateY(Component& component, float y, float times) {
  PATCHABLE(component, y, times);
  TransformEx::RotateY(component.GetTransform(), y, times);
}

void ComponentEx::RotateZ(Component& component, float z, float times) {
  PATCHABLE(component, z, times);
  TransformEx::RotateZ(component.GetTransform(), z, times);
}

SceneObject* ComponentEx::GetGameObject(Component& component, const std::string& path) {
  PATCHABLE(component, path);
  Transform* child = component.GetTransform().FindChild(path);
  return child ? &child->GetSceneObject() : nullptr;
}

#define CHILD_GETTER(name, type)                                           \
  type* ComponentEx::name(Component& component, const std::string& path) { \
    PATCHABLE(component, path);                                            \
    return TransformEx::name(component.GetTransform(), path);              \
  }
#define SMALL_CHILD_GETTER CHILD_GETTER
#include "app/objects/ChildGetters.def"

}  // namespace game
