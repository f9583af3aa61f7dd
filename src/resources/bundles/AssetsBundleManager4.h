#pragma once

#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "resources/IResManager.h"
#include "resources/bundles/ABManifest.h"
#include "resources/bundles/AssetsBundleData.h"
#include "update/assets/VersionAssetData.h"

namespace game {

// The resource facade's back end on devices. Each asset has a bundle of its own, a file under its MD5 that
// lies where the updater has put it or else in the app's package.
//
//   AssetsBundleManager4.cpp             the requests of the facade
//   AssetsBundleManager4Loading.cpp      loading, at once or over later frames
//   AssetsBundleManager4Bundles.cpp      the open bundles and their holders
//   AssetsBundleManager4Preparation.cpp  the version list, where files are, configuration, scripts, repair
class AssetsBundleManager4 : public IResManager {
 public:
  enum class AssetType { Obj, Sprite };

  // Who asked for an asset, and how.
  struct CallBackInfo {
    bool isUI = false;   // the asset stays for the whole run
    bool cache = false;  // the asset is kept for the next request
    Value obj;
    AssetType assetType = AssetType::Obj;
    LoadComplete callback;
  };

  // An asset with its name, for scripts.
  struct AssetsLoadedData {
    std::string name;
    Own<Object> asset;
  };

  std::string mLocalResRootPath;   // where the updater puts files
  std::string mStreamResRootPath;  // in the app's package
  std::string mMainABPath = "ABManifest.xml";
  tsl::ordered_map<std::string, Own<VersionAssetData>> mNameMD5Dic;  // the version list
  Own<ABManifest> mMainManifest;
  Own<AssetBundle> mConfigAssetBundle;
  Own<AssetBundle> mLuaAssetBundle;
  std::unordered_map<std::string, Own<AssetsBundleData>> mAssetsABDic;  // the open bundles by asset name
  PrepareComplete OnAssetsPrepareComplete;
  PrepareError OnAssetsPrepareError;

  AssetsBundleManager4();
  ~AssetsBundleManager4() override;
  void OnCreated() override;

  void Prepare(const PrepareComplete& cb, const PrepareError& error) override;
  void LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                 const std::string& extend, bool isCache, bool async) override;
  void LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                   const std::string& extend, bool cacheObj, bool async) override;
  void AddRefCount(const std::string& path) override;
  void RemoveRefCount(const std::string& path, int refCount) override;
  void LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) override;
  void UnLoadScene(const std::string& sceneName) override;
  std::string GetVideoPath(const std::string& filePath) override;
  void SetLuaData() override;
  std::string LoadLua(const std::string& key) override;
  std::string LoadLuaText(const std::string& key) override;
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
  std::string GetVideoFilePath(VersionAssetData* data);

  Routine SetMD5AssetsList();
  Routine WWWLoadMainAssets();
  Routine DelayQuit();

 private:
  struct AsyncBundle;   // a bundle on its way in
  struct AsyncRequest;  // an asset on its way in

  bool AnswerFromCache(const std::string& filePath, bool isUI, AssetType wanted, const LoadComplete& cb,
                       const Value& obj);
  static Own<Object> As(AssetType wanted, const Own<Object>& asset);  // a sprite only of an image
  void Load(const std::string& path, CallBackInfo caller, bool async);
  void SyncLoad(const std::string& path, const CallBackInfo& caller);
  void LoadLater(const std::string& path, CallBackInfo caller);
  AsyncBundle& OpenLater(const std::string& name, bool isStatic);
  bool Update(const std::string& name, AsyncBundle& bundle);
  bool childDone(const std::string& name, bool isStatic);
  void GetObjAsync(AssetsBundleData& bundle, std::vector<CallBackInfo> callers);
  void Answer(const std::string& path, AsyncRequest& request);

  VersionAssetData* GetVersionAssetData(const std::string& name);  // null when the version list hasn't got it
  std::string FileAt(const std::string& path);
  std::string Location(const VersionAssetData& listed);  // of its file
  Own<AssetBundle> OpenListed(const std::string& name);  // null when it isn't listed or can't be opened
  const std::vector<std::string>& Needs(const std::string& name);  // the bundles that must be open before it

  AssetsBundleData* InLoaded(const std::string& name);
  AssetsBundleData& AddLoaded(const std::string& name, Own<AssetBundle> bundle, bool isStatic);
  AssetsBundleData& Open(const std::string& name, bool isStatic);
  void ForgetFailures(const std::string& name);
  void Hold(AssetsBundleData& bundle, int holders);

  // By asset name, in the order in which they were asked for.
  tsl::ordered_map<std::string, std::unique_ptr<AsyncBundle>> mLoadingBundDic;
  tsl::ordered_map<std::string, std::unique_ptr<AsyncRequest>> mLoadingAssetList;
};

}  // namespace game
