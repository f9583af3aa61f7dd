#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

class AudioSource;
class Camera;
class VideoClip;

// Plays a video on its object. Nothing is decoded here: a video plays for `clipLength` seconds.
class VideoPlayer : public Component {
 public:
  std::string clip;  // the clip's path, or the address of a file
  float clipLength = 1;
  bool loop = false;
  bool playOnStart = false;
  Ref<Camera> targetCamera;
  Ref<AudioSource> audioSource;  // where its sound goes

  Delegate<void()> onPrepared;  // in the frame after Prepare, or after a Play without it
  Delegate<void()> onEnded;     // also at the end of each loop
  Delegate<void(const std::string& message)> onError;

  void SetClip(const VideoClip& video);  // its name and length

  void Prepare();
  void Play();  // from the beginning, or on from a pause
  void Pause();
  void Stop();
  READABLE bool IsPrepared() const { return mReadiness == Readiness::Prepared; }
  READABLE bool IsPlaying() const { return mPlaying; }
  READABLE double PlayTime() const;
  void SetPlayTime(double seconds);
  // What a clip does that can't be played.
  void Fail(const std::string& message);

  HIDDEN void OnEnabled() override;
  HIDDEN void OnFrame() override;

 private:
  enum class Readiness { None, Preparing, Prepared };

  Readiness mReadiness = Readiness::None;
  bool mPlaying = false;
  double mPlayed = 0;  // up to mSince
  double mSince = 0;
};

}  // namespace engine
