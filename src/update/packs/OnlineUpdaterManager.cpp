/*
 * Fills in the steps of PackManager for plain files and decides in each frame whether to begin or
 * to break off. A check must first have found something missing; then loading starts by itself
 * when scene, network and the rest after a failure allow it. Once it runs, only a lost connection
 * ends it here, not leaving the town.
 */
#include "update/packs/OnlineUpdaterManager.h"

#include "app/log/LogManager.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "platform/phone/PluginsManager.h"
#include "session/commands/GameCommand.h"
#include "update/threads/MutiThreadManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

std::string OnlineUpdaterManager::GetOnlineRVL() {
  PATCHABLE(this);
  return ServerOnlineRVL;
}

void OnlineUpdaterManager::StartLoadOnline() {
  PATCHABLE(this);
  LogManager::LogError("StartLoadOnline+++++++++++++++++");
  PackManager::StartLoadOnline();
}

void OnlineUpdaterManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  PackManager::OnCreated();
  m_LocalResRootPath = AppPaths::Persistent();
}

void OnlineUpdaterManager::OnFrame() {
  PATCHABLE(this);
  constexpr const char* kMainTown = "10600001";
  constexpr double kRestSeconds = 10;  // after an item that the server or the disk has failed
  if (!PluginsManager::Instance) return;
  if (IsLoading) {
    if (!PluginsManager::Instance->IsUnConnect()) return;
    // This comes before Close, which delivers the reports at once: a download that had just ended
    // is still recorded, but OnWriteComplete then doesn't begin the next item.
    IsLoading = false;
    if (mCurrentData) MutiThreadManager::Instance->Close();  // it may only wait for another's item
    // Closing counts as a failed item and sets the time; clearing it lets loading resume as soon
    // as Wi-Fi is back.
    mFailureTime.reset();
  } else if (mNeedOnlineLoad && LoadingManager::Instance && PluginsManager::Instance->IsWifiConnect() &&
             LoadingManager::Instance->CurrentSceneName() == kMainTown &&
             (!mFailureTime || Time::SinceStart() - *mFailureTime > kRestSeconds)) {
    // After a failure at 100 seconds this is first reached past 110.
    StartLoadOnline();
  }
}

std::string OnlineUpdaterManager::ListName() {
  PATCHABLE(this);
  return GetOnlineRVL();
}

std::string OnlineUpdaterManager::VersionToRecord() {
  PATCHABLE(this);
  // Loading items leaves the version as the device's list had it.
  return m_LocalVersion;
}

void OnlineUpdaterManager::OnListNotFetched(HttpRequest& request, const std::string& address) {
  PATCHABLE(this, request, address);
  // An answer that is neither an error nor a success passes in silence. A successful one gets here
  // when its list can't be parsed.
  if (!request.IsError() && !request.IsOk()) return;
  OnConnectResServerErrorEvent();
  LogManager::LogError("GetOnlineResVersion error");
}

void OnlineUpdaterManager::LoadItem(const OnlineAssetData& item) {
  PATCHABLE(this, item);
  bool isVideo = item.path.find("Video/") != std::string::npos;
  // The same relative name serves for the server and the device: path "a/b" with MD5 "9f" gives
  // "a/b/9f", a video its plain name.
  MutiThreadManager::Instance->Load(m_ServerResRootPath, isVideo ? item.name : item.path + "/" + item.md5,
                                    m_LocalResRootPath, item.md5);
}

void OnlineUpdaterManager::OnAllLoaded() {
  PATCHABLE(this);
  GameCommand::SendOnlineResloadState(1);
}

Routine OnlineUpdaterManager::ParserLocalRVL() {
  PATCHABLE_ROUTINE(this);
  LogManager::LogError("localPath : ", LocalListPath());
  co_await PackManager::ParserLocalRVL();
}

}  // namespace game
