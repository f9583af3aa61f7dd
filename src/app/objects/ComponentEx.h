#pragma once

#include "app/events/Callbacks.h"
#include "app/objects/ChildTypes.h"
#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace game {

// Short forms that panels and scripts use on any component, for the object that it stands on. Scripts call
// them as the component's own operations.
class EXTENSIONS ComponentEx {
 public:
  static inline Vector3 CacheglobalMousePos{0};

  static void Init(Component& component);
  static void Show(Component& component);
  static void Hide(Component& component);
  static void ActiveShow(Component& component, bool show);
  static void SetActive(Component& component, bool Show);
  static void SetNumName(Component& component, int numName);
  // The largest finite float keeps an axis as it is.
  static void SetLocalScale(Component& component, float x, float y, float z);
  static void SetPosition(Component& component, float x, float y, float z);  // the local one
  static void SetDraggedPosition(Component& component, const PointerEvent& eventData);

  static void MoveX(Component& component, float x, float times);
  static void MoveY(Component& component, float x, float times);
  static void MoveLocalX(Component& component, float x, float times);
  static void MoveLocalY(Component& component, float y, float times);
  static void MoveLocal(Component& component, const Vector3& vec3, float times);
  // Bounces at the end; then calls back.
  static void MoveLocal(Component& component, float x, float y, float z, float times,
                        const VoidDelegate& onCompletes);
  // Along a smooth curve through the middle point, at an even pace.
  static void MoveLocalPath(Component& component, const Vector3& mid, const Vector3& end, float times);
  static void DoScaleChange(Component& component, float x, float times);
  static void RotateX(Component& component, float x, float times);
  static void RotateY(Component& component, float y, float times);
  static void RotateZ(Component& component, float z, float times);

  static SceneObject* GetGameObject(Component& component, const std::string& path);
#define CHILD_GETTER(name, type) static type* name(Component& component, const std::string& path);
#define SMALL_CHILD_GETTER CHILD_GETTER
#include "app/objects/ChildGetters.def"
};

}  // namespace game
