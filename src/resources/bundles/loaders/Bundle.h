#pragma once

#include "resources/bundles/AssetsBundleData.h"
#include "resources/bundles/loaders/CallBackInfo.h"

namespace game {

// What opens a bundle for the bundle back end, and all that these loaders share.
class AssetsBundleManager4::Bundle : public Object {
 public:
  LoadState loadState = LoadState::Init;
  AssetType assetType = AssetType::Obj;
  Nullable<std::vector<std::string>> parent;  // the bundles that wait for this one
  Ref<AssetsBundleData> pAbd;                 // the record of the first of them
  Own<AssetsBundleData> abd;
  std::string path;   // the asset's name
  std::string url;    // where the bundle's file is
  bool isUI = false;  // the bundle stays open when the level changes
  Nullable<CallBackList> callBackList;

  virtual void Init();
  virtual void InitABD();
  READABLE virtual bool isDone() const;
  virtual void SetisDone(bool value);
  virtual void Load();
  virtual void Update();
  virtual void UnLoad();

  // The loads under way (Bundle.cpp).
  static void Init(const std::string& localRoot, const std::string& streamRoot);  // forgets them all
  static void OnUpdate();
  static Bundle* LoaderOf(const std::string& name);  // null for one that is done
  static Bundle* InLoading(const std::string& location);
  static void Add(const Own<Bundle>& loader);
  static void Remove(const Own<Bundle>& loader);
  void AddCallBack(const Own<CallBackInfo>& caller);
  static Own<Object> GetObj(AssetBundle* ab, const std::string& name);
  static Own<Object> GetSprite(AssetBundle* ab, const std::string& name);
  static void GetObjAsync(AssetBundle* ab, const CallBackList& callers, const std::string& name,
                          const std::string& location, AssetType kind);

  // The open bundles (BundleRecords.cpp).
  static bool InMD5(const std::string& name);
  static VersionAssetData* GetVersionAssetData(const std::string& name);
  // All that a bundle needs, near and far, and that the version list has: each once, and never itself.
  static std::vector<std::string> GetAllDependencies(const std::string& name);
  static AssetsBundleData* RecordOf(const std::string& name);
  static AssetsBundleData* InLoaded(const std::string& location);
  static std::string PlaceOf(const std::string& name);  // of its file
  // Or keeps what is there.
  static AssetsBundleData& AddLoaded(const std::string& location, const Own<AssetsBundleData>& record);
  // A new request tries again what could not be opened before: the updater may have fetched it meanwhile.
  static void ForgetFailures(const std::string& name);
  static void Hold(AssetsBundleData& record, int holders);  // and all that it needs
  static void Unload(const std::string& name);
  static void UnLoadAll();
  static void Remove(const std::string& name);  // the record; its bundle stays open

  // The free queues (BundleQueues.cpp).
  static Own<CallBackInfo> GetCallBackInfo();
  static Own<AsyncRequest> GetAsyncRequest();
  static Own<SyncBundle> GetSyncBundle();
  static Own<AsyncBundle> GetAsyncBundle();
  static void Return(const Own<CallBackInfo>& caller);
  static void Return(const Own<AsyncRequest>& request);
  static void Return(const Own<SyncBundle>& loader);
  static void Return(const Own<AsyncBundle>& loader);

  static inline int MaxQueueCount = 20;  // a queue takes one more while it holds no more than this
  static std::deque<Own<CallBackInfo>> mCallBackQueue;
  static std::deque<Own<AsyncRequest>> mAsyncRequestQueue;
  static std::deque<Own<SyncBundle>> mSyncBundleQueue;
  static std::deque<Own<AsyncBundle>> mAsyncBundleQueue;

  static inline Ref<AssetsBundleManager4> mBackEnd;
  static inline std::shared_ptr<VersionList> mNameMD5Dic;  // the last that the back end could read
  READABLE static ABManifest* mMainManifest();
  static inline std::string mLocalResRootPath, mStreamResRootPath;
  // By where the bundles' files are. What is open, or being opened, keeps the place that its file had when it
  // was found; the updater may fetch the file to another one meanwhile.
  static inline std::unordered_map<std::string, Own<AssetsBundleData>> mAssetsABDic;
  static inline tsl::ordered_map<std::string, Own<Bundle>> mLoadingBundDic;
  static inline std::unordered_map<std::string, Own<AssetBundle>> mRemovedBundles;  // open, without a record

  static inline std::vector<Own<Bundle>> mAddingBundList, mRemovingBundList;  // at the next OnUpdate
  static std::vector<Own<AsyncRequest>> mLoadingAssetList;

 private:
  OPEN_TO_SCRIPTS;

  static inline std::unordered_map<std::string, std::string> mPlaces;  // by the asset's name
};

}  // namespace game
