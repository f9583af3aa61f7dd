/*
 * Sets a new deadline at each enabling and compares it with unscaled time, which a changed time
 * scale doesn't affect.
 */
#include "ui/widgets/effects/CDEffectTimer.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace game {

void CDEffectTimer::OnEnabled() {
  PATCHABLE(this);
  mEndTime = Time::Unscaled() + 2;
}

void CDEffectTimer::OnFrame() {
  PATCHABLE(this);
  if (Time::Unscaled() > mEndTime) GetSceneObject().SetActive(false);
}

}  // namespace game
