/*
 * Keeps scrolled content within a radius of half the view's width, which is measured once on the
 * first frame.
 */
#include "input/joystick/ScrollCircle.h"

#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/events/PointerEvent.h"

namespace game {

void ScrollCircle::OnFirstFrame() {
  PATCHABLE(this);
  ScrollRect::OnFirstFrame();
  mRadius = Ref(RectTransform::Of(&GetTransform()))->Size().x / 2;
}

void ScrollCircle::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  ScrollRect::OnDrag(eventData);
  const Vector2 place = content->AnchoredPosition();
  // With a radius of 100, content at (120, 160) is 200 away and comes back to (60, 80).
  if (const float length = glm::length(place); length > mRadius)
    SetContentPosition(place * (mRadius / length));
}

}  // namespace game
