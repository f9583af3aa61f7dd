#pragma once

#include "update/assets/AssetUpdater.h"

namespace game {

// Brings the main set of assets up to date before the client starts. A small probe tells whether the server
// has anything new; a root that fails gives way to the next.
class ResourcesUpdater : public AssetUpdater {
 public:
  static constexpr int kListNotCopied = 20002;  // of CheckErrorEvent

  UpdateStateDelegate MoveResFinishedEvent;  // PrepareResource is done
  WriteErrorDelegate WriteErrorEvent;  // an asset or the list could not be written, which ends the update
  CheckErrorDelegate
      CheckErrorEvent;  // the device's list is damaged, or the packaged one could not be copied

  void OnCreated() override;

  void PrepareResource();  // sees to it that the device has a list
  void SetResServerUrl(const std::vector<std::string>& url);
  void CheckUpdater();

  std::string GetRVL() override;
  std::string GetServerAppRVL();  // the probe's file name

 protected:
  OPEN_TO_SCRIPTS;

  std::string FileOf(const VersionAssetData& data, const std::string& md5) override;
  Routine CompareWithRVL() override;
  Routine UpdateNewRes(Own<VersionAssetData> assetData) override;
  void OnListUnreadable() override;
  void EndUpdate() override;

 private:
  Routine MoveStreamingAssets();
  bool CopyPackagedList();
  void MoveResFinished();
  void SetServerResRootPath();
  Routine OnUpdateAppVersionRes();
  bool TakeServerVersion(HttpRequest& request);
  Routine OnUpdateVersionRes();
  void FailCheck(const std::string& kind, const std::string& address, HttpRequest& request);
  Routine DownloadAssetBundle(Own<VersionAssetData> data);
  bool TakeStored(const Own<VersionAssetData>& data);
  bool WriteAssetOnLocal(const Own<VersionAssetData>& data, const std::string& bytes);
  void Record(const Own<VersionAssetData>& data);

  std::string m_StreamResRootPath;
  std::vector<std::string> m_ServerResRootPathArr;
  int m_ServerResRootPathIndex = -1;
  bool mCheckLocalRVL = true;  // false: only a repair helps
};

}  // namespace game
