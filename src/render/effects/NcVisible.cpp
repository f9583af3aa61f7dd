/*
 * Counts the time since it was enabled and switches its own object off at mDelayTime / mScale: a
 * delay of 3 at scale 2 ends after 1.5 seconds. ResetInvoke changes the delay but keeps the count.
 */
#include "render/effects/NcVisible.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

void NcVisible::OnEnabled() {
  PATCHABLE(this);
  mIndex = 0;
}

void NcVisible::OnFrame() {
  PATCHABLE(this);
  mIndex += float(Time::Delta());
  // The negated test also waits when the limit is no number, as with 0 / 0.
  if (!(mIndex >= mDelayTime / mScale)) return;
  mIndex = 0;
  DelayFunc();
}

void NcVisible::ResetInvoke(float delay) {
  PATCHABLE(this, delay);
  mDelayTime = delay;
}

void NcVisible::DelayFunc() {
  PATCHABLE(this);
  GetSceneObject().SetActive(false);
}

}  // namespace game
