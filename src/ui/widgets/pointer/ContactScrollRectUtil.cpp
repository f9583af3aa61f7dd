/*
 * Forwards drags to an outer scroll view and enables one of the two views by the direction of the
 * movement. The choice is made when a drag begins, renewed with each movement and undone at the
 * end, when both are enabled. Without an outer view the drag handlers leave the inner one alone.
 */
#include "ui/widgets/pointer/ContactScrollRectUtil.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/ScrollRect.h"

namespace game {

void ContactScrollRectUtil::OnCreated() {
  PATCHABLE(this);
  thisScrollRect = GetSceneObject().Get<ScrollRect>();
  // Starts at the parent, so that the view beside it isn't taken for the outer one.
  if (Transform* parent = GetTransform().Parent(); parent && !anotherScrollRect)
    anotherScrollRect = parent->GetSceneObject().GetInParents<ScrollRect>();
}

void ContactScrollRectUtil::OnInitializePotentialDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (anotherScrollRect) anotherScrollRect->OnInitializePotentialDrag(eventData);  // which may be gliding
}

void ContactScrollRectUtil::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!anotherScrollRect) return;
  Choose(eventData.Way());  // before either moves: a flick may be over with the next frame
  anotherScrollRect->OnBeginDrag(eventData);
}

void ContactScrollRectUtil::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  if (!anotherScrollRect) return;
  // Goes out under the previous choice; the new one counts from the next event.
  anotherScrollRect->OnDrag(eventData);
  Choose(eventData.delta);
}

void ContactScrollRectUtil::Choose(const Vector2& way) {
  // A tie counts as vertical. With thisIsUpAndDown, a way of (3, -4) enables the inner view and
  // (5, 2) the outer one.
  bool upOrDown = std::abs(way.y) >= std::abs(way.x);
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
