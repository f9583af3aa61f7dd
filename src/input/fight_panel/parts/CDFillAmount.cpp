/*
 * Counts a remaining time down and fills an image with the share that has passed. Init has to
 * supply the image and callback before Play starts the count; with 10 seconds in all and 4 left,
 * the fill is 0.6.
 */
#include "input/fight_panel/parts/CDFillAmount.h"

#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void CDFillAmount::Init(Image* image, const VoidDelegate& callback) {
  PATCHABLE(this, image, callback);
  mImage = image;
  mCallBack = callback;
}

void CDFillAmount::Play(float totalTime, float leftTime) {
  PATCHABLE(this, totalTime, leftTime);
  mTotalTime = totalTime;
  mLeftTime = leftTime;
  mPlaying = true;
}

void CDFillAmount::OnUpdate() {
  PATCHABLE(this);
  if (!mPlaying) return;
  mLeftTime -= float(Time::UnscaledDelta());
  if (mLeftTime <= 0) {
    mCallBack();
    mPlaying = false;
  }
  mImage->SetFillAmount(1 - mLeftTime / mTotalTime);
}

// Leaves the fill where it stands and doesn't run the callback.
void CDFillAmount::Stop() {
  PATCHABLE(this);
  mPlaying = false;
}

}  // namespace game
