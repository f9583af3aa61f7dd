/*
 * Sets the width of a bar, at once or by one of two animations, and moves it up or down by a
 * third. Each animation has a flag that its Set method raises; OnFrame advances those that are
 * raised, and each lowers its own at the end. Widths are shares of the full width that Measure
 * takes. Both width animations use mCallBack, so starting one replaces the callback of the other.
 */
#include "ui/widgets/gauges/UGUIImageSlider.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"

namespace game {

void UGUIImageSlider::OnCreated() {
  PATCHABLE(this);
  Measure();
}

// Only once: a bar that is set before its object is first active would take that width for its full one.
void UGUIImageSlider::Measure() {
  if (rect) return;
  rect = GetSceneObject().Get<RectTransform>();
  mWidth = rect->SizeDelta().x;
  mHeight = rect->SizeDelta().y;
}

void UGUIImageSlider::SetRect(float width, float height) {
  PATCHABLE(this, width, height);
  mWidth = width;
  mHeight = height;
}

void UGUIImageSlider::SetWidth(float width) {
  rect->SetSizeDelta({width, mHeight});
}

void UGUIImageSlider::SetSlider(float fraction) {
  PATCHABLE(this, fraction);
  Measure();
  SetWidth(mWidth * fraction);
}

void UGUIImageSlider::OnFrame() {
  PATCHABLE(this);
  auto seconds = float(Time::Delta());
  if (mIsStartAnimator) AdvanceValue(seconds);
  if (mIsKillStarCD) AdvanceMark(seconds);
  if (mIsStart) AdvanceLevels(seconds);
}

// A run from 20 to 80 of 100 in 2 seconds gains 30 a second and takes the bar from 0.2 to 0.8 of
// its full width. Without a follower, the earlier one stays.
void UGUIImageSlider::SetSliderAnimatorWidth(float start, float end, float max, float seconds,
                                             RectTransform* follower, const Callback& callback) {
  PATCHABLE(this, start, end, max, seconds, follower, callback);
  Measure();
  mAnimatorStartValue = start;
  mAnimatorEndValue = end;
  mAnimatorMaxValue = max;
  mCallBack = callback;
  if (follower) mAnimatorRect = follower;
  mAnimatoRate = (end - start) / seconds;
  ShowValue();
  mIsStartAnimator = true;
}

void UGUIImageSlider::ShowValue() {
  SetWidth(mWidth * std::min(1.0f, mAnimatorStartValue / mAnimatorMaxValue));
}

void UGUIImageSlider::AdvanceValue(float seconds) {
  mAnimatorStartValue += mAnimatoRate * seconds;
  // The sign of the rate tells on which side the end lies. With equal ends the rate is 0 and the
  // run is over on its first frame.
  mIsStartAnimator =
      mAnimatoRate < 0 ? mAnimatorStartValue > mAnimatorEndValue : mAnimatorStartValue < mAnimatorEndValue;
  if (!mIsStartAnimator) mAnimatorStartValue = mAnimatorEndValue;
  ShowValue();
  if (mAnimatorRect)
    mAnimatorRect->SetAnchoredPosition(
        {rect->SizeDelta().x + rect->AnchoredPosition().x, mAnimatorRect->AnchoredPosition().y});
  if (!mIsStartAnimator) mCallBack();
}

void UGUIImageSlider::SetSkillStarTime(float start, float end, float seconds) {
  PATCHABLE(this, start, end, seconds);
  Measure();
  rect->SetAnchoredPosition({rect->AnchoredPosition().x, start});
  skillStarCD = seconds;
  skillStarHeightStart = start;
  skillStarHeight = end - start;
  mIsKillStarCD = true;
}

void UGUIImageSlider::AdvanceMark(float seconds) {
  skillStarGoHeight += seconds * skillStarHeight / skillStarCD;
  // Sizes are compared, so it can go down as well: from 100 to 40 the distance is -60.
  mIsKillStarCD = std::abs(skillStarGoHeight) < std::abs(skillStarHeight);
  const float gone = mIsKillStarCD ? skillStarGoHeight : skillStarHeight;
  rect->SetAnchoredPosition({rect->AnchoredPosition().x, skillStarHeightStart + gone});
  if (!mIsKillStarCD) skillStarGoHeight = 0;
}

void UGUIImageSlider::SetSliderByAnimator(int oldLevel, int newLevel, float oldFraction, float newFraction,
                                          float milliseconds, const Callback& callback) {
  PATCHABLE(this, oldLevel, newLevel, oldFraction, newFraction, milliseconds, callback);
  Measure();
  mNewWidth = mWidth * newFraction;
  mOldWidth = mWidth * oldFraction;
  mGoWidth = 0;
  mCallBack = callback;
  mWidthTime = milliseconds / 1000;
  // From level 1 at 0.5 to level 3 at 0.25, with a full width of 200, this is 200 * 1.75 = 350.
  mSumWidth = mWidth * (float(newLevel) + newFraction - float(oldLevel) - oldFraction);
  SetWidth(mOldWidth);
  mIsStart = true;
}

void UGUIImageSlider::AdvanceLevels(float seconds) {
  // The time is that of one full bar, so those 350 take 1.75 times as long. Below, fmod starts the
  // bar again at each new level: from 100, another 100 brings it to 0.
  mGoWidth += seconds * mWidth / mWidthTime;
  if (mGoWidth < mSumWidth) return SetWidth(std::fmod(mGoWidth + mOldWidth, mWidth));
  mGoWidth = 0;
  mIsStart = false;
  SetWidth(mNewWidth);
  mCallBack();
}

}  // namespace game
