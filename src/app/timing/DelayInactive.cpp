/*
 * Fixes an end time when the object is switched on and tests it every frame, so a later change of
 * delayTime counts only from the next time.
 */
#include "app/timing/DelayInactive.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

void DelayInactive::OnEnabled() {
  PATCHABLE(this);
  mStartTime = Time::SinceStart();
  mEndTime = mStartTime + delayTime;
}

void DelayInactive::OnFrame() {
  PATCHABLE(this);
  if (Time::SinceStart() >= mEndTime) GetSceneObject().SetActive(false);
}

}  // namespace game
