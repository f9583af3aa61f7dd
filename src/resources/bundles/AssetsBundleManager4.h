#pragma once

#include <memory>
#include <string>

#include "engine/assets/AssetBundle.h"
#include "engine/core/Nullable.h"
#include "resources/IResManager.h"
#include "resources/bundles/ABManifest.h"
#include "resources/bundles/VersionAssetData.h"

namespace game {

// The resource facade's back end on devices. Each asset has a bundle of its own, a file under its MD5 that
// lies where the updater has put it or else in the app's package.
//
//   AssetsBundleManager4.cpp             the requests of the facade
//   AssetsBundleManager4Preparation.cpp  the version list, where files are, configuration, scripts, repair
//   loaders/                             loading, at once or over later frames; the open bundles
class AssetsBundleManager4 : public IResManager {
 public:
  enum class LoadState { Init, LoadAssetBundle, Loaded };
  enum class AssetType { Obj, Sprite };

  // In loaders/.
  class CallBackInfo;
  class Bundle;
  class SyncBundle;
  class AsyncBundle;
  class AsyncRequest;

  // An asset with its name, for scripts.
  struct AssetsLoadedData {
    Nullable<std::string> name;
    Own<Object> asset;
  };

  using VersionList = tsl::ordered_map<std::string, Own<VersionAssetData>>;

  std::string mLocalResRootPath;   // where the updater puts files
  std::string mStreamResRootPath;  // in the app's package
  std::string mMainABPath = "ABManifest.xml";
  std::shared_ptr<VersionList> mNameMD5Dic;  // null before the first preparation
  Own<ABManifest> mMainManifest;
  Own<AssetBundle> mConfigAssetBundle;
  Own<AssetBundle> mLuaAssetBundle;
  PrepareComplete OnAssetsPrepareComplete;
  PrepareError OnAssetsPrepareError;

  void OnCreated() override;
  void OnDestroyed() override;

  void Prepare(const PrepareComplete& cb, const PrepareError& error) override;
  void LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                 const std::string& extend, bool isCache, bool async) override;
  void LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                   const std::string& extend, bool cacheObj, bool async) override;
  void AddRefCount(const std::string& path) override;
  void RemoveRefCount(const std::string& path, int refCount) override;
  void LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) override;
  void UnLoadScene(const std::string& sceneName) override;
  std::optional<std::string> GetVideoPath(const std::string& filePath) override;
  void SetLuaData() override;
  std::optional<std::string> LoadLua(const std::string& key) override;
  std::optional<std::string> LoadLuaText(const std::string& key) override;
  void SetConfigData() override;
  void LoadConfigData(const std::string& key, const LoadComplete& callback, const Value& obj) override;
  void OnUpdate() override;
  void UnLoad(const std::string& filePath) override;
  void UnLoadAllAB() override;
  void Remove(const std::string& filePath) override;
  void FixAB() override;

  // The loads behind LoadAsset and LoadUIAsset; `path` is in lower case.
  void LoadAssets(const std::string& path, const LoadComplete& cb, const Value& obj, bool isUI, bool cacheObj,
                  bool async);
  void LoadSprites(const std::string& path, const LoadComplete& cb, const Value& obj, bool cacheObj,
                   bool async);

  void ChangeRef(const std::string& path, int changeCount);

  // The version list's file name, and where the files of its entries are.
  std::string GetRVL();
  std::string GetAssetPath(const std::string& name);
  std::string GetAssetsFilePath(const std::string& path, const std::string& md5);
  std::string GetVideoFilePath(const VersionAssetData& data);
  VersionAssetData* GetVersionAssetData(const std::string& name);  // null when the version list hasn't got it
  std::string Location(const VersionAssetData& listed);            // of its file
  Own<AssetBundle> OpenListed(const std::string& name);  // null when it isn't listed or can't be opened

  Routine SetMD5AssetsList();
  Routine WWWLoadMainAssets();
  Routine DelayQuit();

 private:
  OPEN_TO_SCRIPTS;

  bool AnswerFromCache(const std::string& filePath, bool isUI, AssetType wanted, const LoadComplete& cb,
                       const Value& obj);
  void Load(const std::string& path, const LoadComplete& cb, const Value& obj, AssetType kind, bool isUI,
            bool cacheObj, bool async);
  std::string FileAt(const std::string& path);
};

using LoadState = AssetsBundleManager4::LoadState;
using CallBackInfo = AssetsBundleManager4::CallBackInfo;
using Bundle = AssetsBundleManager4::Bundle;
using SyncBundle = AssetsBundleManager4::SyncBundle;
using AsyncBundle = AssetsBundleManager4::AsyncBundle;
using AsyncRequest = AssetsBundleManager4::AsyncRequest;

}  // namespace game
