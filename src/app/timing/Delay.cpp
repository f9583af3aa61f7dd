#include "app/timing/Delay.h"

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

void Delay::OnEnabled() {
  if (mShowing) return;
  GetSceneObject().SetActive(false);
  StopRoutines();
  Start(ShowLater());
}

Routine Delay::ShowLater() {
  co_await Seconds(delayTime);
  DelayFunc();
}

void Delay::DelayFunc() {
  PATCHABLE(this);
  mShowing = true;
  GetSceneObject().SetActive(true);
  mShowing = false;
}

}  // namespace game
