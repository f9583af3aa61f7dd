#include "audio/ui/UGUIPlayBGM.h"

#include "app/settings/PlayerPrefsManager.h"
#include "engine/audio/AudioSource.h"

namespace game {

void UGUIPlayBGM::PlayBGM() {
  if (!mSound) return;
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
