/*
 * Copies a loaded template under a parent and resets the copy's transform.
 */
#include "features/events/games/PlacedCopy.h"

#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace game {

SceneObject* PlaceCopy(const Own<Object>& loaded, Transform& parent) {
  auto* original = dynamic_cast<SceneObject*>(loaded.Get());
  // The cast gives null both for an empty handle and for an object of another kind.
  if (!original) return nullptr;
  SceneObject& copy = SceneObject::Copy(*original, &parent);
  GameTools::ResetTransform(&copy.GetTransform());
  return &copy;
}

}  // namespace game
