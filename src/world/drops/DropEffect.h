#pragma once

#include "engine/scene/SceneObject.h"

namespace game {

// Puts a copy of an effect's template at the middle of a drop.
inline SceneObject& AttachDropEffect(const SceneObject& effect, Transform& drop) {
  SceneObject& copy = SceneObject::Copy(effect, &drop);
  copy.GetTransform().SetLocalScale(Vector3(1));
  copy.GetTransform().SetLocalPosition(Vector3(0));
  return copy;
}

}  // namespace game
