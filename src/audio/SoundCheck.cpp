/*
 * Hands a source back through AddPool once it has stopped, and lets whoever started a sound end it
 * early. HeldSound notes the source's play count, so Cancel leaves a source alone that has since
 * begun another sound.
 */
#include "audio/SoundCheck.h"

#include "audio/GameSoundManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

namespace game {

void SoundCheck::Mute() {
  PATCHABLE(this);
  if (AUS) AUS->volume = 0;
}

void SoundCheck::OnFrame() {
  PATCHABLE(this);
  if (!AUS) return;
  if (!AUS->IsPlaying()) return GameSoundManager::Instance->AddPool(this, true);
  // Repeated each frame, so sounds that begin during the cutscene are silenced too.
  if (GameSoundManager::Instance->UpdateMuteAudio) Mute();
}

HeldSound::HeldSound(SceneObject* source)
    : mSound(source ? source->Get<SoundCheck>() : nullptr), mPlay(mSound ? mSound->plays : 0) {}

// The reference is given up first, so a second call does nothing.
void HeldSound::Cancel() {
  Ref<SoundCheck> sound = std::exchange(mSound, nullptr);
  if (sound && sound->plays == mPlay && sound->IsRunning())
    GameSoundManager::Instance->AddPool(sound.Get(), true);
}

}  // namespace game
