/*
 * Carries out calls on a component by acting on its scene object or its transform. Show and Hide
 * pass to GameObjectEx, placing and turning use helpers shared with TransformEx, and timed changes
 * are handed to Tweens. The child getters at the end are generated from a list that the header
 * reads too.
 */
#include "app/objects/ComponentEx.h"

#include "app/objects/ChildTypesAll.h"
#include "app/objects/GameObjectEx.h"
#include "app/objects/TransformEx.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"

namespace game {

// Marks an axis to leave alone. TransformEx uses -1 for the same purpose, so arguments can't be
// carried over from one class to the other: here -1 is an ordinary value.
static constexpr float kKeep = std::numeric_limits<float>::max();

void ComponentEx::Init(Component& component) {
  PATCHABLE(component);
  PutAtOrigin(component.GetTransform());
}
void ComponentEx::Show(Component& component) {
  PATCHABLE(component);
  GameObjectEx::Show(component.GetSceneObject());
}
// The object stays active at scale zero, so IsActivated gives the same answer for it as before.
void ComponentEx::Hide(Component& component) {
  PATCHABLE(component);
  GameObjectEx::Hide(component.GetSceneObject());
}

// Not interchangeable with SetActive: hiding here changes only the scale, while showing both
// activates the object and sets its scale to one.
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
  // Leaves the scale alone. An object that Hide has shrunk therefore stays at scale zero after
  // SetActive(true); it takes Show to bring it back.
  component.GetSceneObject().SetActive(Show);
}

void ComponentEx::SetNumName(Component& component, int numName) {
  PATCHABLE(component, numName);
  component.GetSceneObject().SetName(fmt::format("{}", numName));
}

void ComponentEx::SetLocalScale(Component& component, float x, float y, float z) {
  PATCHABLE(component, x, y, z);
  Transform& transform = component.GetTransform();
  // With a scale of (2, 2, 2), a call that gives 3 for y and the marker for x and z results in (2,
  // 3, 2).
  transform.SetLocalScale(WithAxes(transform.LocalScale(), {x, y, z}, kKeep));
}

void ComponentEx::SetPosition(Component& component, float x, float y, float z) {
  PATCHABLE(component, x, y, z);
  Transform& transform = component.GetTransform();
  transform.SetLocalPosition(WithAxes(transform.LocalPosition(), {x, y, z}, kKeep));
}

void ComponentEx::SetDraggedPosition(Component& component, const PointerEvent& eventData) {
  PATCHABLE(component, eventData);
  // When the pointer yields no place, the transform isn't moved and the cache keeps the last place
  // that was found.
  CacheglobalMousePos = FollowPointer(component.GetTransform(), eventData).value_or(CacheglobalMousePos);
}

void ComponentEx::MoveX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  Tweens::MoveAlong(component.GetTransform(), 0, x, times);
}

void ComponentEx::MoveY(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  // Axis 1 is y, although the parameter is called x.
  Tweens::MoveAlong(component.GetTransform(), 1, x, times);
}

void ComponentEx::MoveLocalX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  Tweens::LocalMoveAlong(component.GetTransform(), 0, x, times);
}

void ComponentEx::MoveLocalY(Component& component, float y, float times) {
  PATCHABLE(component, y, times);
  Tweens::LocalMoveAlong(component.GetTransform(), 1, y, times);
}

void ComponentEx::MoveLocal(Component& component, const Vector3& vec3, float times) {
  PATCHABLE(component, vec3, times);
  Tweens::LocalMove(component.GetTransform(), vec3, times);
}

void ComponentEx::MoveLocal(Component& component, float x, float y, float z, float times,
                            const VoidDelegate& onCompletes) {
  PATCHABLE(component, x, y, z, times, onCompletes);
  // The callback hangs on the tween, so this returns before it is called. The overload above has
  // neither callback nor bounce.
  Tweens::LocalMove(component.GetTransform(), {x, y, z}, times)
      .SetEase(Ease::OutBounce)
      .OnComplete(onCompletes);
}

void ComponentEx::MoveLocalPath(Component& component, const Vector3& mid, const Vector3& end, float times) {
  PATCHABLE(component, mid, end, times);
  // Both points are local, like the values of SetPosition. The starting place isn't listed, as the
  // path sets out from where the transform is.
  Tweens::Path(component.GetTransform(), {mid, end}, times, {.local = true}).SetEase(Ease::Linear);
}

void ComponentEx::DoScaleChange(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  // One factor serves all three axes: 0.5 leads to (0.5, 0.5, 0.5).
  Tweens::Scale(component.GetTransform(), Vector3(x), times);
}

void ComponentEx::RotateX(Component& component, float x, float times) {
  PATCHABLE(component, x, times);
  // The angle is the one to end at, not one to add: from 30 degrees, an x of 90 turns by 60.
  RotateAxis(component.GetTransform(), 0, x, times);
}

void ComponentEx::RotateY(Component& component, float y, float times) {
  PATCHABLE(component, y, times);
  RotateAxis(component.GetTransform(), 1, y, times);
}

void ComponentEx::RotateZ(Component& component, float z, float times) {
  PATCHABLE(component, z, times);
  RotateAxis(component.GetTransform(), 2, z, times);
}

SceneObject* ComponentEx::GetGameObject(Component& component, const std::string& path) {
  PATCHABLE(component, path);
  Transform* child = component.GetTransform().FindChild(path);
  // A path that leads to no child gives null, so callers must test the result before they use it.
  return child ? &child->GetSceneObject() : nullptr;
}

// Defines one getter for each entry of the list. The result is null both when the child is missing
// and when it lacks the component. A new type in the list needs its definition in ChildTypesAll.h,
// since OnChild looks it up by type.
#define CHILD_GETTER(name, type)                                           \
  type* ComponentEx::name(Component& component, const std::string& path) { \
    PATCHABLE(component, path);                                            \
    return OnChild<type>(component.GetTransform(), path);                  \
  }
// Entries under this name become ordinary getters too. The header has the same define, and the two
// must agree, or declarations and definitions would differ.
#define SMALL_CHILD_GETTER CHILD_GETTER
#include "app/objects/ChildGetters.def"

}  // namespace game
