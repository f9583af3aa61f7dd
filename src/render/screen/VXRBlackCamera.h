#pragma once

#include "engine/core/math/Colors.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Darkens the preview's overlay, holds it and lets it go, over frames of 1/30 s; then it hides its object.
// Alphas go to 255.
class VXRBlackCamera : public Component {
 public:
  void StartFade(int fadeIn, int fadeOut, int stayFrame, int endValue);
  void End();  // goes on to hold, and then lets go quickly
  void ResetState();

  // The levels that a fade takes in each frame: none if it is over 0 frames, and at least one if it is slow.
  HIDDEN static int StepOf(int64_t levels, int frames);

  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Step();
  HIDDEN void Hold();
  HIDDEN void ShowAlpha(int alpha);

  bool mFadeIn = false, mFadeOut = false, mFadeStay = false;
  int mStartAlpha = 0, mEndAlpha = 200;
  int mFadeInFrame = 1, mFadeOutFrame = 1, mFadeStayFrame = 1;
  int mFadeInIndex = 0, mFadeOutIndex = 0, mFadeStayIndex = 0;
  int mFadeInStep = 0, mFadeOutStep = 0;
  Color mColor = kBlack;
  Ref<Image> mImage;
};

}  // namespace game
