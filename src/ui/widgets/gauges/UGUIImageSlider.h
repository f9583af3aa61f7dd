#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// A bar whose width is a share of its full size, with three animations that run each by itself.
class UGUIImageSlider : public Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

  void SetRect(float width, float height);  // the full size; at first the rectangle's
  void SetSlider(float fraction);
  // A value that goes to `end`; the follower rides on the bar's right end.
  void SetSliderAnimatorWidth(float start, float end, float max, float seconds, RectTransform* follower,
                              const Callback& callback);
  // Moves the whole object up or down.
  void SetSkillStarTime(float start, float end, float seconds);
  // Fills the bar once for each level passed; a whole bar takes the milliseconds.
  void SetSliderByAnimator(int oldLevel, int newLevel, float oldFraction, float newFraction,
                           float milliseconds, const Callback& callback);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Measure();
  HIDDEN void SetWidth(float width);
  HIDDEN void ShowValue();
  HIDDEN void AdvanceValue(float seconds);
  HIDDEN void AdvanceMark(float seconds);
  HIDDEN void AdvanceLevels(float seconds);

  Ref<RectTransform> rect;
  float mWidth = 0, mHeight = 0;
  Callback mCallBack;  // of the value or the levels, whichever began last

  bool mIsStartAnimator = false;
  float mAnimatorStartValue = 0, mAnimatorEndValue = 0, mAnimatorMaxValue = 0, mAnimatoRate = 0;
  Ref<RectTransform> mAnimatorRect;

  bool mIsKillStarCD = false;
  float skillStarHeightStart = 0, skillStarHeight = 0, skillStarCD = 0, skillStarGoHeight = 0;

  bool mIsStart = false;
  float mOldWidth = 0, mNewWidth = 0, mSumWidth = 0, mGoWidth = 0, mWidthTime = 0;
};

}  // namespace game
