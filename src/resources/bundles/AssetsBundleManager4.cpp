/*
 * Answers the facade's requests for assets, at once or over later frames, and passes counts and
 * removals on to the records of the open bundles. A load goes first to the asset cache, then by
 * its extension to the sprites, the configuration tables or the other assets, and Load at last
 * picks an open bundle, a synchronous loader or an asynchronous one. What the loaders share is
 * static in Bundle, so OnCreated has to hand it this manager and the two roots before the first
 * load.
 */
#include "resources/bundles/AssetsBundleManager4.h"

#include "app/settings/GlobalData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/AppPaths.h"
#include "resources/CacheManager.h"
#include "resources/IResExtend.h"
#include "resources/bundles/loaders/AsyncBundle.h"
#include "resources/bundles/loaders/SyncBundle.h"

namespace game {

// The version list handed over here is whatever this manager holds so far; SetMD5AssetsList hands
// over the one it reads.
void AssetsBundleManager4::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mLocalResRootPath = AppPaths::Persistent();
  mStreamResRootPath = AppPaths::Packaged().string() + "!/assets";
  Bundle::mBackEnd = this;
  Bundle::mNameMD5Dic = mNameMD5Dic;
  Bundle::Init(mLocalResRootPath, mStreamResRootPath);
}

void AssetsBundleManager4::OnDestroyed() {
  PATCHABLE(this);
  if (Bundle::mBackEnd && Bundle::mBackEnd.Get() != this) return;  // the loaders work for a later one
  Bundle::Init("", "");
  Bundle::mAssetsABDic.clear();
  Bundle::mRemovedBundles.clear();
}

// Without a callback nothing is loaded, while an empty path is answered with null. The cache is
// asked before the path is lowered here, as AnswerFromCache lowers it in a buffer that is used
// again.
void AssetsBundleManager4::LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                     const std::string& extend, bool isCache, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, isCache, async);
  if (!cb) return;
  if (filePath.empty()) return cb(nullptr, obj);
  bool isSprite = extend == IResExtend::Png || extend == IResExtend::Jpg;
  if (AnswerFromCache(filePath, false, isSprite ? AssetType::Sprite : AssetType::Obj, cb, obj)) return;
  std::string path = LowerCase(filePath);
  // Both the caller and the global setting must want it; LoadUIAsset goes by its caller alone.
  async = async && GlobalData::LoadAsync;
  if (isSprite) {
    LoadSprites(path, cb, obj, isCache, async);
  } else if (extend == IResExtend::Bytes) {
    // Tables come out of the one configuration bundle at once, whatever `async` says.
    LoadConfigData(path, cb, obj);
  } else {
    LoadAssets(path, cb, obj, false, true, async);
  }
}

void AssetsBundleManager4::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                       const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
  if (!cb) return;
  if (filePath.empty()) return cb(nullptr, obj);
  if (AnswerFromCache(filePath, true, AssetType::Obj, cb, obj)) return;
  LoadAssets(LowerCase(filePath), cb, obj, true, cacheObj, async);
}

bool AssetsBundleManager4::AnswerFromCache(const std::string& filePath, bool isUI, AssetType wanted,
                                           const LoadComplete& cb, const Value& obj) {
  PATCHABLE(this, filePath, isUI, wanted, cb, obj);
  static std::string buffer;                     // keeps its memory, so that an answer allocates nothing
  std::string path = std::exchange(buffer, {});  // a script's cache may ask for another asset meanwhile
  path = filePath;
  MakeLowerCase(path);
  CacheManager& cache = *CacheManager::Instance;
  Own<Object> asset = isUI ? cache.GetStaticCacheObject(path) : cache.GetFromEither(path);
  // Given back before the callback runs, since that may ask for another asset and come through
  // here again.
  buffer = std::move(path);
  if (!asset) return false;
  Own<Object> converted = AssetAs(wanted, asset);  // an image that was loaded as such
  // An asset that can't be converted is answered as it is, so a hit doesn't turn into null.
  cb(converted ? converted : asset, obj);
  return true;
}

void AssetsBundleManager4::LoadAssets(const std::string& path, const LoadComplete& cb, const Value& obj,
                                      bool isUI, bool cacheObj, bool async) {
  PATCHABLE(this, path, cb, obj, isUI, cacheObj, async);
  Load(path, cb, obj, AssetType::Obj, isUI, cacheObj, async);
}

