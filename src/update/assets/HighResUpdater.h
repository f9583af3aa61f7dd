#pragma once

#include "update/assets/AssetUpdater.h"

namespace game {

// Brings the high-resolution packs up to date, for the scripts. Each entry of its list is an archive, which
// is unpacked into the folder "HighRes" and not kept.
class HighResUpdater : public AssetUpdater {
 public:
  CheckUpdateDelegate CheckLocalFinishedEvent;  // PrepareResource is done; true when the device has a list

  void OnCreated() override;

  void SetResServerUrl(const std::string& url);
  void PrepareResource();
  void CheckUpdater();

  std::string GetRVL() override;

 protected:
  OPEN_TO_SCRIPTS;

  Routine UpdateNewRes(Own<VersionAssetData> assetData) override;
  bool CheckDataValid(const Own<VersionAssetData>& data, const std::string& bytes) override;

 private:
  Routine CheckLocalAssets();
  void CheckLocalFinished(bool update);
  Routine OnUpdateVersionRes();
  Routine DownloadAssetBundle(Own<VersionAssetData> data);
  std::string GetMd5(const std::string& bytes);
  bool WriteAssetOnLocal(const Own<VersionAssetData>& data, const std::string& bytes);
  bool ParseBytes2File(int index, const std::string& bytes);
};

}  // namespace game
