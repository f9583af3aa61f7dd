/*
 * Hides the object as soon as it is switched on and lets a routine, which goes on while the object
 * is hidden, show it after delayTime.
 */
#include "app/timing/Delay.h"

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

void Delay::OnEnabled() {
  PATCHABLE(this);
  // Switching the object on in DelayFunc leads here again; without this test it would be hidden
  // anew each time.
  if (mShowing) return;
  GetSceneObject().SetActive(false);
  StopRoutines();
  Routines::Start(*this, ShowLater(), Routines::Lasts::WhileHidden);
}

Routine Delay::ShowLater() {
  PATCHABLE_ROUTINE(this);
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
