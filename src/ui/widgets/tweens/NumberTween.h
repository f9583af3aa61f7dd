#pragma once

#include "ui/widgets/tweens/LoopedTween.h"

namespace game {

// The base of the tweens of one number. They go on also while their object is inactive. A callback that is
// given stays until another one is.
class NumberTween : public LoopedTween {
 public:
  float from = 0, to = 0;
  bool PlayAwake = true;
  float Delay = 0;  // before each leg
  float value = 0;
  Callback OnCompleteCallBack, OnUpdateCallBack;

  void OnFirstFrame() override;
  void Play(const Callback& callback = {}, const Callback& updatecallback = {});
  void PlayBack(const Callback& callback = {}, const Callback& updatecallback = {});
  READABLE bool isPlaying() const;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void StartLeg(float start, float end, const Callback& ended, const Callback& updated);
  HIDDEN virtual void Run(float start, float end, const Callback& ended, const Callback& updated) = 0;
  HIDDEN virtual void ShowValue() = 0;

  Ref<Tween> mTween;

 private:
  void OnUpdate(float now);
  void OnComplete();
};

}  // namespace game
