#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {
class Component;
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

// A widget, given as whoever calls has it: an object or any component of it, or a reference to either.
class HIDDEN PanelPart {
 public:
  PanelPart(const SceneObject* object) : mObject(const_cast<SceneObject*>(object)) {}
  PanelPart(const SceneObject& object) : PanelPart(&object) {}
  PanelPart(const Component* component);
  PanelPart(const Component& component) : PanelPart(&component) {}
  template <class T>
  PanelPart(const Ref<T>& widget) : PanelPart(widget.Get()) {}

  SceneObject* Object() const { return mObject; }

 private:
  SceneObject* mObject;
};

// These do nothing for a widget that is absent.
HIDDEN void Activate(const PanelPart& widget, bool active);
HIDDEN bool IsActivated(const PanelPart& widget);              // itself, whatever its parents are
HIDDEN void ShowSafely(const PanelPart& widget, bool shown);   // an active one keeps running, at scale zero
HIDDEN void ShowByScale(const PanelPart& widget, bool shown);  // at scale one or zero, active or not
HIDDEN void SetScale(const PanelPart& widget, float scale);
HIDDEN void MoveToFront(const PanelPart& widget);
HIDDEN void AttachTo(const PanelPart& widget, Transform* parent);  // as its last child, at its origin

HIDDEN RectTransform& RectOf(const PanelPart& widget);
HIDDEN RectTransform& ParentOf(const PanelPart& widget);
HIDDEN void SetWidth(const PanelPart& widget, float width);
HIDDEN void SetHeight(const PanelPart& widget, float height);

}  // namespace game
