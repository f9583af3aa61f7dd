#include "update/assets/AssetUpdater.h"

#include "app/log/LogManager.h"
#include "engine/http/HttpRequest.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/storage/Md5.h"
#include "resources/ResourceFolder.h"
#include "update/DottedVersion.h"

namespace game {

std::string AssetUpdater::Version() const {
  PATCHABLE(this);
  return m_LocalVersion;
}

int AssetUpdater::UpdatedSize() const {
  PATCHABLE(this);
  return m_UpdatedSize;
}

int AssetUpdater::UpdateTotalSize() const {
  PATCHABLE(this);
  return m_CurrentUpdateSize;
}

int AssetUpdater::UpdatedNumber() const {
  PATCHABLE(this);
  return m_UpdatedResNumber;
}

int AssetUpdater::UpdateTotalNumber() const {
  PATCHABLE(this);
  return m_UpdateTotalNumber;
}

void AssetUpdater::ResetCounters() {
  PATCHABLE(this);
  m_CurrentUpdateSize = m_UpdatedSize = m_UpdatedResNumber = m_UpdateTotalNumber = mFailures = 0;
}

void AssetUpdater::DropServerList() {
  PATCHABLE(this);
  m_ServerRVLDic = {};
  m_UpdateResList.clear();
}

std::string AssetUpdater::GetServerRVL() {
  PATCHABLE(this);
  return GetRVL();
}

AssetTable AssetUpdater::ParserResVersionList(const std::string& xml, std::string& version) {
  PATCHABLE(this, xml, version);
  ResVersionList list = ResVersionList::Parse(xml);
  version = list.version;
  return std::move(list.assets);
}

bool AssetUpdater::CompareVersion(const std::string& local, const std::string& server) {
  PATCHABLE(this, local, server);
  if (local.empty() || server.empty()) return !local.empty();
  auto ours = DottedVersion(local), theirs = DottedVersion(server);
  return ours && theirs && *theirs <= *ours;  // in doubt, the lists are compared
}

Nullable<std::string> AssetUpdater::GetAssetName(const std::string& name) {
  PATCHABLE(this, name);
  return name;
}

std::string AssetUpdater::GetAssetPath(const std::string& name) {
  PATCHABLE(this, name);
  size_t slash = name.rfind('/');
  return slash == name.npos ? "" : name.substr(0, slash);
}

std::string AssetUpdater::FileOf(const VersionAssetData& data, const std::string& md5) {
  PATCHABLE(this, data, md5);
  std::string folder = GetAssetPath(data.name);
  return folder.empty() ? md5 : folder + "/" + md5;
}

std::string AssetUpdater::GetAssetLocalPath(const Own<VersionAssetData>& data, const std::string& md5) {
  PATCHABLE(this, data, md5);
  return m_LocalResRootPath + "/" + FileOf(*data, md5);
}

std::string AssetUpdater::GetAssetServerPath(const Own<VersionAssetData>& data, const std::string& md5) {
  PATCHABLE(this, data, md5);
  return m_ServerResRootPath + "/" + FileOf(*data, md5);
}

Routine AssetUpdater::ParserLocalRVL() {
  PATCHABLE_ROUTINE(this);
  co_await NextFrame();
  std::string path = m_LocalResRootPath + "/" + GetRVL();
  try {
    std::optional<std::string> text = ReadFile(path);
    if (!text) co_return LogManager::LogError("file not exist:", path);
    m_LocalRVLDic = ParserResVersionList(*text, m_LocalVersion);
  } catch (const std::exception& error) {
    LogManager::LogError(path, ": ", error.what());
    OnListUnreadable();
  }
}

void AssetUpdater::OnListUnreadable() {
  PATCHABLE(this);
}  // all is fetched anew

bool AssetUpdater::TakeServerList(HttpRequest& request) {
  PATCHABLE(this, request);
  try {
    if (request.IsOk()) m_ServerRVLDic = ParserResVersionList(request.Body(), m_ServerVersion);
    return request.IsOk();
  } catch (const Error& error) {
    LogManager::LogError(request.Url(), ": ", error.what());
    return false;
  }
}

Routine AssetUpdater::CompareWithRVL() {
  PATCHABLE_ROUTINE(this);
  // Compared with none, all files would go.
  if (!m_ServerRVLDic.IsThere()) throw Error("no list of the server's resources");
  if (m_LocalRVLDic.IsThere()) {
    std::vector<std::string> gone;
    for (const auto& [name, asset] : m_LocalRVLDic)
      if (!m_ServerRVLDic.contains(name)) gone.push_back(name);
    co_await DeleteLowVersionRes(std::move(gone));
  }
  m_UpdateResList = ResVersionList::Missing(m_LocalRVLDic, m_ServerRVLDic);
  CountPending();
}

void AssetUpdater::CountPending() {
  PATCHABLE(this);
  m_CurrentUpdateSize = 0;
  for (const Own<VersionAssetData>& asset : m_UpdateResList)
    m_CurrentUpdateSize = AddKilobytes(m_CurrentUpdateSize, *asset);
  m_UpdateTotalNumber = int(m_UpdateResList.size());
}

Routine AssetUpdater::DeleteLowVersionRes(std::vector<std::string> list) {
  PATCHABLE_ROUTINE(this, list);
  for (const std::string& name : list) {
    mReplaced.push_back(m_LocalRVLDic.at(name));
    m_LocalRVLDic.unordered_erase(name);
  }
  co_await NextFrame();
}

void AssetUpdater::StartUpdate() {
  PATCHABLE(this);
  if (!m_UpdateResList.empty()) UpdateResNext();
}

void AssetUpdater::UpdateResNext() {
  PATCHABLE(this);
  if (m_UpdateResList.empty()) return EndUpdate();
  Start(UpdateNewRes(m_UpdateResList.front()));
}

bool AssetUpdater::CheckDataValid(const Own<VersionAssetData>& data, const std::string& bytes) {
  PATCHABLE(this, data, bytes);
  return Md5::Same(Md5::Of(bytes), data->md5);
}

void AssetUpdater::UpdateLocalRVL(const Own<VersionAssetData>& data) {
  PATCHABLE(this, data);
  if (!m_LocalRVLDic.IsThere()) m_LocalRVLDic.clear();
  if (Own<VersionAssetData> earlier = std::exchange(m_LocalRVLDic[data->name], data))
    mReplaced.push_back(earlier);
  ++mUnrecorded;
}

void AssetUpdater::FinishAsset(const Own<VersionAssetData>& data) {
  PATCHABLE(this, data);
  mFailures = 0;
  ++m_UpdatedResNumber;
  m_UpdatedSize = AddKilobytes(m_UpdatedSize, *data);
  OnUpdatingEvent();
  if (m_UpdateResList.empty() || m_UpdateResList.front() != data) return;  // the update was begun anew
  m_UpdateResList.pop_front();
  UpdateResNext();
}

void AssetUpdater::RetryOrGiveUp(int attempts, int64_t code) {
  PATCHABLE(this, attempts, code);
  if (m_UpdateResList.empty()) return;
  if (++mFailures < attempts) return UpdateResNext();
  mFailures = 0;
  if (mUnrecorded > 0) WriteLocalRVL();
  (OnGiveUpEvent ? OnGiveUpEvent : OnConnectResServerErrorEvent)(code);
}

bool AssetUpdater::WriteLocalRVL() {
  PATCHABLE(this);
  if (m_LocalRVLDic.empty()) return true;
  try {
    FlushFiles(mWritten);
    ReplaceFile(m_LocalResRootPath + "/" + GetRVL(), ResVersionList::ToXml(m_LocalVersion, m_LocalRVLDic));
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    return false;
  }
  mWritten.clear();
  mUnrecorded = 0;
  if (!mReplaced.empty()) DeleteReplaced();
  return true;
}

// Assets of the same content share a file, and a video keeps its name.
void AssetUpdater::DeleteReplaced() {
  PATCHABLE(this);
  std::unordered_set<std::string> used;
  for (const auto& [name, asset] : m_LocalRVLDic) used.insert(FileOf(*asset, asset->md5));
  for (const Own<VersionAssetData>& asset : std::exchange(mReplaced, {})) {
    std::string file = FileOf(*asset, asset->md5);
    if (auto place = ResourceFolder::Place(m_LocalResRootPath, file); place && !used.contains(file))
      DeleteAsset(*place);
  }
}

void AssetUpdater::DeleteAsset(const std::string& path) {
  PATCHABLE(this, path);
  try {
    if (std::filesystem::is_regular_file(path)) std::filesystem::remove(path);
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
    SendErrorCode(kNotDeleted);
  }
}

void AssetUpdater::SendErrorCode(int error) {
  PATCHABLE(this, error);
  LogManager::LogError(error);
  UpdateErrorEvent(error);
}

void AssetUpdater::EndUpdate() {
  PATCHABLE(this);
  m_LocalVersion = m_ServerVersion;
  WriteLocalRVL();
  CheckUpdateEvent(false);
  RemoveUpdater();
}

void AssetUpdater::RemoveUpdater() {
  PATCHABLE(this);
  m_LocalRVLDic = {};
  DropServerList();
  SceneObject::Destroy(*this);
}

void AssetUpdater::OnQuit() {
  PATCHABLE(this);
  if (mUnrecorded > 0) WriteLocalRVL();
}

}  // namespace game
