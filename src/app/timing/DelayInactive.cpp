#include "app/timing/DelayInactive.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

void DelayInactive::OnEnabled() {
  mStartTime = Time::SinceStart();
  mEndTime = mStartTime + delayTime;
}

void DelayInactive::OnFrame() {
  if (Time::SinceStart() >= mEndTime) GetSceneObject().SetActive(false);
}

}  // namespace game
