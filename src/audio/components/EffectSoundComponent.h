#pragma once

#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
}  // namespace engine

namespace game {

class BeHurtSoundCheck;

// Plays the source on its effect whenever that comes up, as loud as the player wants it.
class EffectSoundComponent : public Component {
 public:
  Ref<AudioSource> mAudio;
  Ref<BeHurtSoundCheck> mBeHurtSoundCheck;

  void OnEnabled() override;
};

// Holds a scene's source for scripts, whose patches may follow the music's settings.
class StaticSoundComponent : public Component {
 public:
  bool IsMusic = true;
  bool IsEnablePlay = true;
  Ref<AudioSource> mAudio;
  Ref<BeHurtSoundCheck> mBeHurtSoundCheck;

  void OnMusicMuteChange(const Value& mute);
  void OnMusicVolumeChange(const Value& nothing);

  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void StopListening();
};

}  // namespace game
