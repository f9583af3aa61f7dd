#include "update/assets/HighResUpdater.h"

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "engine/http/HttpRequest.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Md5.h"
#include "resources/ResourceFolder.h"
#include "update/archive/PackedArchive.h"

namespace game {

namespace {

constexpr int kPackNotFetched = 404, kPackNotWritten = 201;
constexpr int kPackTimeoutSeconds = 30, kPackAttempts = 3;

}  // namespace

void HighResUpdater::OnCreated() {
  PATCHABLE(this);
  m_LocalResRootPath = AppPaths::Persistent() / "HighRes";
}

std::string HighResUpdater::GetRVL() {
  PATCHABLE(this);
  return "HighResVersionZip.xml";
}

void HighResUpdater::SetResServerUrl(const std::string& url) {
  PATCHABLE(this, url);
  m_ServerResRootPath = url;
}

void HighResUpdater::PrepareResource() {
  PATCHABLE(this);
  ResetCounters();
  Start(CheckLocalAssets());
}

Routine HighResUpdater::CheckLocalAssets() {
  PATCHABLE_ROUTINE(this);
  if (!m_LocalRVLDic.IsThere()) co_await ParserLocalRVL();
  CheckLocalFinished(m_LocalRVLDic.IsThere());
}

void HighResUpdater::CheckLocalFinished(bool update) {
  PATCHABLE(this, update);
  if (!CompareVersion(m_LocalVersion, m_ServerVersion)) m_LocalVersion = m_ServerVersion;
  CheckLocalFinishedEvent(update);
  DropServerList();
}

void HighResUpdater::CheckUpdater() {
  PATCHABLE(this);
  if (m_ServerResRootPath.empty()) return LogManager::LogError("Resources Server Url is null...");
  ResetCounters();
  Start(OnUpdateVersionRes());
}

Routine HighResUpdater::OnUpdateVersionRes() {
  PATCHABLE_ROUTINE(this);
  if (!m_LocalRVLDic.IsThere()) co_await ParserLocalRVL();
  std::string address = m_ServerResRootPath + "/" + GetServerRVL();
  Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kPackTimeoutSeconds);
  co_await request->Answer();
  if (request->IsError()) Log::Error("OnUpdateVersionRes error:" + address);
  if (!TakeServerList(*request)) co_return OnConnectResServerErrorEvent(request->Status());
  co_await CompareWithRVL();
  m_UpdateResList.empty() ? EndUpdate() : CheckUpdateEvent(true);
}

Routine HighResUpdater::UpdateNewRes(Own<VersionAssetData> assetData) {
  PATCHABLE_ROUTINE(this, assetData);
  co_await DownloadAssetBundle(assetData);
}

Routine HighResUpdater::DownloadAssetBundle(Own<VersionAssetData> data) {
  PATCHABLE_ROUTINE(this, data);
  std::string address = GetAssetServerPath(data, data->md5);
  Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kPackTimeoutSeconds);
  co_await request->Answer();
  if (!request->IsOk()) Log::Error("404:" + address);
  int fault = !request->IsOk()                            ? kPackNotFetched
              : !CheckDataValid(data, request->Body())    ? kDamaged
              : !WriteAssetOnLocal(data, request->Body()) ? kPackNotWritten
                                                          : 0;
  if (fault == 0) co_return FinishAsset(data);
  SendErrorCode(fault);
  RetryOrGiveUp(fault == kPackNotWritten ? 1 : kPackAttempts, fault);
}

bool HighResUpdater::CheckDataValid(const Own<VersionAssetData>& data, const std::string& bytes) {
  PATCHABLE(this, data, bytes);
  return Md5::Same(LowerCase(GetMd5(bytes)), data->md5);
}

std::string HighResUpdater::GetMd5(const std::string& bytes) {
  PATCHABLE(this, bytes);
  return GameTools::GetMd5({bytes.begin(), bytes.end()});
}

bool HighResUpdater::WriteAssetOnLocal(const Own<VersionAssetData>& data, const std::string& bytes) {
  PATCHABLE(this, data, bytes);
  if (!ParseBytes2File(0, bytes)) return false;
  UpdateLocalRVL(data);
  WriteLocalRVL();
  return true;
}

// A record whose name leads elsewhere is passed over.
bool HighResUpdater::ParseBytes2File(int index, const std::string& bytes) {
  PATCHABLE(this, index, bytes);
  try {
    PackedArchive archive =
        PackedArchive::OfBytes(std::string_view(bytes).substr(index), PackedArchive::Stride::ByRest);
    while (archive.Next())
      if (ResourceFolder::Place(m_LocalResRootPath, archive.Name())) archive.ExtractWhole(m_LocalResRootPath);
    archive.FlushExtracted();
    return true;
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    return false;
  }
}

}  // namespace game
