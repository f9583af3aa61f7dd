#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {
class Component;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

// A widget, given as whoever calls has it: an object or any component of it, or a reference to either. One
// that is absent takes everything silently, but has no rectangle.
class HIDDEN PanelPart {
 public:
  PanelPart(const SceneObject* object) : mObject(const_cast<SceneObject*>(object)) {}
  PanelPart(const SceneObject& object) : PanelPart(&object) {}
  PanelPart(const Component* component);
  PanelPart(const Component& component) : PanelPart(&component) {}
  template <class T>
  PanelPart(const Ref<T>& widget) : PanelPart(widget.Get()) {}

  SceneObject* Object() const { return mObject; }
  bool IsShown() const { return mObject && mObject->IsSelfActive(); }
  bool IsShownWithParents() const { return mObject && mObject->IsActive(); }
  void Show(bool shown) const {
    if (mObject && mObject->IsSelfActive() != shown) mObject->SetActive(shown);
  }
  void ShowSafely(bool shown) const;  // an active one keeps running, and its room in a layout
  void Scale(float scale) const;

  RectTransform& Rectangle() const;
  void MoveToFront() const;
  void AttachTo(Transform* parent) const;  // as its last child, at its origin

 private:
  SceneObject* mObject;
};

}  // namespace game
