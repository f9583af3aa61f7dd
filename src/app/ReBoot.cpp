/*
 * Starts the client over without ending the process: once created, it clears the loaded data,
 * reloads the texts in the chosen language and loads the level "Start". The steps run in one
 * routine with a second's wait before the clearing and another after it.
 */
#include "app/ReBoot.h"

#include "app/GlobalData.h"
#include "app/InitStrings.h"
#include "app/PlayerPrefsManager.h"
#include "config/DataManager.h"
#include "engine/scene/Routine.h"
#include "platform/AndroidInterface.h"
#include "ui/HUDManager.h"
#include "world/LoadingManager.h"

namespace game {

// The player's own choice wins, then the device's language on Android, then "en".
static std::string ChosenLanguage() {
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  if (language.empty() && GlobalData::isAndroid()) language = AndroidInterface::GetDeviceLanguage();
  return language.empty() ? "en" : language;
}

void ReBoot::OnCreated() {
  Start(StartOver());
}

Routine ReBoot::StartOver() {
  co_await Seconds(1);
  DataManager::Instance->Clear();
  co_await Seconds(1);
  InitStrings::Load(ChosenLanguage());
  HUDManager::Instance->ReloadImageNum();
  LoadingManager::Instance->LoadLevel("Start");
}

}  // namespace game
