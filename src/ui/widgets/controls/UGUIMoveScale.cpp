/*
 * Pans and zooms its object by the fingers held on it. The pointer handlers only keep the list of
 * fingers; OnFrame reads the current movement and position from those events and changes the
 * transform.
 */
#include "ui/widgets/controls/UGUIMoveScale.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UGUIMoveScale::OnCreated() {
  PATCHABLE(this);
  rect = &GetSceneObject().GetOrAdd<RectTransform>();
}

void UGUIMoveScale::OnDisabled() {
  PATCHABLE(this);
  // Otherwise a finger held at this moment would still count once the component is enabled again.
  mFingers.clear();
  isTwoTouch = false;
}

void UGUIMoveScale::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  mFingers.push_back(&eventData);
}

void UGUIMoveScale::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  std::erase(mFingers, Ref(&eventData));
  isTwoTouch = false;  // others may zoom on, from their own distance
  firstTouch = secondTouch = Vector2(0);
}

void UGUIMoveScale::OnFrame() {
  PATCHABLE(this);
  constexpr float kWayPerPixel = 0.001f, kPixelsPerScale = 100, kLeastScale = 1, kMostScale = 3;
  if (mFingers.empty()) return;
  // A movement of 10 pixels shifts the object by 0.01, along its own rotated axes. The first
  // finger goes on panning while two zoom.
  rect->SetPosition(rect->Position() + rect->Rotation() * Vector3(mFingers[0]->delta * kWayPerPixel, 0));
  if (mFingers.size() < 2) return;

  firstTouch = mFingers[0]->position;
  secondTouch = mFingers[1]->position;
  twoTouchDistance = glm::distance(firstTouch, secondTouch);
  // The first frame with two fingers starts from their present distance, so the scale doesn't
  // jump.
  if (!std::exchange(isTwoTouch, true)) lastDistance = twoTouchDistance;
  // Moving the fingers from 200 to 250 pixels apart adds 0.5 to the scale, which is then kept from
  // 1 to 3.
  Vector2 scale = Vector2(rect->LocalScale()) + (twoTouchDistance - lastDistance) / kPixelsPerScale;
  rect->SetLocalScale({glm::clamp(scale, kLeastScale, kMostScale), 1});
  lastDistance = twoTouchDistance;
}

}  // namespace game
