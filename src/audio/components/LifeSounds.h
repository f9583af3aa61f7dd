#pragma once

#include "engine/audio/SoundEngine.h"
#include "engine/scene/Component.h"

namespace game {

class WwiseAudioManager;

// The base of the sounds that begin and stop at moments of their object's life.
class LifeSound : public Component {
 public:
  enum class Type { None, Enable, Disable, Destroy };

  Type mPlayType = Type::None;
  Type mStopType = Type::None;  // Enable stops nothing

  void PlayAudio();  // for patches

  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Reach(Type moment);
  HIDDEN virtual void Begin(WwiseAudioManager& audio) = 0;
  HIDDEN virtual void Stop(WwiseAudioManager& audio) = 0;
};

class WwiseExternalSounds : public LifeSound {
 public:
  int mSoundId = 0;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Begin(WwiseAudioManager& audio) override;
  HIDDEN void Stop(WwiseAudioManager& audio) override;
};

class WwiseObjSound : public LifeSound {
 public:
  SoundEvent mSoundEvent;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Begin(WwiseAudioManager& audio) override;
  HIDDEN void Stop(WwiseAudioManager& audio) override;
};

// Posts its event when it is enabled, and again when it is disabled.
class WwiseAmbient : public Component {
 public:
  SoundEvent OnEnableSound;

  void OnEnabled() override;
  void OnDisabled() override;
};

// Keeps a bank loaded until its object ends.
class WwiseBank : public Component {
 public:
  std::string mBankName;

  void LoadSoundBank(const std::string& bankName);
  void UnlockSoundBank();

  void OnDestroyed() override;
};

}  // namespace game
