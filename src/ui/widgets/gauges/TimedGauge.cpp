/*
 * Counts game time up to a total and has the subclass draw each step through Show, then runs the
 * callback once the total is reached.
 */
#include "ui/widgets/gauges/TimedGauge.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

bool TimedGauge::InCD() const {
  PATCHABLE(this);
  return mInCD;
}
void TimedGauge::OnCreated() {
  PATCHABLE(this);
  mImage = GetSceneObject().Get<Image>();
}

void TimedGauge::Begin(float used, float total, const Callback& callback, bool running) {
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  mInCD = running;
  mTime = used;
  mTotalTime = total;
  Show(total != 0 ? (total - used) / total : 0);
  if (callback) mCallBack = callback;
}

void TimedGauge::OnFrame() {
  PATCHABLE(this);
  if (!mInCD) return;
  mTime += float(Time::Delta());
  mInCD = mTime < mTotalTime;
  // At the end this is simply 1, so a total of 0 is never divided by.
  float passed = mInCD ? mTime / mTotalTime : 1;
  Show(Grows() ? passed : 1 - passed);
  if (mInCD) return;
  mTime = 0;
  // Comes last, so the callback can start the next run with Begin.
  mCallBack();
}

}  // namespace game
