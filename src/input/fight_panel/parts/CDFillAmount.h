#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/Object.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// Fills an image over some seconds of real time. Its owner gives it its frames.
class CDFillAmount : public Object {
 public:
  Ref<Image> mImage;
  float mTotalTime = 0, mLeftTime = 0;
  bool mPlaying = false;
  VoidDelegate mCallBack;

  void Init(Image* image, const VoidDelegate& callback);
  void Play(float totalTime, float leftTime);
  void Stop();
  void OnUpdate();
};

}  // namespace game
