#include "update/assets/ResourcesUpdater.h"

#include <pugixml.hpp>

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "engine/assets/PackageFile.h"
#include "engine/core/Log.h"
#include "engine/http/HttpRequest.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "platform/reporting/Analytics.h"
#include "resources/ResourceFolder.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

constexpr int kListUnreadable = 20001, kAssetNotWritten = 10000;
constexpr int kListTimeoutSeconds = 50, kAssetTimeoutSeconds = 500;

}  // namespace

void ResourcesUpdater::OnCreated() {
  PATCHABLE(this);
  m_StreamResRootPath = PackageFile::PackageLocation();
  m_LocalResRootPath = AppPaths::Persistent();
  m_ServerResRootPath = "";
}

std::string ResourcesUpdater::GetRVL() {
  PATCHABLE(this);
  return ResVersionList::FileName();
}

std::string ResourcesUpdater::GetServerAppRVL() {
  PATCHABLE(this);
  return "AppResVersion" + GlobalData::AppVersion() + ".xml";
}

// The phone's player opens a video by its name.
std::string ResourcesUpdater::FileOf(const VersionAssetData& data, const std::string& md5) {
  PATCHABLE(this, data, md5);
  return GetAssetPath(data.name).find("Video/") != std::string::npos ? data.name
                                                                     : AssetUpdater::FileOf(data, md5);
}

void ResourcesUpdater::PrepareResource() {
  PATCHABLE(this);
  ResetCounters();
  Start(MoveStreamingAssets());
}

Routine ResourcesUpdater::MoveStreamingAssets() {
  PATCHABLE_ROUTINE(this);
  if (!m_LocalRVLDic.IsThere()) co_await ParserLocalRVL();
  if (m_LocalRVLDic.IsThere()) GlobalData::ResVersion = m_LocalVersion;
  if (m_LocalRVLDic.IsThere() || CopyPackagedList()) co_return MoveResFinished();
  mCheckLocalRVL = false;
  CheckErrorEvent(kListNotCopied);
}

// A package without a list is no fault: then all is downloaded.
bool ResourcesUpdater::CopyPackagedList() {
  PATCHABLE(this);
  std::string packaged = m_StreamResRootPath + "/" + GetRVL(), copy = m_LocalResRootPath + "/" + GetRVL(),
              text;
  try {
    text = PackageFile::ReadAll(packaged);
  } catch (const Error&) {
    LogManager::LogError("path load error:", packaged);
    return true;
  }
  try {
    if (std::filesystem::exists(copy)) return true;
    std::string version = ResVersionList::Parse(text).version;
    ReplaceFile(copy, text);
    GlobalData::ResVersion = version;
    return true;
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    return false;
  }
}

void ResourcesUpdater::MoveResFinished() {
  PATCHABLE(this);
  MoveResFinishedEvent();
  DropServerList();
}

void ResourcesUpdater::OnListUnreadable() {
  PATCHABLE(this);
  mCheckLocalRVL = false;
  CheckErrorEvent(kListUnreadable);
}

void ResourcesUpdater::SetResServerUrl(const std::vector<std::string>& url) {
  PATCHABLE(this, url);
  m_ServerResRootPathArr = url;
  if (m_ServerResRootPathIndex < 0) SetServerResRootPath();
}

void ResourcesUpdater::SetServerResRootPath() {
  PATCHABLE(this);
  if (size_t(m_ServerResRootPathIndex) >= m_ServerResRootPathArr.size()) m_ServerResRootPathIndex = 0;
  if (!m_ServerResRootPathArr.empty()) m_ServerResRootPath = m_ServerResRootPathArr[m_ServerResRootPathIndex];
}

void ResourcesUpdater::CheckUpdater() {
  PATCHABLE(this);
  if (m_ServerResRootPathArr.empty()) {
    LogManager::LogError("Resources Server Url is null...");
    return OnConnectResServerErrorEvent(0);
  }
  SetServerResRootPath();
  ResetCounters();
  Start(OnUpdateAppVersionRes());
}

Routine ResourcesUpdater::OnUpdateAppVersionRes() {
  PATCHABLE_ROUTINE(this);
  if (!m_LocalRVLDic.IsThere()) co_await ParserLocalRVL();
  if (!mCheckLocalRVL) co_return;
  std::string address = m_ServerResRootPath + "/" + GetServerAppRVL();
  Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kListTimeoutSeconds);
  co_await request->Answer();
  if (request->IsError()) Log::Information("OnUpdateAppVersionRes error:" + address);
  if (!TakeServerVersion(*request)) co_return FailCheck("error_load_appversionxml", address, *request);
  if (!CompareVersion(m_LocalVersion, m_ServerVersion)) co_return co_await OnUpdateVersionRes();
  LoadingManager::Instance->FirstLoadingStyle = true;
  EndUpdate();
}

// The probe has the form of a list, but only its version counts.
bool ResourcesUpdater::TakeServerVersion(HttpRequest& request) {
  PATCHABLE(this, request);
  pugi::xml_document document;
  if (!request.IsOk() || !document.load_buffer(request.Body().data(), request.Body().size()) ||
      !document.child("root"))
    return false;
  m_ServerVersion = document.child("root").attribute("version").value();
  return true;
}

