/*
 * Hides its targets on the first frame and shows them once a routine has waited for mDelayTime.
 * Disabling hides them again; afterwards the count starts anew only through ResetDelay.
 */
#include "render/effects/NcDelay.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

void NcDelay::OnFirstFrame() {
  PATCHABLE(this);
  SetTargetsActive(false);
  ResetDelay();
}

void NcDelay::OnDisabled() {
  PATCHABLE(this);
  // Stopped before the hiding, else a waiting ShowLater could show the targets again.
  mDelay.Stop();
  SetTargetsActive(false);
}

void NcDelay::ResetDelay() {
  PATCHABLE(this);
  mDelay.Start(*this, ShowLater());
}

Routine NcDelay::ShowLater() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(mDelayTime);
  DelayFunc();
}

void NcDelay::DelayFunc() {
  PATCHABLE(this);
  SetTargetsActive(true);
}

void NcDelay::SetTargetsActive(bool active) {
  PATCHABLE(this, active);
  for (const Ref<SceneObject>& target : mDelayTarget) Activate(target, active);
}

}  // namespace game
