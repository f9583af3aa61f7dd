/*
 * Starts an effect's audio source on enabling, subject to mute, the player's volume and the limit
 * on hit sounds. The second component only takes its listeners off again and leaves the rest to
 * patches.
 */
#include "audio/components/EffectSoundComponent.h"

#include "app/events/ClientEventDefine.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "audio/components/BeHurtSoundCheck.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

namespace game {

void EffectSoundComponent::OnEnabled() {
  PATCHABLE(this);
  // The components are looked up once and kept, so re-enabling the object doesn't search again.
  if (!mAudio) mAudio = GetSceneObject().Get<AudioSource>();
  if (!mBeHurtSoundCheck) mBeHurtSoundCheck = GetSceneObject().Get<BeHurtSoundCheck>();
  GameSoundManager* sounds = GameSoundManager::Instance.Get();
  if (!mAudio || !sounds || !PlayerPrefsManager::Instance) return;
  if (sounds->MuteAudio() || sounds->UpdateMuteAudio) return mAudio->Stop();
  if (mBeHurtSoundCheck) {
    // At the limit the effect stays silent and isn't counted. Effects without a BeHurtSoundCheck
    // skip the limit.
    if (BeHurtSoundCheck::IsMax()) return;
    mBeHurtSoundCheck->AudioSource = mAudio;
    // Counting and playing happen in the same call, because the check's OnFrame drops an entry
    // whose source isn't playing.
    BeHurtSoundCheck::Add(*mBeHurtSoundCheck);
  }
  // A setting of 0.5 and a scene factor of 0.8 give 0.4.
  mAudio->volume = PlayerPrefsManager::Instance->AudioVolume() * sounds->SceneBGSoundDel();
  if (!mAudio->IsPlaying()) mAudio->Play();
}

void StaticSoundComponent::OnCreated() {
  PATCHABLE(this);
}

void StaticSoundComponent::OnEnabled() {
  PATCHABLE(this);
}

void StaticSoundComponent::OnMusicMuteChange(const Value& mute) {
  PATCHABLE(this, mute);
}

void StaticSoundComponent::OnMusicVolumeChange(const Value& nothing) {
  PATCHABLE(this, nothing);
}

void StaticSoundComponent::OnDisabled() {
  PATCHABLE(this);
  StopListening();
}

// Runs on disabling and again on destroying, so the second call may find nothing left to remove. A
// patch that listens must register these same methods for the removal to match.
void StaticSoundComponent::StopListening() {
  ClientEventManager* events = ClientEventManager::Instance.Get();
  if (!events) return;
  events->RemoveEventListener(ClientEventDefine::MusicMuteChange,
                              {this, &StaticSoundComponent::OnMusicMuteChange});
  events->RemoveEventListener(ClientEventDefine::MusicVolumeChange,
                              {this, &StaticSoundComponent::OnMusicVolumeChange});
}

void StaticSoundComponent::OnDestroyed() {
  PATCHABLE(this);
  StopListening();
  mAudio = nullptr;
}

}  // namespace game
