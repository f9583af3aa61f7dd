/*
 * Keeps the loads under way and moves them on once a frame. New loaders wait in mAddingBundList,
 * work in mLoadingBundDic under their file's place, and leave through mRemovingBundList. Their
 * callers end up in GetObjAsync, which gathers them in one request per place in mLoadingAssetList.
 * The virtual methods here are the defaults that SyncBundle and AsyncBundle override where they
 * need more.
 */
#include "resources/bundles/loaders/Bundle.h"

#include "app/helpers/ComTool.h"
#include "app/log/LogManager.h"
#include "config/RowMap.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "resources/bundles/loaders/AsyncBundle.h"
#include "resources/bundles/loaders/AsyncRequest.h"
#include "resources/bundles/loaders/SyncBundle.h"

namespace game {

std::vector<Own<AsyncRequest>> Bundle::mLoadingAssetList;

void AssetsBundleManager4::Bundle::Init() {
  PATCHABLE(this);
  assetType = AssetType::Obj;
  loadState = LoadState::Init;
  callBackList.clear();
  parent.clear();
}

void AssetsBundleManager4::Bundle::InitABD() {
  PATCHABLE(this);
}

bool AssetsBundleManager4::Bundle::isDone() const {
  PATCHABLE(this);
  return true;
}

void AssetsBundleManager4::Bundle::SetisDone(bool value) {
  PATCHABLE(this, value);
}

void AssetsBundleManager4::Bundle::Load() {
  PATCHABLE(this);
}

void AssetsBundleManager4::Bundle::Update() {
  PATCHABLE(this);
}

void AssetsBundleManager4::Bundle::UnLoad() {
  PATCHABLE(this);
  // The qualified name calls this class's version; an unqualified call would run SyncBundle's
  // override, which sets another state.
  Bundle::Init();
  callBackList.Drop();
  parent.Drop();
  path.clear();
  url.clear();
  pAbd = nullptr;
  abd = nullptr;
}

// Clears the free queues and the loads, but neither the records of open bundles nor the known
// places.
void AssetsBundleManager4::Bundle::Init(const std::string& localRoot, const std::string& streamRoot) {
  PATCHABLE(localRoot, streamRoot);
  mCallBackQueue.clear();
  mAsyncRequestQueue.clear();
  mSyncBundleQueue.clear();
  mAsyncBundleQueue.clear();
  mLoadingBundDic.clear();
  mAddingBundList.clear();
  mRemovingBundList.clear();
  mLoadingAssetList.clear();
  mLocalResRootPath = localRoot;
  mStreamResRootPath = streamRoot;
}

// Requests come first, then removals, additions and the loaders' updates, so a new loader has its
// first Update in the call that adds it, and one that finishes is removed in the next call. Each
// entry is held by an Own during its call, because it may drop out of its list meanwhile.
void AssetsBundleManager4::Bundle::OnUpdate() {
  PATCHABLE();
  // A finished request leaves the list, so the one behind it has its turn in the next frame.
  for (size_t i = 0; i < mLoadingAssetList.size(); ++i) Own<AsyncRequest>(mLoadingAssetList[i])->OnUpdate();
  for (const Own<Bundle>& loader : std::exchange(mRemovingBundList, {})) {
    // The entry goes before UnLoad, which clears the url. Removals also precede additions: emplace
    // keeps an existing entry, so a new loader for the same place would be lost behind the
    // finished one.
    mLoadingBundDic.erase(loader->url);
    loader->UnLoad();
  }
  for (const Own<Bundle>& loader : std::exchange(mAddingBundList, {}))
    mLoadingBundDic.emplace(loader->url, loader);
  for (size_t i = 0; i < mLoadingBundDic.size(); ++i) Own<Bundle>(mLoadingBundDic.nth(i)->second)->Update();
}

// One that is done would answer nobody who joins it.
Bundle* AssetsBundleManager4::Bundle::LoaderOf(const std::string& name) {
  PATCHABLE(name);
  // Looked up directly, as PlaceOf would add an entry for an unknown name.
  const std::string* place = Lookup(mPlaces, name);
  Bundle* running = place ? LookupRow(mLoadingBundDic, *place) : nullptr;
  if (running && !running->isDone()) return running;
  // Loaders that were added since the last OnUpdate are not in the table yet. Without this search
  // a second request would start another loader for the same name.
  for (const Own<Bundle>& loader : mAddingBundList)
    if (loader->path == name) return loader.Get();
  return nullptr;
}

// Searches by place instead of name and, unlike LoaderOf, also returns a loader that is done.
Bundle* AssetsBundleManager4::Bundle::InLoading(const std::string& location) {
  PATCHABLE(location);
  if (const Own<Bundle>* running = Lookup(mLoadingBundDic, location)) return running->Get();
  auto added = std::ranges::find(mAddingBundList, location, [](const auto& loader) { return loader->url; });
  return added == mAddingBundList.end() ? nullptr : added->Get();
}

void AssetsBundleManager4::Bundle::Add(const Own<Bundle>& loader) {
  PATCHABLE(loader);
  if (loader) AddOnce(mAddingBundList, loader);
}

void AssetsBundleManager4::Bundle::Remove(const Own<Bundle>& loader) {
  PATCHABLE(loader);
  if (loader) AddOnce(mRemovingBundList, loader);
}

void AssetsBundleManager4::Bundle::AddCallBack(const Own<CallBackInfo>& caller) {
  PATCHABLE(this, caller);
  if (caller) callBackList.push_back(caller);
}

Own<Object> AssetsBundleManager4::Bundle::GetObj(AssetBundle* ab, const std::string& name) {
  PATCHABLE(ab, name);
  // The Own keeps the bundle from going away during the load.
  if (const Own<AssetBundle> open(ab); open) return open->Load(ComTool::GetABNameByPath(name));
  LogManager::LogError("assetbundle null:", name);
  return nullptr;
}

// Unlike GetObj, it returns null for a missing bundle without logging it.
Own<Object> AssetsBundleManager4::Bundle::GetSprite(AssetBundle* ab, const std::string& name) {
  PATCHABLE(ab, name);
  const Own<AssetBundle> open(ab);
  return open ? AssetAs(AssetType::Sprite, open->Load(ComTool::GetABNameByPath(name))) : nullptr;
}

// Joins the callers to the request already running for this place, or starts one. A null bundle is
// accepted: the request then starts no loading, and its callers are answered with null.
void AssetsBundleManager4::Bundle::GetObjAsync(AssetBundle* ab, const CallBackList& callers,
                                               const std::string& name, const std::string& location,
                                               AssetType kind) {
  PATCHABLE(ab, callers, name, location, kind);
  const Own<AssetBundle> open(ab);
  // The callers count as holders from now on, not from the asset's arrival: three callers add 3.
  if (AssetsBundleData* record = RecordOf(name)) Hold(*record, int(callers.size()));
  auto running =
      std::ranges::find(mLoadingAssetList, location, [](const auto& request) { return request->url; });
  bool isNew = running == mLoadingAssetList.end();
  Own<AsyncRequest> request = isNew ? GetAsyncRequest() : *running;
  for (const Own<CallBackInfo>& caller : callers) request->AddCallBack(caller);
  // A request that was joined has its bundle and has begun, so only its list of callers grows.
  if (!isNew) return;
  request->assetType = kind;
  request->url = location;
  request->path = name;
  request->ab = open;
  mLoadingAssetList.push_back(request);
  request->Begin();  // now, while all that it needs is open
}

}  // namespace game
