#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

// A child of a label, given by any of its components. One that the template lacks takes everything silently.
class HIDDEN LabelPart {
 public:
  LabelPart(const Ref<SceneObject>& object) : mObject(object.Get()) {}
  template <class T>
  LabelPart(const Ref<T>& component) : mObject(component ? &component->GetSceneObject() : nullptr) {}

  bool IsShown() const { return mObject && mObject->IsSelfActive(); }
  bool IsShownWithParents() const { return mObject && mObject->IsActive(); }
  void Show(bool shown) const {
    if (mObject && mObject->IsSelfActive() != shown) mObject->SetActive(shown);
  }
  void ShowByScale(bool shown) const;  // it keeps its room in a layout

  RectTransform& Rectangle() const;
  void MoveToFront() const;
  void AttachTo(Transform* parent) const;  // as its last child, at its origin

 private:
  SceneObject* mObject;
};

}  // namespace game
