#include "update/archive/ZipUpdater.h"

#include <sstream>

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "engine/assets/PackageFile.h"
#include "engine/core/text/ParseXml.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/AppPaths.h"
#include "platform/reporting/Analytics.h"
#include "update/archive/HttpZipWebRequestDownLoad.h"
#include "update/archive/PackedArchive.h"

namespace game {

namespace {

constexpr int kArchiveUnusable = 3004, kFileNotWritten = 10000, kVersionNotWritten = 10001;

std::optional<int> NumberOfRoot(const std::string& xml, const char* attribute) {
  pugi::xml_document document;
  if (!document.load_buffer(xml.data(), xml.size())) return std::nullopt;
  return ReadNumber<int>(document.child("root").attribute(attribute).value());
}

}  // namespace

int ZipUpdater::UpdatedSize() const {
  PATCHABLE(this);
  return m_UpdatedSize;
}

int ZipUpdater::UpdateTotalSize() const {
  PATCHABLE(this);
  return m_CurrentUpdateSize;
}

int ZipUpdater::LoadState() const {
  PATCHABLE(this);
  return m_LoadState;
}

float ZipUpdater::UnCompressProgress() const {
  PATCHABLE(this);
  return m_UnCompressProgress;
}

void ZipUpdater::OnCreated() {
  PATCHABLE(this);
  m_StreamResRootPath = PackageFile::PackageLocation();
  m_LocalResRootPath = AppPaths::Persistent();
}

void ZipUpdater::PrepareResource() {
  PATCHABLE(this);
  m_UpdatedSize = m_CurrentUpdateSize = 0;
  Start(StartPrepare());
}

Routine ZipUpdater::StartPrepare() {
  PATCHABLE_ROUTINE(this);
  Start(ParserLocalRVL());
  co_await NextFrame();
}

// Until it has recorded one, the device has the version that the app was built with.
Routine ZipUpdater::ParserLocalRVL() {
  PATCHABLE_ROUTINE(this);
  co_await NextFrame();
  std::string path = m_LocalResRootPath + "/" + RVL;
  try {
    if (!std::filesystem::exists(path)) path = m_StreamResRootPath + "/" + RVL;
    ParserLocalZipVersion(PackageFile::ReadAll(path));
  } catch (const std::exception&) {
    LogManager::LogError("path load error:", path);
  }
}

void ZipUpdater::ParserLocalZipVersion(const std::string& xml) {
  PATCHABLE(this, xml);
  m_LocalVersion = NumberOfRoot(xml, "version").value_or(m_LocalVersion);
}

void ZipUpdater::SetResServerUrl(const std::vector<std::string>& url) {
  PATCHABLE(this, url);
  m_ServerResRootPathArr = url;
  if (m_ServerResRootPathIndex < 0) TakeNextRoot();
}

void ZipUpdater::TakeNextRoot() {
  PATCHABLE(this);
  if (m_ServerResRootPathArr.empty()) return;
  m_ServerResRootPathIndex = int((size_t(m_ServerResRootPathIndex) + 1) % m_ServerResRootPathArr.size());
  m_ServerResRootPath = m_ServerResRootPathArr[m_ServerResRootPathIndex];
}

void ZipUpdater::CheckUpdater() {
  PATCHABLE(this);
  if (!m_ServerResRootPath.IsThere()) {
    LogManager::LogError("Resources Server Url is null...");
    return OnConnectResServerErrorEvent(0);
  }
  m_UpdatedSize = m_CurrentUpdateSize = 0;
  Start(OnUpdateVersionRes());
}

Routine ZipUpdater::OnUpdateVersionRes() {
  PATCHABLE_ROUTINE(this);
  constexpr int kTimeoutSeconds = 30;
  if (m_LocalVersion == 0) co_await ParserLocalRVL();
  for (size_t asked = 1;; ++asked) {
    std::string address = m_ServerResRootPath + "/" + RVL;
    Own<HttpRequest> request = HttpRequest::Get(ComTool::FormatTickUrl(address), kTimeoutSeconds);
    co_await request->Answer();
    if (request->IsOk() && TakeServerVersion(request->Body())) break;
    if (request->IsError() || request->IsOk()) LogManager::LogError("OnUpdateZipVersionRes error:", address);
    TakeNextRoot();
    if (asked >= m_ServerResRootPathArr.size()) co_return OnConnectResServerErrorEvent(request->Status());
  }

  int64_t stored = HttpZipWebRequestDownLoad::BytesOnDisk(m_LocalResRootPath, m_ServerVersion);
  if (stored > 0 && stored >= m_ServerSize) co_return Start(ReleaseFiles());
  m_CurrentUpdateSize = m_ServerSize - int(stored);
  CheckUpdateEvent(m_LocalVersion < m_ServerVersion);
}

bool ZipUpdater::TakeServerVersion(const std::string& xml) {
  PATCHABLE(this, xml);
  std::optional<int> version = NumberOfRoot(xml, "version"), size = NumberOfRoot(xml, "size");
  if (!version || !size || *size < 0) return false;
  m_ServerVersion = *version;
  m_ServerSize = *size;
  return true;
}

void ZipUpdater::StartUpdate() {
  PATCHABLE(this);
  constexpr int kTimeoutSeconds = 300;
  auto& download = SceneObject::Create("load_zip").Add<HttpZipWebRequestDownLoad>();
  download.mHttpWebRequestProgressCallback = {this, &ZipUpdater::ZipResProgressCallback};
  download.mHttpWebRequestCompleteCallback = {this, &ZipUpdater::ZipResCompleteCallback};
  download.mHttpWebRequestErrorCallback = {this, &ZipUpdater::ZipResErrorCallback};
  download.mHttpWebWriteErrorCallback = {this, &ZipUpdater::ZipWriteErrorCallback};
  download.RequestTimeOut = kTimeoutSeconds;
  download.LocalRoot = m_LocalResRootPath;
  download.StartLoad(fmt::format("{}/Zip{}.zab", m_ServerResRootPath, m_ServerVersion), m_ServerVersion);
  m_LoadState = 0;
}

void ZipUpdater::ZipResProgressCallback(int loadSize) {
  PATCHABLE(this, loadSize);
  m_UpdatedSize += loadSize;
  // A server that ignores the range of a resumed download begins anew.
  const int64_t stored = HttpZipWebRequestDownLoad::BytesOnDisk(m_LocalResRootPath, m_ServerVersion);
  m_CurrentUpdateSize = int(std::clamp<int64_t>(m_ServerSize - stored + m_UpdatedSize, 0, INT32_MAX));
  OnUpdatingEvent();
}

void ZipUpdater::ZipResCompleteCallback() {
  PATCHABLE(this);
  LogManager::LogError("ZipResCompleteCallback");
  Start(ReleaseFiles());
}

void ZipUpdater::ZipResErrorCallback(int code) {
  PATCHABLE(this, code);
  TakeNextRoot();
  UpdateErrorEvent(code);
}

void ZipUpdater::ZipWriteErrorCallback(int code) {
  PATCHABLE(this, code);
  WriteErrorEvent(code);
}

// A damaged archive is thrown away, so that the next attempt downloads it anew; after a failed write it
// stays.
Routine ZipUpdater::ReleaseFiles() {
  PATCHABLE_ROUTINE(this);
  m_LoadState = 1;
  co_await Seconds(0.5);
  std::string path = HttpZipWebRequestDownLoad::TempFile(m_LocalResRootPath, m_ServerVersion), name;
  try {
    std::error_code missing;
    if (std::filesystem::file_size(path, missing) != uintmax_t(m_ServerSize))
      throw PackedArchive::Damaged("{} is missing, or hasn't {} bytes", path, m_ServerSize);
    PackedArchive archive = PackedArchive::OfFile(path, PackedArchive::Stride::ByLengths);
    while (archive.Next()) {
      name = archive.Name();
      while (!archive.Extract(m_LocalResRootPath)) co_await EndOfFrame();
      m_UnCompressProgress = archive.Progress();
      OnUpdatingEvent();
      co_await EndOfFrame();
      co_await EndOfFrame();
    }
    archive.FlushExtracted();
  } catch (const PackedArchive::Damaged& error) {
    LogManager::LogError(error.what());
    m_LoadState = 0;
    DeleteArchive();
    TakeNextRoot();
    co_return UpdateErrorEvent(kArchiveUnusable);
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    Analytics::ReportFailureOnce("error_release_zip", name);
    m_LoadState = 0;
    co_return WriteErrorEvent(kFileNotWritten);
  }
  co_await EndUpdate();
}

void ZipUpdater::DeleteArchive() {
  PATCHABLE(this);
  std::error_code ignored;
  std::filesystem::remove(HttpZipWebRequestDownLoad::TempFile(m_LocalResRootPath, m_ServerVersion), ignored);
}

// The archive goes last: an end in between costs another unpacking, not another download.
Routine ZipUpdater::EndUpdate() {
  PATCHABLE_ROUTINE(this);
  co_await EndOfFrame();
  if (!WriteLocalRVL()) co_return;
  co_await EndOfFrame();
  DeleteArchive();
  co_await EndOfFrame();
  EndUpdateEvent();
  RemoveUpdater();
}

bool ZipUpdater::WriteLocalRVL() {
  PATCHABLE(this);
  try {
    SaveXML(m_LocalResRootPath, "ZipVersion", fmt::format("<root version='{}'></root>", m_ServerVersion));
    return true;
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    m_LoadState = 0;
    WriteErrorEvent(kVersionNotWritten);
    return false;
  }
}

void ZipUpdater::SaveXML(const std::string& path, const std::string& xmlName, const std::string& xmlStr) {
  PATCHABLE(path, xmlName, xmlStr);
  const pugi::xml_document document = ParseXml(xmlStr, xmlName + ".xml");
  std::ostringstream text;
  document.save(text, "  ", pugi::format_no_declaration | pugi::format_indent);
  ReplaceFile(path + "/" + xmlName + ".xml", text.str());
}

void ZipUpdater::RemoveUpdater() {
  PATCHABLE(this);
  OnConnectResServerErrorEvent = nullptr;
  CheckUpdateEvent = nullptr;
  EndUpdateEvent = OnUpdatingEvent = nullptr;
  UpdateErrorEvent = WriteErrorEvent = nullptr;
}

}  // namespace game
