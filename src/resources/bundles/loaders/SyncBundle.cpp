/*
 * Opens a bundle and loads its asset within one call, without waiting for frames. SyncLoad chooses
 * LoadSprites or LoadObj by the loader's asset type, and both load through OpenWithNeeds, which
 * also counts the caller as a holder. For a name that the version list lacks, the callback gets
 * null.
 */
#include "resources/bundles/loaders/SyncBundle.h"

#include "app/settings/GlobalData.h"
#include "resources/CacheManager.h"
#include "resources/bundles/AssetsBundleManager4.h"

namespace game {

static AssetsBundleData& OpenNow(const std::string& name, bool isStatic) {
  // A record of a failed opening is returned too, so the file isn't tried again until
  // ForgetFailures has erased it.
  if (AssetsBundleData* open = Bundle::RecordOf(name)) return *open;
  Own<AssetsBundleData> record = Make<AssetsBundleData>();
  record->name = name;
  record->ab = AssetBundle::Open(Bundle::PlaceOf(name));
  record->isStatic = isStatic;
  // Its holders aren't counted then, and it mustn't close under them once the setting is on.
  if (!GlobalData::CacheRelease) record->SetdepIndex(1);
  return Bundle::AddLoaded(Bundle::PlaceOf(name), record);
}

AssetBundle* AssetsBundleManager4::SyncBundle::OpenWithNeeds(const std::string& name, bool isStatic) {
  PATCHABLE(name, isStatic);
  Own<AssetsBundleData> record(&OpenNow(name, isStatic));
  // These must be open before Hold, which links only needed bundles that have a record.
  for (const std::string& needed : GetAllDependencies(name)) OpenNow(needed, isStatic);
  Hold(*record, 1);
  const Ref<AssetBundle> bundle = record->ab;
  record = nullptr;  // a script may have closed it meanwhile
  return bundle.Get();
}

void AssetsBundleManager4::SyncBundle::Init() {
  PATCHABLE(this);
  Bundle::Init();
  // Set after the base Init, which puts the state back to Init.
  loadState = LoadState::LoadAssetBundle;
}

void AssetsBundleManager4::SyncBundle::Load() {
  PATCHABLE(this);
  loadState = LoadState::LoadAssetBundle;
}

void AssetsBundleManager4::SyncBundle::SyncLoad(const std::string& name, bool dp, const LoadComplete& cb,
                                                const Value& obj, bool ui, bool cacheObj) {
  PATCHABLE(this, name, dp, cb, obj, ui, cacheObj);
  if (assetType == AssetType::Sprite) return LoadSprites(name, cb, obj);
  LoadObj(name, dp, cb, obj, nullptr, ui, cacheObj);
}

void AssetsBundleManager4::SyncBundle::LoadObj(const std::string& name, bool dp, const LoadComplete& cb,
                                               const Value& obj, AssetsBundleData* needing, bool ui,
                                               bool cacheObj) {
  PATCHABLE(this, name, dp, cb, obj, needing, ui, cacheObj);
  if (!InMD5(name)) {
    cb(nullptr, obj);
    return Return(ShareOwnership(this));
  }
  // Read before the next step, as OpenNow adds a record and the bundle would then seem to have
  // been open all along.
  bool wasOpen = RecordOf(name);
  if (needing) needing->AddDepChild(&OpenNow(name, ui));
  // Ends with the bundle opened and held once: nothing is loaded or cached, and the callback isn't
  // called. A bundle that was already open goes on to the load below.
  if (dp && !wasOpen) return Hold(OpenNow(name, ui), 1);

  Own<Object> asset = GetObj(OpenWithNeeds(name, ui), name);
  if (cacheObj) {
    if (ui) {
      CacheManager::Instance->AddStaticCacheObject(name, asset, 1);
    } else {
      // Without a callback nobody holds the asset, so it is cached with a count of 0.
      CacheManager::Instance->AddCacheObject(name, asset, cb ? 1 : 0);
    }
  }
  cb(asset, obj);
  // Returned after the callback, so a request made inside it can't be given this loader while it
  // is in use.
  Return(ShareOwnership(this));
}

void AssetsBundleManager4::SyncBundle::LoadSprites(const std::string& name, const LoadComplete& cb,
                                                   const Value& obj) {
  PATCHABLE(this, name, cb, obj);
  // Sprite bundles are opened as static, so UnLoadAll passes over them.
  cb(InMD5(name) ? GetSprite(OpenWithNeeds(name, true), name) : nullptr, obj);
}

}  // namespace game
