/*
 * Holds the global settings and the accessors that do more than read or write a variable. The
 * plain settings come from GlobalData.def, which is expanded once to define them and once more in
 * Reset. Other accessors ask the phone's services or the player's preferences, so those instances
 * must exist before they are called.
 */
#include "app/settings/GlobalData.h"

#include "app/log/Status.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/debug/SceneInspector.h"
#include "engine/device/Application.h"
#include "engine/scene/SceneObject.h"
#include "features/events/announcements/ActivtyPanelItem.h"
#include "platform/phone/PluginsManager.h"
#include "platform/servers/DistrictsServerList.h"
#include "script/Patchable.h"
#include "update/web/NoticePanelItem.h"
#include "world/loading/PreSceneData.h"

namespace game {

// The list has to undefine SETTING at its end, because Reset gives the macro another meaning.
#define SETTING(type, name, initial) type GlobalData::name = initial;
// tools/patchable.py doesn't look into tables, so these lines are written here.
#define ALIAS(type, alias, name)            \
  type GlobalData::alias() {                \
    PATCHABLE();                            \
    return name;                            \
  }                                         \
  void GlobalData::Set##alias(type value) { \
    PATCHABLE(value);                       \
    name = std::move(value);                \
  }
#include "app/settings/GlobalData.def"

// Takes the defaults from the same list as the definitions, so the two can't drift apart.
// Variables outside the list, such as the shared materials, keep their values.
void GlobalData::Reset() {
#define SETTING(type, name, initial) name = initial;
#include "app/settings/GlobalData.def"
}

std::string GlobalData::AppVersion() {
  PATCHABLE();
  // An empty answer from the phone's services falls back to the engine's version.
  std::string version = isAndroid() ? PluginsManager::Instance->GetAppVersion() : "";
  return version.empty() ? Application::Version() : version;
}

std::string GlobalData::AppBuildVersion() {
  PATCHABLE();
  return "1.0." + PluginsManager::Instance->GetBuildVersion();
}

bool GlobalData::isStatus() {
  PATCHABLE();
  return mStatus;
}

void GlobalData::SetisStatus(bool value) {
  PATCHABLE(value);
  mStatus = value;
  // The flag is kept even when there is no display yet to show it.
  if (Status::Instance) Status::Instance->ShowStatus(value);
}

bool GlobalData::HdgRemoteDebug() {
  PATCHABLE();
  return mHdgRemoteDebug;
}

void GlobalData::SetHdgRemoteDebug(bool value) {
  PATCHABLE(value);
  // Turning it off is ignored, and so is turning it on again, so the inspector is started only
  // once.
  if (mHdgRemoteDebug || !value) return;
  mHdgRemoteDebug = true;
  SceneInspector::Start();
  // Objects that don't exist at this moment are skipped and not looked for later.
  for (const char* name : {"Launch", "UICamera", "UIRoot"})
    if (SceneObject* object = SceneObject::Find(name)) SceneInspector::Keep(*object);
}

std::string GlobalData::QrCode() {
  PATCHABLE();
  auto found = QrCodeMap.find(PlayerPrefsManager::Instance->SelectLanguage());
  return found == QrCodeMap.end() ? "" : found->second;
}

}  // namespace game
