#pragma once

#include "app/objects/ChildTypes.h"
#include "engine/core/Markers.h"
#include "engine/scene/Transform.h"

namespace game {

// Steps that the short forms of components, transforms and scene objects share. A script that replaces one
// form leaves the others as they are.
HIDDEN void PutAtOrigin(Transform& transform);
// `vector` with the axes of `wanted`, but for those that are `keep`.
HIDDEN Vector3 WithAxes(Vector3 vector, const Vector3& wanted, float keep);
HIDDEN void RotateAxis(Transform& transform, int axis, float degrees, float seconds);
// Nothing when the pointer isn't over the transform's plane.
HIDDEN std::optional<Vector3> FollowPointer(Transform& transform, const PointerEvent& eventData);

// Short forms that panels and scripts use on a transform. Scripts call them as its own operations.
class EXTENSIONS TransformEx {
 public:
  static inline Vector3 CacheglobalMousePos{0};

  static void Init(Transform& transform);
  static void Show(Transform& transform);
  static void Hide(Transform& transform);  // by scale: the object stays active
  static void SetActive(Transform& transform, bool show);
  static void SetNumName(Transform& transform, int numName);
  // -1 keeps an axis as it is.
  static void SetLocalScale(Transform& transform, float x, float y, float z);
  static void SetPosition(Transform& transform, float x, float y, float z);  // the local one
  static Component* GetOrAddComponent(Transform& transform, const std::string& t);
  static void SetDraggedPosition(Transform& transform, const PointerEvent& eventData);

  static void MoveX(Transform& transform, float x, float times);
  static void MoveY(Transform& transform, float x, float times);
  static void MoveLocalX(Transform& transform, float x, float times);
  static void MoveLocalY(Transform& transform, float y, float times);
  static void MoveLocal(Transform& transform, const Vector3& vec3, float times);
  static void DoScaleChange(Transform& transform, float x, float times);
  // The other two axes keep their local angles.
  static void RotateX(Transform& transform, float x, float times);
  static void RotateY(Transform& transform, float y, float times);
  static void RotateZ(Transform& transform, float z, float times);

#define CHILD_GETTER(name, type) static type* name(Transform& transform, const std::string& path);
#define SMALL_CHILD_GETTER CHILD_GETTER
#include "app/objects/ChildGetters.def"
};

}  // namespace game
