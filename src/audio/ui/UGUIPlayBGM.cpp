/*
 * Plays and stops a panel's music source, taking over the player's music volume at each call. A
 * changed setting is therefore heard from the next call on. Mute prevents starting but not
 * stopping.
 */
#include "audio/ui/UGUIPlayBGM.h"

#include "app/settings/PlayerPrefsManager.h"
#include "audio/GameSoundManager.h"
#include "engine/audio/AudioSource.h"

namespace game {

void UGUIPlayBGM::PlayBGM() {
  if (!mSound || (GameSoundManager::Instance && GameSoundManager::Instance->MuteMusic())) return;
  TakeVolume();
  mSound->Play();
}

void UGUIPlayBGM::StopBGM() {
  if (!mSound) return;
  TakeVolume();
  mSound->Stop();
}

void UGUIPlayBGM::TakeVolume() {
  if (PlayerPrefsManager::Instance) mSound->volume = PlayerPrefsManager::Instance->MusicVolume();
}

}  // namespace game
