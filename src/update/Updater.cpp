/*
 * Runs the start-up sequence up to the resources and, at its end, the hand-over to Main. Each step
 * starts the next, through a routine that waits or a callback that a manager calls, so the
 * sequence halts wherever no callback comes. OnCreated leads to the managers and SetLocalJson to
 * the language; the web configuration's answer then decides between a retry, the low-device notice
 * and the update checks. The resource steps lead back to PrepareFacade, whose success sets
 * mReady2Main for OnFrame; once mHandedOver is set, late configuration answers are ignored.
 */
#include "update/Updater.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/ServiceKeys.h"
#include "app/start/InitStrings.h"
#include "app/start/Main.h"
#include "camera/story/movies/MoviePlayerManager.h"
#include "config/game/ConfigUrlData.h"
#include "engine/core/Lists.h"
#include "engine/device/Phone.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "platform/channel/ChannelMgr.h"
#include "platform/channel/PaymentManager.h"
#include "platform/phone/PluginsManager.h"
#include "platform/reporting/AppTrackManager.h"
#include "platform/reporting/BuglyManager.h"
#include "platform/servers/PendrelMgr.h"
#include "render/quality/QualityManager.h"
#include "resources/CacheManager.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "ui/widgets/images/AtlasManager.h"
#include "update/ConnectResServerManager.h"
#include "update/http/SafeHttpManager.h"
#include "update/web/ForceUpdateInfo.h"
#include "update/web/WebStreamManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

void Updater::OnCreated() {
  PATCHABLE(this);
  SafeHttpManager::Instance().Init(ServiceKeys::Get("http_signing"), GlobalData::DeviceUID(), true, true);
  // The cast keeps the fraction: 1920 by 1080 gives about 1.78, where whole-number division would
  // give 1.
  GlobalData::WHRate = float(GlobalData::DeviceScreenWidth()) / GlobalData::DeviceScreenHeight();
  GlobalData::DeviceDefaultScreenWidth = GlobalData::DeviceScreenWidth();
  GlobalData::DeviceDefaultScreenHeight = GlobalData::DeviceScreenHeight();
  mLansList = InitStrings::Languages();
  CheckAPPUpdate();
}

// The managers go on this component's own object; later steps reach them through Instance, so they
// are added before the first routine starts.
void Updater::CheckAPPUpdate() {
  PATCHABLE(this);
  SceneObject& launch = GetSceneObject();
  launch.Add<LogManager>();
  launch.Add<MoviePlayerManager>();
  launch.Add<AtlasManager>();
  launch.Add<PaymentManager>();
  launch.Add<WebStreamManager>();
  launch.Add<QualityManager>();
  launch.Add<ServerStatusManager>();
  launch.Add<PendrelMgr>();
  mConnectResServerManager = &launch.Add<ConnectResServerManager>();
  launch.Add<AppTrackManager>();
  launch.Add<ChannelMgr>();
  launch.Add<CacheManager>();
  launch.Add<BuglyManager>();
  launch.Add<IResManager>();
  Start(SetLocalJson());
}

Routine Updater::SetLocalJson() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  ChannelMgr::Instance->InitWithGameObject(GetSceneObject().Name());
  co_await EndOfFrame();
  AppTrackManager::Instance->AppTraceStart();
  AppTrackManager::Instance->RegisterAllEvent();
  co_await EndOfFrame();
  co_await EndOfFrame();

  // The texts must be loaded in the chosen language before InitString, which reads them for the
  // labels.
  InitStrings::Load(ChooseLanguage());
  mConnectResServerManager->InitString();
  mConnectResServerManager->ShowConnecting();
  PlayerPrefsManager::Instance->SetUseHighRes(PlayerPrefsManager::Instance->ChoooseUseHighRes());
  ResourcesDefine::Init();
  if (int notch = PluginsManager::Instance->GetNotchSize(); notch > 1)
    PluginsManager::Instance->SetBangs(notch);
  Start(DelayLoadAllWebConfig());
}

// The stored choice comes first, then the device's language; either is replaced by "en" when it
// has no start-up texts. The result is stored, so the next start finds it as the player's choice.
std::string Updater::ChooseLanguage() {
  PATCHABLE(this);
  std::string language = PlayerPrefsManager::Instance->SelectLanguage();
  LogManager::Log("SelectLanguage:", language);
  if (language.empty()) {
    language = PluginsManager::Instance->GetDeviceLanguage();
    LogManager::Log("DeviceLanguage:", language);
  }
  LogManager::Log("default count:", mLansList.size());
  if (!Contains(mLansList, language)) language = "en";
  PlayerPrefsManager::Instance->SetSelectLanguage(language);
  LogManager::Log("last lan:", language);
  return language;
}

Routine Updater::DelayLoadAllWebConfig() {
  PATCHABLE_ROUTINE(this);
  co_await Seconds(0.1);
  WebStreamManager::Instance->LoadAllWebConfig({this, &Updater::LoadAllWebConfigComplete},
                                               {this, &Updater::LoadAllWebConfigError});
}

