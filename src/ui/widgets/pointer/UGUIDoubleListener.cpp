/*
 * Counts taps as fingers lift and reports them from OnFrame after a quiet interval, so even a
 * single click arrives late by that interval.
 */
#include "ui/widgets/pointer/UGUIDoubleListener.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/events/EventSystem.h"

namespace game {

UGUIDoubleListener& UGUIDoubleListener::Get(SceneObject& go) {
  PATCHABLE(go);
  return go.GetOrAdd<UGUIDoubleListener>();
}
void UGUIDoubleListener::OnPointerDown(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  mDownPos = eventData.position;
}

void UGUIDoubleListener::OnPointerUp(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  const float moved = glm::distance(eventData.position, mDownPos) / eventData.pixelsPerUnit;
  if (!eventData.taps || eventData.phase == TouchPhase::Canceled || moved >= EventSystem::kDragThreshold)
    return;
  // Each tap restarts the wait: with 0.4 seconds, taps at 1.0 and 1.3 are reported together just
  // after 1.7.
  mDownTime = Time::Game();
  ++mDownCount;
}

void UGUIDoubleListener::OnFrame() {
  PATCHABLE(this);
  // Reporting resets the count; three taps also make one double click.
  if (mDownTime == 0 || mDownCount == 0 || Time::Game() - mDownTime <= mInterval) return;
  (std::exchange(mDownCount, 0) >= 2 ? onDoubleClick : onClick)(&GetSceneObject());
}

}  // namespace game
