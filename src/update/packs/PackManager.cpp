/*
 * Works in two phases. PrepareResource starts a routine that reads the device's list, then fetches
 * the server's and queues what is missing; until then StartLoadOnline finds an empty queue and
 * does nothing. CheckLoad hands the first of the queue to the shared worker. OnLoadComplete
 * records the item and has the list written, and OnWriteComplete takes it off the queue and calls
 * CheckLoad for the next. mCurrentData is set from the hand-over until that write has ended or
 * something has failed.
 */
#include "update/packs/PackManager.h"

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/storage/Files.h"
#include "update/threads/MutiThreadManager.h"

namespace game {

std::string PackManager::Version() const {
  PATCHABLE(this);
  return m_LocalVersion;
}

bool PackManager::NeedOnlineLoad() const {
  PATCHABLE(this);
  return mNeedOnlineLoad;
}

int PackManager::UpdatedSize() const {
  PATCHABLE(this);
  return mProgress;
}

int PackManager::UpdateTotalSize() const {
  PATCHABLE(this);
  return m_CurrentUpdateSize;
}

int PackManager::UpdatedNumber() const {
  PATCHABLE(this);
  return m_UpdatedResNumber;
}

int PackManager::UpdateTotalNumber() const {
  PATCHABLE(this);
  return m_UpdateTotalNumber;
}

// The managers share one worker, so that one item loads at a time.
void PackManager::OnCreated() {
  PATCHABLE(this);
  // The worker sits on the scene object of whichever manager is created first.
  if (!MutiThreadManager::Instance) GetSceneObject().Add<MutiThreadManager>();
}

std::string PackManager::LocalListPath() {
  PATCHABLE(this);
  return m_LocalResRootPath + "/" + ListName();
}

void PackManager::PrepareResource(const std::string& url) {
  PATCHABLE(this, url);
  m_ServerResRootPath = url;
  // The counters restart here, but the former queue stays until CompareWithRVL replaces it, and an
  // item that is loading goes on.
  m_CurrentUpdateSize = m_UpdatedSize = m_UpdatedResNumber = m_UpdateTotalNumber = mProgress = 0;
  Start(CheckNeedLoadOnline());
}

Routine PackManager::CheckNeedLoadOnline() {
  PATCHABLE_ROUTINE(this);
  co_await GetLocalResVersion();
}

Routine PackManager::GetLocalResVersion() {
  PATCHABLE_ROUTINE(this);
  co_await ParserLocalRVL();
  co_await GetHighResVersion();
}

Routine PackManager::GetHighResVersion() {
  PATCHABLE_ROUTINE(this);
  constexpr int kTimeoutSeconds = 30;
  std::string address = m_ServerResRootPath + "/" + ListName();
  Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kTimeoutSeconds);
  co_await request->Answer();
  // Leaving here keeps the former queue and raises no success event.
  if (!request->IsOk()) co_return OnListNotFetched(*request, address);
  try {
    m_ServerRVLDic = ParserResVersionList(request->Body(), m_ServerVersion);
  } catch (const Error& error) {
    LogManager::LogError(address, ": ", error.what());
    co_return OnListNotFetched(*request, address);
  }
  co_await CompareWithRVL();
  for (const Own<VersionAssetData>& item : m_UpdateResList)
    m_CurrentUpdateSize = AddKilobytes(m_CurrentUpdateSize, *item);
  OnConnectResServerSuccessEvent();
}

// Without a list that can be read, all is loaded anew.
Routine PackManager::ParserLocalRVL() {
  PATCHABLE_ROUTINE(this);
  co_await NextFrame();
  // Cleared before the read, so that a failure can't leave the entries of an earlier check, which
  // would hide missing items.
  m_LocalRVLDic.clear();
  try {
    std::optional<std::string> text = ReadFile(LocalListPath());
    if (!text) co_return LogManager::LogError("file not exist:", LocalListPath());
    m_LocalRVLDic = ParserResVersionList(*text, m_LocalVersion);
  } catch (const std::exception& error) {
    LogManager::LogError(LocalListPath(), ": ", error.what());
  }
}

AssetTable PackManager::ParserResVersionList(const std::string& xml, std::string& version) {
  PATCHABLE(this, xml, version);
  ResVersionList list = ResVersionList::Parse(xml, ResVersionList::Form::Pack);
  // Set after the parsing, so that a list that raises leaves the caller's version as it was.
  version = list.version;
  return std::move(list.assets);
}

Routine PackManager::CompareWithRVL() {
  PATCHABLE_ROUTINE(this);
  co_await NextFrame();
  m_UpdateResList = ResVersionList::Missing(m_LocalRVLDic, m_ServerRVLDic);
  m_UpdateTotalNumber = int(m_UpdateResList.size());
  // Raised here but not lowered: that happens once the queue has been worked off.
  if (!m_UpdateResList.empty()) mNeedOnlineLoad = true;
}

