/*
 * Runs a fade in three phases, with at most one of the three flags set: in, stay and out. Step
 * moves the current phase on by one frame, and OnFrame calls it once for each usual frame passed,
 * so the speed doesn't follow the display rate.
 */
#include "render/screen/VXRBlackCamera.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Image.h"

namespace game {

int VXRBlackCamera::StepOf(int64_t levels, int frames) {
  // 200 levels over 15 frames give 13 a frame, while 200 over 300 round down to 0 and are raised
  // to 1.
  return frames ? int(std::max<int64_t>(levels / frames, 1)) : 0;
}

void VXRBlackCamera::StartFade(int fadeIn, int fadeOut, int stayFrame, int endValue) {
  PATCHABLE(this, fadeIn, fadeOut, stayFrame, endValue);
  mFadeIn = mFadeOut = mFadeStay = false;
  mStartAlpha = mFadeInIndex = mFadeOutIndex = mFadeStayIndex = 0;
  mEndAlpha = endValue;
  mFadeStayFrame = stayFrame;
  mFadeInFrame = fadeIn;
  mFadeOutFrame = fadeOut;
  mFadeInStep = StepOf(endValue, fadeIn);
  mFadeOutStep = StepOf(endValue, fadeOut);
  if (!mImage) mImage = Ref(GetTransform().FindChild("PreviewUICamera/mask"))->GetSceneObject().Get<Image>();
  ShowAlpha(0);
  mFadeIn = true;
}

void VXRBlackCamera::End() {
  PATCHABLE(this);
  constexpr int kQuickFrames = 15;
  Hold();
  mFadeOutStep = StepOf(mEndAlpha, kQuickFrames);
}

void VXRBlackCamera::ResetState() {
  PATCHABLE(this);
  mFadeIn = mFadeOut = mFadeStay = false;
  mEndAlpha = 200;
  mFadeInFrame = mFadeOutFrame = mFadeStayFrame = 1;
  mStartAlpha = mFadeInIndex = mFadeOutIndex = mFadeStayIndex = mFadeInStep = mFadeOutStep = 0;
}

void VXRBlackCamera::OnFrame() {
  PATCHABLE(this);
  for (int left = Time::UsualFramesPassed(); left > 0; --left) Step();
}

void VXRBlackCamera::Step() {
  if (mFadeIn) {
    // Hold sets the index back to the end value, so an overshoot such as 208 of 200 isn't shown.
    if ((mFadeInIndex += mFadeInStep) > mEndAlpha) Hold();
    ShowAlpha(mFadeInIndex);
  } else if (mFadeOut) {
    if ((mFadeOutIndex -= mFadeOutStep) < mStartAlpha) {
      // This zeroes mFadeOutIndex, so ShowAlpha gets 0. A leftover such as 5 - 13 = -8 would wrap
      // to 248 in its uint8_t cast and flash almost opaque.
      ResetState();
      GetSceneObject().SetActive(false);
    }
    ShowAlpha(mFadeOutIndex);
  } else if (mFadeStay && ++mFadeStayIndex > mFadeStayFrame) {
    mFadeStayIndex = 0;
    mFadeStay = false;
    mFadeOut = true;
  }
}

void VXRBlackCamera::Hold() {
  mFadeIn = false;
  mFadeStay = true;
  mFadeStayIndex = 0;
  mFadeInIndex = mEndAlpha;
  mFadeOutIndex = uint8_t(mEndAlpha);
}

void VXRBlackCamera::ShowAlpha(int alpha) {
  mColor.a = float(uint8_t(alpha)) / 255;
  mImage->SetColor(mColor);
}

}  // namespace game
