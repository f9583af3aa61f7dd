#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays a video clip on its object. Nothing is decoded here: a clip plays for `clipLength` seconds.
class VideoPlayer : public Component {
 public:
  std::string clip;  // the clip's path
  float clipLength = 1;

  Delegate<void()> onPrepared;
  Delegate<void()> onEnded;
  Delegate<void(const std::string& message)> onError;

  void Play();
  void Stop();
  READABLE bool IsPlaying() const { return mPlaying; }
  // What a clip does that can't be played.
  void Fail(const std::string& message);

  HIDDEN void OnFrame() override;

 private:
  bool mPlaying = false;
  bool mPrepared = false;
  double mEndTime = 0;
};

}  // namespace engine
