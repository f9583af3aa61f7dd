/*
 * Shows, orders and attaches one child of a label; Rectangle is the one method here that needs the
 * child to exist.
 */
#include "ui/hud/parts/LabelPart.h"

#include <climits>

#include "app/tools/GameTools.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"

namespace game {

void LabelPart::ShowByScale(bool shown) const {
  GameTools::SafeActive(mObject, shown);
}

RectTransform& LabelPart::Rectangle() const {
  return *Ref(RectTransform::Of(&Ref(mObject)->GetTransform()));
}

void LabelPart::MoveToFront() const {
  if (mObject) mObject->GetTransform().SetSiblingIndex(INT_MAX);
}

void LabelPart::AttachTo(Transform* parent) const {
  if (!mObject) return;
  Transform& transform = mObject->GetTransform();
  if (transform.Parent() != parent) transform.SetParent(parent, false);
  // The reset follows the change of parent, because the child's origin is that of its new parent.
  GameTools::ResetTransform(&transform);
  MoveToFront();
}

}  // namespace game