Routine ResourcesUpdater::OnUpdateVersionRes() {
  PATCHABLE_ROUTINE(this);
  if (!m_LocalRVLDic.IsThere()) co_await ParserLocalRVL();
  if (!mCheckLocalRVL) co_return;
  std::string address = m_ServerResRootPath + "/" + GetServerRVL();
  Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kListTimeoutSeconds);
  co_await request->Answer();
  if (!TakeServerList(*request)) co_return FailCheck("error_load_resversionxml", address, *request);
  co_await CompareWithRVL();
  LoadingManager::Instance->FirstLoadingStyle = m_UpdateResList.empty();
  m_UpdateResList.empty() ? EndUpdate() : CheckUpdateEvent(true);
}

// A root that answers with something else than a list is as good as dead.
void ResourcesUpdater::FailCheck(const std::string& kind, const std::string& address, HttpRequest& request) {
  PATCHABLE(this, kind, address, request);
  Analytics::ReportFailureOnce(kind, address);
  if (request.IsError() || request.IsOk()) ++m_ServerResRootPathIndex;
  OnConnectResServerErrorEvent(request.Status());
}

// What the device has already is taken before the player is asked, and told the size of the rest.
Routine ResourcesUpdater::CompareWithRVL() {
  PATCHABLE_ROUTINE(this);
  constexpr int kKilobytesPerFrame = 8 << 10;
  co_await AssetUpdater::CompareWithRVL();
  const AssetQueue pending = std::exchange(m_UpdateResList, {});
  int taken = 0;
  for (const Own<VersionAssetData>& asset : pending) {
    if (!TakeStored(asset)) {
      m_UpdateResList.push_back(asset);
    } else if ((taken = AddKilobytes(taken, *asset)) >= kKilobytesPerFrame) {
      taken = 0;
      co_await NextFrame();
    }
  }
  CountPending();
}

// A run that was cut short, or the archive, may have left the file without recording it.
bool ResourcesUpdater::TakeStored(const Own<VersionAssetData>& data) {
  PATCHABLE(this, data);
  const std::string file = GetAssetLocalPath(data, data->md5);
  if (!Md5::Same(Md5::OfFile(file), data->md5)) return false;
  mWritten.push_back(file);
  Record(data);
  return true;
}

Routine ResourcesUpdater::UpdateNewRes(Own<VersionAssetData> assetData) {
  PATCHABLE_ROUTINE(this, assetData);
  co_await EndOfFrame();
  co_await EndOfFrame();
  co_await DownloadAssetBundle(assetData);
}

Routine ResourcesUpdater::DownloadAssetBundle(Own<VersionAssetData> data) {
  PATCHABLE_ROUTINE(this, data);
  co_await EndOfFrame();
  if (!TakeStored(data)) {  // assets of the same content share a file
    std::string address = GetAssetServerPath(data, data->md5);
    Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kAssetTimeoutSeconds);
    co_await request->Answer();
    if (!request->IsOk() || !CheckDataValid(data, request->Body())) {
      constexpr int kFewestAttempts = 3;
      int code = request->IsOk() ? kDamaged : request->Status();
      Analytics::ReportFailureOnce("error_load_ab", address);
      ++m_ServerResRootPathIndex;
      SetServerResRootPath();
      SendErrorCode(code);
      co_return RetryOrGiveUp(std::max(kFewestAttempts, int(m_ServerResRootPathArr.size())), code);
    }
    if (!WriteAssetOnLocal(data, request->Body())) co_return;
  }
  co_await EndOfFrame();
  co_await EndOfFrame();
  FinishAsset(data);
}

bool ResourcesUpdater::WriteAssetOnLocal(const Own<VersionAssetData>& data, const std::string& bytes) {
  PATCHABLE(this, data, bytes);
  try {
    auto place = ResourceFolder::Place(m_LocalResRootPath, FileOf(*data, data->md5));
    if (!place) throw Error("'{}' is no place for an asset", data->name);
    UnfinishedFile file(*place);
    file.Write(bytes);
    file.Finish();
    mWritten.push_back(*place);
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    WriteErrorEvent(kAssetNotWritten);
    return false;
  }
  Record(data);
  return true;
}

// Writing a long list for each asset would cost as the square of their number, and each writing waits for the
// disk. Little is lost by waiting: the next run finds the files that the list doesn't have yet.
void ResourcesUpdater::Record(const Own<VersionAssetData>& data) {
  PATCHABLE(this, data);
  constexpr size_t kFewestAtOnce = 500;
  UpdateLocalRVL(data);
  if (mUnrecorded >= std::max(kFewestAtOnce, m_LocalRVLDic.size() / 2)) WriteLocalRVL();
}

// The client runs what the list says: it doesn't start on one that lacks the new assets.
void ResourcesUpdater::EndUpdate() {
  PATCHABLE(this);
  std::string before = std::exchange(m_LocalVersion, m_ServerVersion);
  bool isCurrent = before == m_ServerVersion && !m_ServerRVLDic.IsThere();
  if (!isCurrent && !WriteLocalRVL() && mUnrecorded > 0) {
    m_LocalVersion = before;
    return WriteErrorEvent(kAssetNotWritten);
  }
  GlobalData::ResVersion = m_ServerVersion;
  CheckUpdateEvent(false);
  RemoveUpdater();
}

}  // namespace game
