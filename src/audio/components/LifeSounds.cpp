/*
 * Ties sounds and sound banks to the life of their scene object. LifeSound turns each life moment
 * into a call of Reach, which compares it with the play and stop types and leaves the actual work
 * to the subclass's Begin and Stop. The subclasses differ in whether they address a sound by id or
 * by event.
 */
#include "audio/components/LifeSounds.h"

#include "audio/WwiseAudioManager.h"

namespace game {

void LifeSound::PlayAudio() {
  PATCHABLE(this);
}

void LifeSound::OnEnabled() {
  PATCHABLE(this);
  Reach(Type::Enable);
}

void LifeSound::OnDisabled() {
  PATCHABLE(this);
  Reach(Type::Disable);
}

void LifeSound::OnDestroyed() {
  PATCHABLE(this);
  Reach(Type::Destroy);
}

// No hook passes None, so a type left at None matches nothing. With play at Enable and stop at
// Disable, the sound lasts as long as the object is enabled.
void LifeSound::Reach(Type moment) {
  if (!WwiseAudioManager::Instance) return;
  if (mPlayType == moment) Begin(*WwiseAudioManager::Instance);
  if (mStopType == moment && moment != Type::Enable) Stop(*WwiseAudioManager::Instance);
}

void WwiseExternalSounds::Begin(WwiseAudioManager& audio) {
  audio.PlayAudio(mSoundId, &GetSceneObject());
}

void WwiseExternalSounds::Stop(WwiseAudioManager& audio) {
  audio.StopExternal(mSoundId, &GetSceneObject());
}

void WwiseObjSound::Begin(WwiseAudioManager& audio) {
  audio.PostEvent(mSoundEvent, &GetSceneObject());
}

void WwiseObjSound::Stop(WwiseAudioManager& audio) {
  audio.StopEvent(mSoundEvent, &GetSceneObject());
}

void WwiseAmbient::OnEnabled() {
  PATCHABLE(this);
  if (WwiseAudioManager::Instance) WwiseAudioManager::Instance->PostEvent(OnEnableSound, &GetSceneObject());
}

void WwiseAmbient::OnDisabled() {
  PATCHABLE(this);
  if (WwiseAudioManager::Instance) WwiseAudioManager::Instance->PostEvent(OnEnableSound, &GetSceneObject());
}

void WwiseBank::LoadSoundBank(const std::string& bankName) {
  PATCHABLE(this, bankName);
  // The name is stored in the same step because UnlockSoundBank unloads by it.
  WwiseAudioManager::Instance->LoadSoundBank(mBankName = bankName, false, false);
}

void WwiseBank::UnlockSoundBank() {
  PATCHABLE(this);
  if (WwiseAudioManager::Instance) WwiseAudioManager::Instance->UnLoadBank(mBankName);
}

void WwiseBank::OnDestroyed() {
  PATCHABLE(this);
  UnlockSoundBank();
}

}  // namespace game
