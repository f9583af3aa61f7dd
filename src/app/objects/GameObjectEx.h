#pragma once

#include "app/objects/ChildTypes.h"
#include "engine/core/Markers.h"

namespace engine {
class Component;
class SceneObject;
}  // namespace engine

namespace game {

// Short forms that panels and scripts use on a scene object. Scripts call them as its own operations.
class EXTENSIONS GameObjectEx {
 public:
  static void Init(SceneObject& go);
  static void Show(SceneObject& go);
  static void Hide(SceneObject& go);
  static void Destroy(SceneObject& go);  // at the frame's end, when nothing runs inside it
  static void SetPosition(SceneObject& go, int16_t x, int16_t y, int16_t z);  // the local one
  static Component* GetOrAddComponent(SceneObject& go, const std::string& t);

#define CHILD_GETTER(name, type) static type* name(SceneObject& go, const std::string& path);
#include "app/objects/ChildGetters.def"
};

}  // namespace game
