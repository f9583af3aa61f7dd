#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Shows a cooldown as the fill of an image, in real time.
class UGUITweenFill : public Component {
 public:
  Ref<Image> mImage;  // absent: the one beside it
  bool mIsCD = true;  // the fill shrinks; otherwise it grows

  void OnCreated() override;
  void OnFrame() override;
  void Play(float totalTime, float leftTime);  // a negative total stands still
  void Stop();
  void ShowCDImage(bool show);
  READABLE bool IsFilling() const;  // time is left

 private:
  OPEN_TO_SCRIPTS;

  float mTotalTime = 0, mLeftTime = 0;
  bool mPlaying = false, mIsFilling = false;
};

}  // namespace game
