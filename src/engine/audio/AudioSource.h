#pragma once

#include <vector>

#include "engine/audio/AudioClip.h"
#include "engine/scene/Component.h"

namespace engine {

// Plays a clip at its object. Nothing is heard here: a clip plays for its length in real time. It stops when
// it is disabled.
class AudioSource : public Component {
 public:
  struct OneShot {
    Own<AudioClip> clip;
    float volume = 1;
    double end = 0;
  };

  Own<AudioClip> clip;
  float volume = 1;  // from 0 to 1
  bool loop = false;
  bool playOnStart = true;  // whenever it is enabled
  bool mute = false;

  void Play();  // from the beginning, or on from a pause
  void Pause();
  void Stop();
  READABLE bool IsPlaying() const;
  READABLE bool IsPaused() const { return mState == State::Paused; }

  // Plays a clip once, beside whatever else it plays.
  void PlayOnce(Own<AudioClip> once, float loudness);
  READABLE std::vector<OneShot> OneShots() const;  // those that still sound

  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  enum class State { Stopped, Playing, Paused };

  State mState = State::Stopped;
  double mStart = 0;   // when the clip would have begun without pauses
  double mPlayed = 0;  // up to the pause
  std::vector<OneShot> mOneShots;
};

// Where the sources are heard from.
class AudioListener : public Component {};

}  // namespace engine
