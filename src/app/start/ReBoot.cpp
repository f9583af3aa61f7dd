/*
 * Takes a running client back to the level "Start" by a routine that clears DataManager, loads the
 * texts in the chosen language and has the HUD reload its image numbers, in that order.
 */
#include "app/start/ReBoot.h"

#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/InitStrings.h"
#include "config/loading/DataManager.h"
#include "engine/scene/Routine.h"
#include "platform/phone/AndroidInterface.h"
#include "ui/hud/HUDManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

// The player's own choice wins. Without one, Android is asked for the device's language, and
// everything else gets "en".
static std::string ChosenLanguage() {
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  if (!language.empty()) return language;
  bool hasLanguage = GlobalData::isAndroid() && !GlobalData::isiPhone();
  return hasLanguage ? AndroidInterface::GetDeviceLanguage() : "en";
}

void ReBoot::OnCreated() {
  PATCHABLE(this);
  Start(StartOver());
}

Routine ReBoot::StartOver() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(1);
  // Cleared before the new texts are loaded, with a second's wait on either side.
  DataManager::Instance->Clear();
  co_await Seconds(1);
  InitStrings::Load(ChosenLanguage());
  HUDManager::Instance->ReloadImageNum();
  LoadingManager::Instance->LoadLevel("Start");
}

}  // namespace game
