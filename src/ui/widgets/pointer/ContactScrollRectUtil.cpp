#include "ui/widgets/pointer/ContactScrollRectUtil.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

void ContactScrollRectUtil::OnCreated() {
  PATCHABLE(this);
  thisScrollRect = GetSceneObject().Get<ScrollRect>();
  if (Transform* parent = GetTransform().Parent(); parent && !anotherScrollRect)
    anotherScrollRect = parent->GetSceneObject().GetInParents<ScrollRect>();
}

void ContactScrollRectUtil::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (anotherScrollRect) anotherScrollRect->OnBeginDrag(eventData);
}

void ContactScrollRectUtil::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!anotherScrollRect) return;
  anotherScrollRect->OnDrag(eventData);
  bool upOrDown = std::abs(eventData.delta.y) >= std::abs(eventData.delta.x);
  thisScrollRect->SetEnabled(upOrDown == thisIsUpAndDown);
  anotherScrollRect->SetEnabled(upOrDown != thisIsUpAndDown);
}

void ContactScrollRectUtil::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!anotherScrollRect) return;
  anotherScrollRect->OnEndDrag(eventData);
  thisScrollRect->SetEnabled(true);
  anotherScrollRect->SetEnabled(true);
}

}  // namespace game
