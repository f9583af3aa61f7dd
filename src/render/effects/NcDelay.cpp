#include "render/effects/NcDelay.h"

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"

namespace game {

void NcDelay::OnFirstFrame() {
  SetTargetsActive(false);
  ResetDelay();
}

void NcDelay::OnDisabled() {
  SetTargetsActive(false);
}

void NcDelay::ResetDelay() {
  PATCHABLE(this);
  Start(ShowLater());
}

Routine NcDelay::ShowLater() {
  co_await Seconds(mDelayTime);
  DelayFunc();
}

void NcDelay::DelayFunc() {
  PATCHABLE(this);
  SetTargetsActive(true);
}

void NcDelay::SetTargetsActive(bool active) {
  for (const Ref<SceneObject>& target : mDelayTarget)
    if (target) target->SetActive(active);
}

}  // namespace game
