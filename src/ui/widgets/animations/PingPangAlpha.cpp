/*
 * Moves the group's alpha by a share of the duration each frame. On reaching a limit it turns
 * round, and the time of turning starts the pause before the next fade.
 */
#include "ui/widgets/animations/PingPangAlpha.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/CanvasGroup.h"

namespace game {

void PingPangAlpha::OnFirstFrame() {
  PATCHABLE(this);
  mGroup = GetSceneObject().Get<CanvasGroup>();
  mStartTime = Time::SinceStart();
}

void PingPangAlpha::OnFrame() {
  PATCHABLE(this);
  double now = Time::SinceStart();
  if (!mGroup || !defaultRun || now - mStartTime < delay) return;
  if (is_inc ? now - mInc_InterValTime < inc_interval : now - mDec_InterValTime < dec_interval) return;
  const auto seconds = float(Time::UnscaledDelta());
  mGroup->SetAlpha(mGroup->Alpha() + (is_inc ? seconds / inc_duration : -seconds / dec_duration));
  if (is_inc ? mGroup->Alpha() < 1 : mGroup->Alpha() > 0) return;
  // `is_inc` already names the coming direction here, so the time goes to the pause that is about
  // to begin.
  is_inc = !is_inc;
  (is_inc ? mInc_InterValTime : mDec_InterValTime) = now;
}

}  // namespace game
