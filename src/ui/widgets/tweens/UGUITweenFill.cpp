/*
 * Counts a cooldown down frame by frame and shows the share of time that is left, or that has
 * passed, as the image's fill.
 */
#include "ui/widgets/tweens/UGUITweenFill.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

void UGUITweenFill::OnCreated() {
  PATCHABLE(this);
  if (!mImage) mImage = GetSceneObject().Get<Image>();
}

void UGUITweenFill::Play(float totalTime, float leftTime) {
  PATCHABLE(this, totalTime, leftTime);
  constexpr float kEndless = std::numeric_limits<float>::max();
  if (!mImage) mImage = GetSceneObject().Get<Image>();
  mTotalTime = totalTime < 0 ? kEndless : totalTime;
  // Both get the same huge number, from which a frame's time is too small to take anything in a
  // float, so the share stays at 1.
  mLeftTime = totalTime < 0 ? kEndless : leftTime;
  mPlaying = mIsFilling = true;
}

void UGUITweenFill::Stop() {
  PATCHABLE(this);
  mPlaying = mIsFilling = false;
}
bool UGUITweenFill::IsFilling() const {
  PATCHABLE(this);
  return mIsFilling;
}

void UGUITweenFill::ShowCDImage(bool show) {
  PATCHABLE(this, show);
  Activate(mImage, show);
}

void UGUITweenFill::OnFrame() {
  PATCHABLE(this);
  if (!mPlaying) return;
  mLeftTime -= float(Time::UnscaledDelta());
  if (mLeftTime <= 0) mIsFilling = false;
  // With 3 of 12 seconds left the fill is 0.25 for a cooldown and 0.75 otherwise.
  float left = mLeftTime > 0 ? mLeftTime / mTotalTime : 0;
  if (mImage) mImage->SetFillAmount(mIsCD ? left : 1 - left);
}

}  // namespace game