// The loader keeps its two callbacks, and also calls them for what scripts have it fetch in the game.
void Updater::LoadAllWebConfigComplete() {
  PATCHABLE(this);
  if (mHandedOver) return;
  if (GlobalData::mResourceServer.empty() && !GlobalData::mDebug) {  // Res.json was something else
    // Reset first, since LoadAllWebConfigError may start the next attempt. An empty server list
    // thus counts as a failure, with code 0.
    WebStreamManager::Instance->ResetLoadMainConfig();
    return LoadAllWebConfigError(0);
  }
  if (!QualityManager::Instance->GetIsLowQuality()) return Start(ICheckAPPResUpdate());
  mConnectResServerManager->ShowLowQuality({this, &Updater::OnLowQualityCallback});
}

void Updater::LoadAllWebConfigError(int64_t errorCode) {
  PATCHABLE(this, errorCode);
  LogManager::LogError("LoadAllWebConfigError", errorCode);
  if (mHandedOver) return;
  if (!HasFailedTooOften()) return ConnectResServer();
  mConnectResServerManager->ShowNetError(errorCode, {this, &Updater::ConnectResServer},
                                         {this, &Updater::DontConnectResServer});
}

// Counts one more failure of the web configuration or a resource list.
bool Updater::HasFailedTooOften() {
  PATCHABLE(this);
  constexpr int kAttemptsWithoutNotice = 3;
  // Counts before it compares: failures 1 and 2 return false and are retried silently, the third
  // returns true. Two failures of the configuration and one of a resource list reach the limit
  // together, as the count is zeroed by the notice's OK and not by a success.
  return ++mConnectResServerManager->mConnectErrorIndex >= kAttemptsWithoutNotice;
}

void Updater::ConnectResServer() {
  PATCHABLE(this);
  mConnectResServerManager->ShowConnecting();
  Start(DelayLoadAllWebConfig());
}

void Updater::DontConnectResServer() {
  PATCHABLE(this);
  Loop::Quit();
}

void Updater::OnLowQualityCallback() {
  PATCHABLE(this);
  Start(ICheckAPPResUpdate());
}

Routine Updater::ICheckAPPResUpdate() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  co_await EndOfFrame();
  CheckAPPResUpdate();
}

// With the debug switch nothing is updated, but the device needs its list all the same.
void Updater::CheckAPPResUpdate() {
  PATCHABLE(this);
  LoadingManager::Instance->FirstLoadingStyle = true;
  // The debug switch also skips the archive, as InitUpdater begins at the single assets.
  GlobalData::mDebug ? InitUpdater() : CheckForceUpdate();
}

void Updater::CheckForceUpdate() {
  PATCHABLE(this);
  ChannelMgr::Instance->CheckForceUpgrade({this, &Updater::CheckForceUpdateCallBack});
}

void Updater::CheckForceUpdateCallBack(bool need) {
  PATCHABLE(this, need);
  if (!need) {
    // Its answer is not waited for: the callback does nothing, and the archive starts right away.
    ChannelMgr::Instance->CheckGorvatchUpgrade({this, &Updater::CheckGorvatchUpgradeCallBack});
    return InitZipUpdater();
  }
  const ForceUpdateInfo* record =
      QualityManager::Instance->GetForceUpdateInfo(std::to_string(int(ChannelMgr::Instance->GetPlatform())));
  // There is nothing to open without an address, so the client quits instead of showing the panel.
  if (!record || record->mUrl.empty()) return Loop::Quit();
  mConnectResServerManager->ShowForceUpdate({this, &Updater::ForceUpdate}, record->mUrl);
}

// Goes no further than opening the address: neither the rest of the sequence nor a quit follows
// from here.
void Updater::ForceUpdate(const std::string& path) {
  PATCHABLE(this, path);
  Phone::OpenUrl(path);
}

void Updater::CheckGorvatchUpgradeCallBack(bool need) {
  PATCHABLE(this, need);
}

void Updater::PrepareFacade() {
  PATCHABLE(this);
  mConnectResServerManager->ShowResPrepareing();
  IResManager::Instance->Prepare({this, &Updater::ResPrepareComplete}, {this, &Updater::PrepareError});
}

void Updater::ResPrepareComplete() {
  PATCHABLE(this);
  // Only a flag is set, so Start2Main runs from OnFrame and not inside the resource manager's
  // callback.
  mReady2Main = true;
}

void Updater::PrepareError() {
  PATCHABLE(this);
  LogManager::LogError("PrepareError");
  mConnectResServerManager->ShowFixBtn();
}

void Updater::OnFrame() {
  PATCHABLE(this);
  // The exchange clears the flag before the call, so one preparation starts Main once.
  if (std::exchange(mReady2Main, false)) Start2Main();
}

void Updater::Start2Main() {
  PATCHABLE(this);
  // Set before the other steps, so that a configuration callback during them is already ignored.
  // Main comes last, when the configuration, the Lua data and the addresses have been set up.
  mHandedOver = true;
  mConnectResServerManager->ShowConnecting();
  IResManager::Instance->SetConfigData();
  IResManager::Instance->SetLuaData();
  ConfigUrlData::Init();
  RaiseEvent("AppTrack_DeviceActive");
  GetSceneObject().Add<Main>().SetConnectResServer(mConnectResServerManager.Get());
}

}  // namespace game
