/*
 * Compares where a drag ends with the height at which it began, and sends the element off the
 * screen if it went up far enough. OnEndDrag relies on the mStartY that OnBeginDrag stores.
 */
#include "features/store/draws/SmokeDrag.h"

#include "engine/ui/RectTransform.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "units/shared/Surroundings.h"

namespace game {

void SmokeDrag::OnBeginDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  mStartY = eventData.position.y;
}

void SmokeDrag::OnEndDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  constexpr Vector2 kOffScreen{220, 1200};
  constexpr float kSeconds = 0.2f;
  // With the default of 30, a swipe from 400 to 430 changes nothing, while one to 431 counts. A
  // downward swipe gives a negative difference and stays below the limit.
  if (eventData.phase == TouchPhase::Canceled || eventData.position.y - mStartY <= float(mSliderHight))
    return;
  Ref<RectTransform> rect = RectTransform::Of(&GetTransform());
  // Raised before the check for a rect, so listeners hear of the swipe even if nothing can slide.
  RaiseEvent("SmokeDragEvent", true);
  if (!rect) return;
  Callback stop(rect.Get(), [rect] { TweenManager::Instance->DoKill(*rect); });
  TweenManager::Instance->DOAnchorPos(*rect, kOffScreen.x, kOffScreen.y, kSeconds, stop, Ease::Linear);
}

void SmokeDrag::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
}

void SmokeDrag::OnCreated() {
  PATCHABLE(this);
}

void SmokeDrag::OnEnabled() {
  PATCHABLE(this);
}

void SmokeDrag::OnFrame() {
  PATCHABLE(this);
}

void SmokeDrag::OnDisabled() {
  PATCHABLE(this);
}

}  // namespace game
