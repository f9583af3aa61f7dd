/*
 * Plays UI sounds from a clip or a file path. UGUIPlaySound gets pointer moments from its
 * listener, and Reach plays the stored clip or, lacking one, loads it by name; the sound goes out
 * through UGUITool. SoundController instead keeps a separate audio source that it creates on first
 * use and destroys with itself.
 */
#include "audio/ui/UGUIPlaySound.h"

#include "app/settings/PlayerPrefsManager.h"
#include "audio/SoundRules.h"
#include "audio/ui/UGUITool.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Returns what the loader has delivered by the time LoadAsset returns, or null if that is nothing
// or no audio clip. The callback shares ownership of the result slot, so the slot outlives this
// call if the loader still holds the callback.
Own<AudioClip> LoadClipNow(const std::string& path) {
  auto clip = std::make_shared<Own<AudioClip>>();
  auto keep = [clip](const Own<Object>& loaded, const Value&) {
    *clip = ShareOwnership(dynamic_cast<AudioClip*>(loaded.Get()));
  };
  IResManager::Instance->LoadAsset(path, keep, {}, IResExtend::Ogg, true, false);
  return *clip;
}

}  // namespace

void UGUIPlaySound::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  UGUIEventListener::Get(GetSceneObject(), ListenerType).sound = this;
}

void UGUIPlaySound::OnEnabled() {
  PATCHABLE(this);
  // With firstPlay set, the second enabling ends here; without it, every enabling plays.
  if (!IsEnablePlay || (firstPlay && AlreadyPlay) || trigger != Trigger::OnEnable) return;
  if (delayTime > 0)
    Routines::Start(*this, PlayNamedLater(), Routines::Lasts::WhileHidden);
  else
    PlayNamed();
  AlreadyPlay = true;
}

void UGUIPlaySound::OnClick() {
  PATCHABLE(this);
  Reach(Trigger::OnClick);
}

void UGUIPlaySound::OnPress() {
  PATCHABLE(this);
  Reach(Trigger::OnPress);
}

void UGUIPlaySound::OnDragOut() {
  PATCHABLE(this);
  Reach(Trigger::OnDragOut);
}

void UGUIPlaySound::OnEnter() {
  PATCHABLE(this);
  Reach(Trigger::onEnter);
}

void UGUIPlaySound::OnExit() {
  PATCHABLE(this);
  Reach(Trigger::onExit);
}

// A component that isn't enabled stays silent even though its listener still reports to it.
void UGUIPlaySound::Reach(Trigger moment) {
  if (!Enabled() || trigger != moment) return;
  if (audioClip)
    UGUITool::PlaySound(audioClip.Get(), volume, pitch);
  else
    PlayNamed();
}

Routine UGUIPlaySound::PlayNamedLater() {
  co_await Seconds(delayTime);
  PlayNamed();
}

void UGUIPlaySound::PlayNamed() {
  if (OnlyHighPlay && PlayerPrefsManager::Instance && !QualityIs("High")) return;
  // The loaded clip is kept by LoadAndPlay, so the next Reach plays it without loading.
  if (!audioName.empty()) LoadAndPlay(ResourcesDefine::mUINewSoundPath + audioName);
}

void UGUIPlaySound::SetClip(const std::string& path) {
  PATCHABLE(this, path);
  LoadAndPlay(path);
}

void UGUIPlaySound::LoadAndPlay(const std::string& path) {
  Own<AudioClip> clip = LoadClipNow(path);
  // A failed load leaves the former clip in place.
  if (!clip) return;
  audioClip = clip;
  UGUITool::PlaySound(audioClip.Get(), volume, pitch);
}

void UGUIPlaySound::Play() {
  PATCHABLE(this);
  if (audioClip) UGUITool::PlaySound(audioClip.Get(), volume, pitch);
}

void SoundController::PlayClip(const std::string& path) {
  PATCHABLE(this, path);
  // The exchange stores the new path and compares the old one. The same path twice replays the
  // loaded clip, while a failed load leaves no clip and so is tried again.
  if (std::exchange(lastPath, path) != path || !audioClip) {
    if (As) {
      As->Stop();
      // The source lets go of the old clip before the next one is loaded.
      As->clip = nullptr;
    }
    audioClip = LoadClipNow(path);
  }
  if (audioClip) Play();
}

void SoundController::Play() {
  PATCHABLE(this);
  if (!As) As = &SceneObject::Create("TempAudio").Add<AudioSource>();
  float loudness = SoundRules::UiVolume(volume);
  // Returning here leaves a sound that is already playing untouched.
  if (!audioClip || loudness <= UGUITool::kAudible) return;
  As->Stop();
  As->clip = audioClip;
  As->volume = loudness;
  As->loop = false;
  As->Play();
}

void SoundController::Stop() {
  PATCHABLE(this);
  if (As) As->Stop();
}

void SoundController::OnDestroyed() {
  PATCHABLE(this);
  if (!As) return;
  As->Stop();
  // The source sits on an object of its own, which would otherwise outlive this component.
  As->GetSceneObject().Destroy();
}

}  // namespace game
