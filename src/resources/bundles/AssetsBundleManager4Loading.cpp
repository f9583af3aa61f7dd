/*
 * Loads an asset out of its bundle, either within the call or spread over frames. The slow way has
 * two stages: mLoadingBundDic holds bundles that are being opened or wait for those they need, and
 * mLoadingAssetList holds assets that are being read from them. OnUpdate moves both on and must
 * run each frame; it answers finished assets first, so an asset whose bundle gets ready in this
 * frame is answered in a later one. Both ways enter bundles in the same table, so a synchronous
 * load may overtake one in progress.
 */
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "engine/assets/AssetLoading.h"
#include "engine/assets/BundleOpening.h"
#include "engine/assets/Sprite.h"
#include "engine/core/Log.h"
#include "resources/CacheManager.h"
#include "resources/bundles/AssetsBundleManager4.h"
#include "update/ComTool.h"

namespace game {

// There is one for each bundle name, shared by all who wait for it. `request` stays empty until
// the first Update that finds the bundle not yet open.
struct AssetsBundleManager4::AsyncBundle {
  std::string location;
  bool isStatic;
  std::vector<CallBackInfo> callBackList;  // none when only other bundles need it
  std::optional<BundleOpening> request;
};

struct AssetsBundleManager4::AsyncRequest {
  std::vector<CallBackInfo> mCallBacks;
  std::optional<AssetLoading> request;  // none when its bundle could not be opened
};

// Defined here because destroying the unique_ptrs in the two lists needs the complete structs
// above.
AssetsBundleManager4::AssetsBundleManager4() = default;
AssetsBundleManager4::~AssetsBundleManager4() = default;

void AssetsBundleManager4::LoadAssets(const std::string& path, const LoadComplete& cb, const Value& obj,
                                      bool isUI, bool cacheObj, bool async) {
  PATCHABLE(this, path, cb, obj, isUI, cacheObj, async);
  Load(path, {isUI, cacheObj, obj, AssetType::Obj, cb}, async);
}

void AssetsBundleManager4::LoadSprites(const std::string& path, const LoadComplete& cb, const Value& obj,
                                       bool cacheObj, bool async) {
  PATCHABLE(this, path, cb, obj, cacheObj, async);
  Load(path, {false, cacheObj, obj, AssetType::Sprite, cb}, async);
}

void AssetsBundleManager4::Load(const std::string& path, CallBackInfo caller, bool async) {
  // OpenLater counts on this check: it uses the list's entry without looking whether there is one.
  if (!GetVersionAssetData(path)) {
    caller.callback(nullptr, caller.obj);
    return;
  }
  ForgetFailures(path);
  if (async) {
    LoadLater(path, std::move(caller));
  } else {
    SyncLoad(path, caller);
  }
}

// Sprites are for the UI, whose bundles stay open when the level changes.
static bool StaysOpen(const AssetsBundleManager4::CallBackInfo& caller) {
  return caller.isUI || caller.assetType == AssetsBundleManager4::AssetType::Sprite;
}

Own<Object> AssetsBundleManager4::As(AssetType wanted, const Own<Object>& asset) {
  return wanted == AssetType::Sprite ? Own<Object>(Sprite::Of(asset)) : asset;
}

static void Call(const AssetsBundleManager4::CallBackInfo& caller, const Own<Object>& asset) {
  caller.callback(asset, caller.obj);
}

void AssetsBundleManager4::SyncLoad(const std::string& path, const CallBackInfo& caller) {
  // Asked before Open, which enters the bundle. One that was there already adds nothing to the
  // asset cache below.
  bool wasOpen = InLoaded(path);
  AssetsBundleData& bundle = Open(path, StaysOpen(caller));
  for (const std::string& name : Needs(path))
    if (GetVersionAssetData(name)) Open(name, StaysOpen(caller));
  // Follows the opening of the needed bundles, as Hold links those it finds in the table.
  Hold(bundle, 1);
  if (!bundle.ab) LogManager::LogError("assetbundle null:", path);
  Own<Object> asset = bundle.ab ? bundle.ab->Load(ComTool::GetABNameByPath(path)) : nullptr;
  asset = As(caller.assetType, asset);
  if (!wasOpen && caller.cache && caller.assetType == AssetType::Obj) {
    if (caller.isUI) {
      CacheManager::Instance->AddStaticCacheObject(path, asset, 1);
    } else {
      CacheManager::Instance->AddCacheObject(path, asset, caller.callback ? 1 : 0);
    }
  }
  Call(caller, asset);
}

void AssetsBundleManager4::LoadLater(const std::string& path, CallBackInfo caller) {
  bool isStatic = StaysOpen(caller);
  AssetsBundleData* bundle = InLoaded(path);
  // A bundle may be open while something it needs is not, as when it was opened for another one's
  // sake. Then it too goes through the list, and Update waits for the rest.
  if (bundle && childDone(path, isStatic)) {
    GetObjAsync(*bundle, {std::move(caller)});
  } else {
    OpenLater(path, isStatic).callBackList.push_back(std::move(caller));
  }
}

AssetsBundleManager4::AsyncBundle& AssetsBundleManager4::OpenLater(const std::string& name, bool isStatic) {
  // Inserting changes nothing for a name that is there, so a second asker joins the first and the
  // first one's isStatic stays.
  auto [bundle, isNew] = mLoadingBundDic.insert({name, nullptr});
  if (isNew)
    bundle.value() =
        std::make_unique<AsyncBundle>(AsyncBundle{Location(*GetVersionAssetData(name)), isStatic});
  return *bundle.value();
}

// Whether all that a bundle needs is open. What isn't begins to be opened.
bool AssetsBundleManager4::childDone(const std::string& name, bool isStatic) {
  bool done = true;
  for (const std::string& needed : Needs(name)) {
    // A failed bundle has a record and an unlisted one can't come, so neither is waited for. If b
    // is open, c is unlisted and d is neither, d is begun and the answer is false. The loop goes
    // on after that, so that all missing ones are opened side by side.
    if (InLoaded(needed) || !GetVersionAssetData(needed)) continue;
    OpenLater(needed, isStatic);
    done = false;
  }
  return done;
}

void AssetsBundleManager4::OnUpdate() {
  PATCHABLE(this);
  // A finished request leaves the list, so the one behind it has its turn in the next frame.
  for (size_t i = 0; i < mLoadingAssetList.size(); ++i) {
    auto at = mLoadingAssetList.nth(i);
    if (at->second->request && !at->second->request->IsDone()) continue;
    std::string path = at->first;
    // Taken out before the callbacks run, as they may load again and change the list; a new
    // request for this path then gets an entry of its own.
    std::unique_ptr<AsyncRequest> request = std::move(at.value());
    mLoadingAssetList.erase(at);
    Answer(path, *request);
  }
  // Those that are added by this have their turn in the next frame.
  for (size_t i = 0, left = mLoadingBundDic.size(); left > 0; --left) {
    // If the second of three is finished, `i` stays at 1, where the third has moved up. The
    // erasing goes by name because Update may add entries, which can make `at` invalid.
    auto at = mLoadingBundDic.nth(i);
    std::string name = at->first;
    if (Update(name, *at->second)) {
      mLoadingBundDic.erase(name);
    } else {
      ++i;
    }
  }
}

// A frame's step of opening a bundle; true when it is done with it.
bool AssetsBundleManager4::Update(const std::string& name, AsyncBundle& loading) {
  // A bundle opened just for others has no callers and doesn't wait for its own needs.
  bool wanted = !loading.callBackList.empty();
  if (wanted && !childDone(name, loading.isStatic)) return false;
  AssetsBundleData* bundle = InLoaded(name);
  // If a synchronous load has opened the bundle meanwhile, that one is used and the request here
  // is dropped.
  if (!bundle && !loading.request) {
    loading.request.emplace(loading.location);
    return false;
  }
  if (!bundle) {
    if (!loading.request->IsDone()) return false;
    // Finish may give null. The record is made all the same, or those who wait for this bundle
    // would wait on.
    bundle = &AddLoaded(name, loading.request->Finish(), loading.isStatic);
  }
  if (wanted) GetObjAsync(*bundle, std::move(loading.callBackList));
  return true;
}

void AssetsBundleManager4::GetObjAsync(AssetsBundleData& bundle, std::vector<CallBackInfo> callers) {
  // Counted before the reading starts, so that UnLoad leaves the bundle alone meanwhile. Three
  // callers make three holders, though they share one request.
  Hold(bundle, int(callers.size()));
  std::unique_ptr<AsyncRequest>& request = mLoadingAssetList[bundle.name];
  if (!request) {
    request = std::make_unique<AsyncRequest>();
    if (bundle.ab) {
      request->request.emplace(*bundle.ab, ComTool::GetABNameByPath(bundle.name));
      request->request->ReadInBackground();
    }
  }
  std::ranges::move(callers, std::back_inserter(request->mCallBacks));
}

void AssetsBundleManager4::Answer(const std::string& path, AsyncRequest& request) {
  if (!request.request) LogManager::LogError("assetbundle null:", path);
  Own<Object> asset = request.request ? request.request->Finish() : nullptr;
  // Added up before the first callback: of three callers, one for the UI and one that wants no
  // caching, 1 is left.
  int holders = 0;
  for (const CallBackInfo& caller : request.mCallBacks)
    holders += caller.cache && !caller.isUI && caller.callback;
  for (const CallBackInfo& caller : request.mCallBacks) {
    Own<Object> wanted = As(caller.assetType, asset);
    if (caller.cache && caller.isUI) CacheManager::Instance->AddStaticCacheObject(path, wanted, 1);
    if (caller.cache && !caller.isUI) CacheManager::Instance->AddCacheObject(path, wanted, holders);
    // One caller's exception must not keep the others from their answer.
    try {
      Call(caller, wanted);
    } catch (const std::exception& error) {
      Log::Exception(error);
    }
  }
}

}  // namespace game