void AssetsBundleManager4::LoadSprites(const std::string& path, const LoadComplete& cb, const Value& obj,
                                       bool cacheObj, bool async) {
  PATCHABLE(this, path, cb, obj, cacheObj, async);
  Load(path, cb, obj, AssetType::Sprite, false, cacheObj, async);
}

void AssetsBundleManager4::Load(const std::string& path, const LoadComplete& cb, const Value& obj,
                                AssetType kind, bool isUI, bool cacheObj, bool async) {
  PATCHABLE(this, path, cb, obj, kind, isUI, cacheObj, async);
  if (!Bundle::InMD5(path)) return cb(nullptr, obj);
  // Comes before the look for records below, where one left by a failure would pass for an open
  // bundle.
  Bundle::ForgetFailures(path);
  bool staysOpen = isUI || kind == AssetType::Sprite;  // sprites are for the UI
  if (!async) {
    if (Bundle::RecordOf(path)) {  // then the asset isn't cached
      AssetBundle* open = SyncBundle::OpenWithNeeds(path, staysOpen);
      return cb(kind == AssetType::Sprite ? Bundle::GetSprite(open, path) : Bundle::GetObj(open, path), obj);
    }
    Own<SyncBundle> loader = Bundle::GetSyncBundle();
    loader->assetType = kind;
    loader->isUI = staysOpen;
    loader->SyncLoad(path, false, cb, obj, isUI, cacheObj);
    return loader->UnLoad();
  }

  Own<CallBackInfo> caller = Bundle::GetCallBackInfo();
  caller->isUI = isUI;
  caller->cache = cacheObj;
  caller->obj = obj;
  caller->assetType = kind;
  caller->callback = cb;
  // Who asks while a loader has earlier callers waits behind them.
  const Own<AssetsBundleData> record(Bundle::LoaderOf(path) ? nullptr : Bundle::RecordOf(path));
  // The asset can be read right away when its bundle and all that this needs have records. If B
  // asks while a loader still has A waiting, LoaderOf finds that loader, `record` stays null, and
  // B is added behind A. The Own keeps the record alive through the call.
  if (record && std::ranges::all_of(Bundle::GetAllDependencies(path), Bundle::RecordOf)) {
    Bundle::GetObjAsync(record->ab.Get(), {caller}, path, Bundle::PlaceOf(path), kind);
  } else {
    Bundle& loader = AsyncBundle::For(path, kind, staysOpen);
    loader.assetType = kind;
    loader.AddCallBack(caller);
  }
}

void AssetsBundleManager4::OnUpdate() {
  PATCHABLE(this);
  Bundle::OnUpdate();
}

void AssetsBundleManager4::AddRefCount(const std::string& path) {
  PATCHABLE(this, path);
  ChangeRef(path, 1);
}

// While CacheRelease is on, a refCount of 2 takes two holders off the bundle and off what it
// needs. A count that falls to 0 closes nothing by itself; it lets a later UnLoad through.
void AssetsBundleManager4::RemoveRefCount(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  ChangeRef(path, -refCount);
}

void AssetsBundleManager4::ChangeRef(const std::string& path, int changeCount) {
  PATCHABLE(this, path, changeCount);
  AssetsBundleData* record = Bundle::RecordOf(path);  // the asset cache passes it in lower case
  // Only a miss pays for the lowered copy. Without a record there is nothing to count, and the
  // request is dropped.
  if (!record) record = Bundle::RecordOf(LowerCase(path));
  if (record) record->UpdateRefCount(record, changeCount);
}

void AssetsBundleManager4::UnLoad(const std::string& filePath) {
  PATCHABLE(this, filePath);
  Bundle::Unload(filePath);
}

void AssetsBundleManager4::UnLoadAllAB() {
  PATCHABLE(this);
  Bundle::UnLoadAll();
}

// AssetsBundleData::UnLoad comes here through IResManager::Instance to have its record taken away.
void AssetsBundleManager4::Remove(const std::string& filePath) {
  PATCHABLE(this, filePath);
  Bundle::Remove(filePath);
}

// The callback runs as soon as Scenes::Load returns. It isn't checked, so the caller must give
// one.
void AssetsBundleManager4::LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) {
  PATCHABLE(this, sceneName, cb);
  Scenes::Load(sceneName);
  cb();
}

void AssetsBundleManager4::UnLoadScene(const std::string& sceneName) {
  PATCHABLE(this, sceneName);
}

}  // namespace game
