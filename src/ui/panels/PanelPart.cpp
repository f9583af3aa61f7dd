#include "ui/panels/PanelPart.h"

#include <climits>

#include "app/tools/GameTools.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace game {

PanelPart::PanelPart(const Component* component)
    : mObject(component ? &component->GetSceneObject() : nullptr) {}

void PanelPart::ShowSafely(bool shown) const {
  GameTools::SafeActive(mObject, shown);
}

void PanelPart::Scale(float scale) const {
  if (mObject) mObject->GetTransform().SetLocalScale(Vector3(scale));
}

RectTransform& PanelPart::Rectangle() const {
  return Ref(mObject)->GetOrAdd<RectTransform>();
}

void PanelPart::MoveToFront() const {
  if (mObject) mObject->GetTransform().SetSiblingIndex(INT_MAX);
}

void PanelPart::AttachTo(Transform* parent) const {
  if (!mObject) return;
  Transform& transform = mObject->GetTransform();
  if (transform.Parent() != parent) transform.SetParent(parent, false);
  GameTools::ResetTransform(&transform);
  MoveToFront();
}

}  // namespace game
