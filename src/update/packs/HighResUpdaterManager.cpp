/*
 * Fills in the steps of PackManager for a set of archives and keeps a flag for whether the set is
 * complete. The flag falls when the device's list yields no entries, is decided anew by the
 * comparison with the server's list, and rises once the last item is recorded. OnAllLoaded merely
 * notes the end; this manager's next OnFrame raises the event, once.
 */
#include "update/packs/HighResUpdaterManager.h"

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "engine/http/HttpRequest.h"
#include "engine/storage/AppPaths.h"
#include "update/threads/MutiThreadManager.h"

namespace game {

bool HighResUpdaterManager::HasHighRes() const {
  PATCHABLE(this);
  return mHasHighRes;
}

std::string HighResUpdaterManager::GetHighRVL() {
  PATCHABLE(this);
  return ServerHighRVL;
}

void HighResUpdaterManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  PackManager::OnCreated();
  m_LocalResRootPath = AppPaths::Persistent() / "HighRes";
}

void HighResUpdaterManager::OnFrame() {
  PATCHABLE(this);
  if (std::exchange(mLoadCompleteDispatch, false)) RaiseEvent("FinashHighResLoad");
}

std::string HighResUpdaterManager::ListName() {
  PATCHABLE(this);
  return GetHighRVL();
}

std::string HighResUpdaterManager::VersionToRecord() {
  PATCHABLE(this);
  // The list bears the server's version from the first recorded item on, while others may still be
  // missing.
  return m_ServerVersion;
}

void HighResUpdaterManager::OnListNotFetched(HttpRequest& request, const std::string& address) {
  PATCHABLE(this, request, address);
  // A list that arrived but couldn't be parsed ends here too, with the status of its answer.
  OnConnectResServerErrorEvent(request.Status());
  if (request.IsError()) LogManager::LogError("GetHighResVersion error:", address);
}

void HighResUpdaterManager::LoadItem(const OnlineAssetData& item) {
  PATCHABLE(this, item);
  MutiThreadManager::Instance->LoadZip(m_ServerResRootPath, item.path + "/" + item.md5, m_LocalResRootPath,
                                       item.md5);
}

void HighResUpdaterManager::OnAllLoaded() {
  PATCHABLE(this);
  mHasHighRes = mLoadCompleteDispatch = true;
}

Routine HighResUpdaterManager::ParserLocalRVL() {
  PATCHABLE_ROUTINE(this);
  co_await PackManager::ParserLocalRVL();
  if (m_LocalRVLDic.empty()) mHasHighRes = false;
}

Routine HighResUpdaterManager::CompareWithRVL() {
  PATCHABLE_ROUTINE(this);
  co_await PackManager::CompareWithRVL();
  // Unlike the base, this also withdraws the need to load when nothing is missing.
  mHasHighRes = m_UpdateResList.empty();
  mNeedOnlineLoad = !mHasHighRes;
}

}  // namespace game
