#include "update/Updater.h"

#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/InitStrings.h"
#include "app/start/Main.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/reporting/BuglyManager.h"
#include "render/quality/QualityManager.h"
#include "resources/CacheManager.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/images/AtlasManager.h"
#include "update/assets/ResVersionList.h"
#include "update/web/ConnectResServerManager.h"

namespace game {

void Updater::OnCreated() {
  PATCHABLE(this);
  GlobalData::DeviceDefaultScreenWidth = GlobalData::DeviceScreenWidth();
  GlobalData::DeviceDefaultScreenHeight = GlobalData::DeviceScreenHeight();
  GlobalData::WHRate = float(GlobalData::DeviceScreenWidth()) / GlobalData::DeviceScreenHeight();

  SceneObject& launch = GetSceneObject();
  launch.Add<LogManager>();
  launch.Add<AtlasManager>();
  launch.Add<QualityManager>();
  launch.Add<ConnectResServerManager>();
  launch.Add<ChannelMgr>();
  launch.Add<CacheManager>();
  launch.Add<BuglyManager>();
  launch.Add<IResManager>();

  PlayerPrefsManager& settings = *PlayerPrefsManager::Instance;
  if (settings.SelectLanguage().empty()) settings.SetSelectLanguage("en");
  InitStrings::Load(settings.SelectLanguage());
  ResourcesDefine::Init();
  UsePackagedResources();
  IResManager::Instance->Prepare({this, &Updater::Start2Main},
                                 {this, [] { LogManager::LogError("PrepareError"); }});
}

// The resource facade reads the list of what is on the device.
void Updater::UsePackagedResources() {
  PATCHABLE(this);
  std::string name = "ResVersion" + GlobalData::AppVersion() + ".xml";
  std::optional<std::string> list = ReadFile(AppPaths::Packaged() / name);
  if (!list) throw Error("the app's package has no {}", name);
  ReplaceFile(AppPaths::Persistent() / name, *list);
  GlobalData::ResVersion = ResVersionList::Parse(*list).version;
}

void Updater::Start2Main() {
  PATCHABLE(this);
  IResManager::Instance->SetConfigData();
  IResManager::Instance->SetLuaData();
  ConfigUrlData::Init();
  ClientEventManager::Instance->DispatchEvent("AppTrack_DeviceActive");
  GetSceneObject().Add<Main>().SetConnectResServer(GetSceneObject().Get<ConnectResServerManager>());
}

}  // namespace game