void PackManager::StartLoadOnline() {
  PATCHABLE(this);
  CheckLoad();
}

// An item of its own that still loads is followed by the next. For another's it waits.
void PackManager::CheckLoad() {
  PATCHABLE(this);
  // True also while another manager has the worker. It says that loading is wanted, and
  // LoadOnceIdle looks at it after the wait.
  IsLoading = !m_UpdateResList.empty();
  if (!IsLoading) return;
  if (IsWorkerIdle()) {
    // The item also stays in the queue until its record is written, so a failure needn't put it
    // back.
    mCurrentData = m_UpdateResList.front();
    StartLoad();
  } else if (!mCurrentData && !std::exchange(mAwaitsWorker, true)) {
    // One waiting routine is enough, hence mAwaitsWorker. With mCurrentData set none is needed, as
    // OnWriteComplete goes on by itself.
    Start(LoadOnceIdle());
  }
}

bool PackManager::IsWorkerIdle() {
  const MutiThreadManager& worker = *MutiThreadManager::Instance;
  // An item takes a download and then a write of the list, so both must be at rest.
  return worker.LoadStatus == TreadStatus::DONE && worker.WriteStatus == TreadStatus::DONE;
}

Routine PackManager::LoadOnceIdle() {
  // A pause ends the wait too, so that the routine doesn't linger.
  co_await Until([this] { return !IsLoading || IsWorkerIdle(); });
  // Cleared before CheckLoad, which must be able to wait again if another manager has taken the
  // worker first.
  mAwaitsWorker = false;
  if (IsLoading) CheckLoad();
}

// The worker's reports are this manager's for as long as its item takes.
void PackManager::StartLoad() {
  PATCHABLE(this);
  MutiThreadManager& worker = *MutiThreadManager::Instance;
  worker.OnLoadProgress = {this, &PackManager::OnLoadProgress};
  worker.OnLoadComplete = {this, &PackManager::OnLoadComplete};
  worker.OnWriteComplete = {this, &PackManager::OnWriteComplete};
  // An entry that isn't an OnlineAssetData raises std::bad_cast.
  LoadItem(dynamic_cast<OnlineAssetData&>(*mCurrentData));
}

void PackManager::OnLoadProgress(int p) {
  PATCHABLE(this, p);
  // The worker counts from zero for each download, so the finished items are added: 300 done and
  // 120 now give 420. The sum is made in 64 bits and capped, as it could overflow an int.
  if (mCurrentData) mProgress = int(std::min<int64_t>(int64_t(p) + m_UpdatedSize, INT32_MAX));
}

void PackManager::OnLoadComplete() {
  PATCHABLE(this);
  if (!mCurrentData) return;  // a script's own job
  if (!MutiThreadManager::Instance->LoadSucceeded) return PauseAfterFailure();
  m_LocalRVLDic[mCurrentData->name] = mCurrentData;
  // The whole list is written after every item, so that an interruption costs no more than the
  // current one.
  WriteLocalRVL();
}

void PackManager::WriteLocalRVL() {
  PATCHABLE(this);
  // Without a write there is no OnWriteComplete either; the entry that OnLoadComplete has just
  // added rules that out.
  if (!m_LocalRVLDic.empty())
    MutiThreadManager::Instance->Write(
        LocalListPath(), ResVersionList::ToXml(VersionToRecord(), m_LocalRVLDic, ResVersionList::Form::Pack));
}

void PackManager::OnWriteComplete() {
  PATCHABLE(this);
  if (!mCurrentData) return;
  if (!MutiThreadManager::Instance->WriteSucceeded) return PauseAfterFailure();
  Own<VersionAssetData> item = std::exchange(mCurrentData, nullptr);
  ++m_UpdatedResNumber;
  // The listed size replaces what the download reported: with 300 done and an item listed at 125,
  // progress settles at 425 even if 420 was shown.
  mProgress = m_UpdatedSize = AddKilobytes(m_UpdatedSize, *item);
  if (!m_UpdateResList.empty() && m_UpdateResList.front()->md5 == item->md5 &&
      m_UpdateResList.front()->name == item->name)
    m_UpdateResList.pop_front();  // unless a new check has put another first
  if (m_UpdateResList.empty()) {
    IsLoading = mNeedOnlineLoad = false;
    OnAllLoaded();
  } else if (IsLoading) {
    // If loading was paused meanwhile, the rest stays queued for the next StartLoadOnline.
    CheckLoad();
  }
}

void PackManager::PauseAfterFailure() {
  PATCHABLE(this);
  // The queue and mNeedOnlineLoad stay as they are, which is what lets a later start repeat the
  // item.
  mCurrentData = nullptr;
  IsLoading = false;
  mFailureTime = Time::SinceStart();
}

}  // namespace game
