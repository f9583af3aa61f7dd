#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class AudioSource;
}  // namespace engine

namespace game {

// The sound of a control. Its pointer listener tells it of every moment; it plays at one of them.
class UGUIPlaySound : public Component {
 public:
  enum class Trigger { OnClick, OnPress, OnDragOut, onEnter, onExit, OnEnable };

  static inline Ref<UGUIPlaySound> Instance;  // the newest

  game::ListenerType ListenerType = game::ListenerType::Normal;
  Own<AudioClip> audioClip;
  Nullable<std::string> audioName;  // in "Sound/ui/"; gives the clip where there is none
  Trigger trigger = Trigger::OnClick;
  float volume = 1, pitch = 1;
  // For OnEnable.
  float delayTime = 0;
  bool IsEnablePlay = true;
  bool firstPlay = true;  // only the first time

  bool OnlyHighPlay = false;  // the name counts only at the quality "High"

  void OnClick();
  void OnPress();
  void OnDragOut();
  void OnEnter();
  void OnExit();
  void SetClip(const std::string& path);  // and plays it
  void Play();

  void OnCreated() override;
  void OnEnabled() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Reach(Trigger moment);
  HIDDEN void PlayNamed();
  HIDDEN void LoadAndPlay(const std::string& path);
  HIDDEN Routine PlayNamedLater();

  bool AlreadyPlay = false;
};

// Plays a sound file for a script, on a source of its own.
class SoundController : public Component {
 public:
  Own<AudioClip> audioClip;
  float volume = 1, pitch = 1;

  void PlayClip(const std::string& path);
  void Play();
  void Stop();

  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<AudioSource> As;
  std::string lastPath;
};

}  // namespace game
