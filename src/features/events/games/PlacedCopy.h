#pragma once

namespace engine {
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

// A copy of a template that has been loaded, right at a parent; null when there is no template.
SceneObject* PlaceCopy(const Own<Object>& loaded, Transform& parent);

}  // namespace game
