/*
 * Holds the transform helpers that ComponentEx and GameObjectEx share, followed by the operations
 * on a transform itself. The helpers take plain references and do the calculating; the operations
 * choose the axis, the marker for "keep" or the cache to update. Timed changes go to Tweens, the
 * others take effect at once.
 */
#include "app/objects/TransformEx.h"

#include "app/objects/ChildTypesAll.h"
#include "app/scripting/ScriptTypeFactory.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"

namespace game {

// An axis given as -1 stays as it is, so SetLocalScale and SetPosition here can't set an axis to
// exactly -1. ComponentEx has a different marker and can.
static constexpr float kKeepAxis = -1;

void PutAtOrigin(Transform& transform) {
  transform.SetLocalScale(Vector3(1));
  // This is the world rotation, while scale and position are local: below a turned parent the
  // object still ends up unturned in the world. AttachTo differs, as it resets the local rotation.
  transform.SetRotation(kNoRotation);
  transform.SetLocalPosition(Vector3(0));
}

// Works on its own copy of the vector and returns it; the caller has to set it. The marker is
// compared exactly. For (4, 5, 6), a wanted (-1, 9, -1) and a keep of -1, the result is (4, 9, 6).
Vector3 WithAxes(Vector3 vector, const Vector3& wanted, float keep) {
  for (int axis = 0; axis < 3; ++axis)
    if (wanted[axis] != keep) vector[axis] = wanted[axis];
  return vector;
}

void RotateAxis(Transform& transform, int axis, float degrees, float seconds) {
  // The tween takes all three angles, so the present ones are read and one is replaced: (10, 20,
  // 30) with axis 1 and 90 degrees heads for (10, 90, 30).
  Vector3 angles = transform.LocalAngles();
  angles[axis] = degrees;
  Tweens::LocalRotate(transform, angles, seconds);
}

// Moves the transform to the pointer and returns the world place, or nothing when it hasn't moved:
// the transform is no rectangle, or the pointer gives no place on it. Callers keep their cached
// place in that case.
std::optional<Vector3> FollowPointer(Transform& transform, const PointerEvent& eventData) {
  auto* rectangle = dynamic_cast<RectTransform*>(&transform);
  std::optional<Vector3> place;
  // Uses the camera of the press, which the event carries, to turn the screen position into a
  // world one.
  if (rectangle) place = rectangle->ScreenToWorld(eventData.position, eventData.pressCamera.Get());
  if (place) transform.SetPosition(*place);
  return place;
}

void TransformEx::Init(Transform& transform) {
  PATCHABLE(transform);
  PutAtOrigin(transform);
}

void TransformEx::Show(Transform& transform) {
  PATCHABLE(transform);
  // Both steps are needed: the object may have been switched off by SetActive or shrunk to zero by
  // Hide, and this undoes either.
  transform.GetSceneObject().SetActive(true);
  transform.SetLocalScale(Vector3(1));
}

void TransformEx::Hide(Transform& transform) {
  PATCHABLE(transform);
  transform.SetLocalScale(Vector3(0));
}

// Changes the active flag only. After Hide, passing true here leaves the object at scale zero.
void TransformEx::SetActive(Transform& transform, bool show) {
  PATCHABLE(transform, show);
  transform.GetSceneObject().SetActive(show);
}

void TransformEx::SetNumName(Transform& transform, int numName) {
  PATCHABLE(transform, numName);
  transform.GetSceneObject().SetName(fmt::format("{}", numName));
}

void TransformEx::SetLocalScale(Transform& transform, float x, float y, float z) {
  PATCHABLE(transform, x, y, z);
  transform.SetLocalScale(WithAxes(transform.LocalScale(), {x, y, z}, kKeepAxis));
}

void TransformEx::SetPosition(Transform& transform, float x, float y, float z) {
  PATCHABLE(transform, x, y, z);
  // The position is local, in contrast to SetDraggedPosition, which sets a world place. From (4,
  // 5, 6), the arguments (-1, 0, -1) lead to (4, 0, 6).
  transform.SetLocalPosition(WithAxes(transform.LocalPosition(), {x, y, z}, kKeepAxis));
}

Component* TransformEx::GetOrAddComponent(Transform& transform, const std::string& t) {
  PATCHABLE(transform, t);
  return ScriptTypeFactory::AddMissingComponent(transform.GetSceneObject(), t);
}

void TransformEx::SetDraggedPosition(Transform& transform, const PointerEvent& eventData) {
  PATCHABLE(transform, eventData);
  // The cache changes only when the transform was moved; otherwise it is assigned its own value.
  CacheglobalMousePos = FollowPointer(transform, eventData).value_or(CacheglobalMousePos);
}

void TransformEx::MoveX(Transform& transform, float x, float times) {
  PATCHABLE(transform, x, times);
  Tweens::MoveAlong(transform, 0, x, times);
}
void TransformEx::MoveY(Transform& transform, float x, float times) {
  PATCHABLE(transform, x, times);
  // The x is a value for axis 1, which is y.
  Tweens::MoveAlong(transform, 1, x, times);
}
void TransformEx::MoveLocalX(Transform& transform, float x, float times) {
  PATCHABLE(transform, x, times);
  Tweens::LocalMoveAlong(transform, 0, x, times);
}
void TransformEx::MoveLocalY(Transform& transform, float y, float times) {
  PATCHABLE(transform, y, times);
  Tweens::LocalMoveAlong(transform, 1, y, times);
}

void TransformEx::MoveLocal(Transform& transform, const Vector3& vec3, float times) {
  PATCHABLE(transform, vec3, times);
  Tweens::LocalMove(transform, vec3, times);
}

void TransformEx::DoScaleChange(Transform& transform, float x, float times) {
  PATCHABLE(transform, x, times);
  // Spreads x over all three axes, so uneven proportions are lost: (1, 2, 1) with 3 ends at (3, 3,
  // 3).
  Tweens::Scale(transform, Vector3(x), times);
}

void TransformEx::RotateX(Transform& transform, float x, float times) {
  PATCHABLE(transform, x, times);
  // RotateAxis reads the other two angles when the call is made, so they are the ones this turn
  // heads for.
  RotateAxis(transform, 0, x, times);
}
void TransformEx::RotateY(Transform& transform, float y, float times) {
  PATCHABLE(transform, y, times);
  RotateAxis(transform, 1, y, times);
}
void TransformEx::RotateZ(Transform& transform, float z, float times) {
  PATCHABLE(transform, z, times);
  RotateAxis(transform, 2, z, times);
}

// Null when the path finds no child or the child lacks the component. The list is shared with
// ComponentEx and GameObjectEx, so a changed entry affects all three classes.
#define CHILD_GETTER(name, type)                                           \
  type* TransformEx::name(Transform& transform, const std::string& path) { \
    PATCHABLE(transform, path);                                            \
    return OnChild<type>(transform, path);                                 \
  }
// Must be defined before the list is included, so that its entries under this name become getters
// as well.
#define SMALL_CHILD_GETTER CHILD_GETTER
#include "app/objects/ChildGetters.def"

}  // namespace game
