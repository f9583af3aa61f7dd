#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {
class Component;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

// An object of the scene, given as whoever calls has it: itself or any component of it, or a reference to
// either.
class HIDDEN ScenePart {
 public:
  ScenePart(const SceneObject* object) : mObject(const_cast<SceneObject*>(object)) {}
  ScenePart(const SceneObject& object) : ScenePart(&object) {}
  ScenePart(const Component* component);
  ScenePart(const Component& component) : ScenePart(&component) {}
  template <class T>
  ScenePart(const Ref<T>& part) : ScenePart(part.Get()) {}

  SceneObject* Object() const { return mObject; }

 private:
  SceneObject* mObject;
};

// These do nothing for a part that is absent.
HIDDEN void Activate(const ScenePart& part, bool active);
HIDDEN bool IsActivated(const ScenePart& part);              // itself, whatever its parents are
HIDDEN void ShowSafely(const ScenePart& part, bool shown);   // an active one keeps running, at scale zero
HIDDEN void ShowByScale(const ScenePart& part, bool shown);  // at scale one or zero, active or not
HIDDEN void SetScale(const ScenePart& part, float scale);
HIDDEN void MoveToFront(const ScenePart& part);
HIDDEN void AttachTo(const ScenePart& part, Transform* parent);  // as its last child, at its origin

// Copies of a template, as a loaded asset is one; null when it is none, as after a load that failed.
HIDDEN SceneObject* CopyTemplate(const Object* original, Transform* parent = nullptr);
HIDDEN SceneObject* CopyUnder(const Object* original,
                              Transform& parent);  // at its origin, unturned, unscaled

HIDDEN RectTransform& RectOf(const ScenePart& part);
HIDDEN RectTransform& ParentOf(const ScenePart& part);
HIDDEN void SetWidth(const ScenePart& part, float width);
HIDDEN void SetHeight(const ScenePart& part, float height);

}  // namespace game
