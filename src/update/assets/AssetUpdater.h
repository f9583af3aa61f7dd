#pragma once

#include <filesystem>

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "resources/bundles/ResVersionList.h"
#include "update/UpdateCallbacks.h"

namespace engine {
class HttpRequest;
}  // namespace engine

namespace game {

// Brings a set of assets up to date against the server's version list, one asset after the other. Each is
// checked against its MD5, then written, then recorded in the device's list; only then is what it replaces
// deleted. So the list is true of the files whenever the app ends. When all is done the updater removes
// itself.
class AssetUpdater : public Component {
 public:
  ConnectResServerDelegate OnConnectResServerErrorEvent;  // the server's list could not be had
  ConnectResServerDelegate
      OnGiveUpEvent;  // nor an asset, after several tries; unless set, the one above is called
  CheckUpdateDelegate CheckUpdateEvent;  // true: downloads wait for StartUpdate; false: the update is over
  UpdateErrorDelegate UpdateErrorEvent;
  UpdateStateDelegate OnUpdatingEvent;  // one more asset is stored

  READABLE std::string Version() const;  // of the device's list
  // In kilobytes, and in assets.
  READABLE int UpdatedSize() const;
  READABLE int UpdateTotalSize() const;
  READABLE int UpdatedNumber() const;
  READABLE int UpdateTotalNumber() const;

  void StartUpdate();
  void UpdateResNext();

  virtual std::string GetRVL() = 0;  // the list's file name
  std::string GetServerRVL();
  AssetTable ParserResVersionList(const std::string& xml, std::string& version);  // raises an Error
  bool WriteLocalRVL();  // false after a logged failure
  // Whether the device's version is the server's, or higher.
  bool CompareVersion(const std::string& local, const std::string& server);
  Nullable<std::string> GetAssetName(const std::string& name);
  std::string GetAssetPath(const std::string& name);  // its folder
  std::string GetAssetLocalPath(const Own<VersionAssetData>& data, const std::string& md5);
  std::string GetAssetServerPath(const Own<VersionAssetData>& data, const std::string& md5);

  void OnQuit() override;

 protected:
  OPEN_TO_SCRIPTS;

  static constexpr int kDamaged = 401, kNotDeleted = 202;  // error codes

  // What differs between the sets.
  virtual std::string FileOf(const VersionAssetData& data, const std::string& md5);  // below either root
  virtual Routine UpdateNewRes(Own<VersionAssetData> assetData) = 0;
  virtual void OnListUnreadable();
  virtual void EndUpdate();

  void ResetCounters();
  void DropServerList();
  Routine ParserLocalRVL();
  bool TakeServerList(HttpRequest& request);  // false for anything but a list
  virtual Routine CompareWithRVL();
  void CountPending();
  Routine DeleteLowVersionRes(std::vector<std::string> list);
  virtual bool CheckDataValid(const Own<VersionAssetData>& data, const std::string& bytes);
  void UpdateLocalRVL(const Own<VersionAssetData>& data);
  void FinishAsset(const Own<VersionAssetData>& data);
  void RetryOrGiveUp(int attempts, int64_t code);
  void DeleteAsset(const std::string& path);
  void SendErrorCode(int error);
  void RemoveUpdater();

  std::string m_LocalResRootPath;
  Nullable<std::string> m_ServerResRootPath;
  int m_CurrentUpdateSize = 0;
  int m_UpdatedSize = 0;
  int m_UpdatedResNumber = 0;
  int m_UpdateTotalNumber = 0;
  std::string m_LocalVersion;
  std::string m_ServerVersion;
  Nullable<AssetTable> m_LocalRVLDic;
  Nullable<AssetTable> m_ServerRVLDic;
  AssetQueue m_UpdateResList;  // the first is being fetched

  // Since the list was last written.
  HIDDEN std::vector<std::filesystem::path> mWritten;
  size_t mUnrecorded = 0;

 private:
  void DeleteReplaced();

  std::vector<Own<VersionAssetData>> mReplaced;  // whose files go once the list is without them
  int mFailures = 0;                             // of the first pending asset
};

}  // namespace game
