#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
class SceneObject;
}  // namespace engine

namespace game {

// Sits on each of GameSoundManager's sources, and returns it to the pool when it has played.
class SoundCheck : public Component {
 public:
  Ref<AudioSource> AUS;
  bool IsQueue = false;  // for scripts
  int Group = 0;
  Nullable<std::string> Path;  // of its template
  int mSoundId = 0;
  HIDDEN uint32_t plays = 0;

  void Mute();

  void OnFrame() override;
};

// A sound that its starter may cut short. Once it has ended, its source may play for somebody else.
class HIDDEN HeldSound {
 public:
  HeldSound() = default;
  explicit HeldSound(SceneObject* source);  // as the callback of PlayAudio gives it

  void Cancel();

 private:
  Ref<SoundCheck> mSound;
  uint32_t mPlay = 0;
};

}  // namespace game
