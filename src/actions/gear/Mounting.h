#pragma once

#include "engine/core/Value.h"
#include "resources/LoadComplete.h"

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// Puts pooled instances on the bones of a model.
class HIDDEN Mounting {
 public:
  // `instance` becomes a parked one of the path, on the bone. When there is none the asset is loaded, at
  // once, and `loaded` gets it with the bone, to set `instance` by Copy.
  static void Fetch(Ref<SceneObject>& instance, const std::string& path, Transform* bone,
                    const LoadComplete& loaded, const Vector3& angles = Vector3(0));
  // Null when the asset is no template of objects.
  static SceneObject* Copy(const Own<Object>& asset, Transform* bone, const Vector3& angles = Vector3(0));
  static Transform* BoneOf(const Value& loadData);
};

}  // namespace game
