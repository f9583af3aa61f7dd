/*
 * Opens a bundle over several frames. For joins a loader at work or queues a new one, and
 * Bundle::OnUpdate then calls Update each frame. Update waits for the needed bundles, starts the
 * opening through Load, records the result in TakeOpened and passes the callers on in
 * LoadComplete. The state runs from Init over LoadAssetBundle to Loaded, and falls back to Init if
 * the record has vanished.
 */
#include "resources/bundles/loaders/AsyncBundle.h"

#include "engine/core/Lists.h"
#include "resources/bundles/AssetsBundleManager4.h"

namespace game {

Bundle& AssetsBundleManager4::AsyncBundle::For(const std::string& name, AssetType kind, bool ui) {
  PATCHABLE(name, kind, ui);
  if (Bundle* running = LoaderOf(name)) return *running;
  if (!InMD5(name)) throw Error("the version list has no {}", name);
  Own<AsyncBundle> loader = GetAsyncBundle();
  loader->assetType = kind;
  loader->isUI = ui;
  loader->path = name;
  loader->url = PlaceOf(name);
  loader->InitABD();
  Add(loader);
  return *loader;
}

void AssetsBundleManager4::AsyncBundle::InitABD() {
  PATCHABLE(this);
  abd = Make<AssetsBundleData>();
  abd->name = path;
}

bool AssetsBundleManager4::AsyncBundle::isDone() const {
  PATCHABLE(this);
  return loadState == LoadState::Loaded;
}

void AssetsBundleManager4::AsyncBundle::SetisDone(bool value) {
  PATCHABLE(this, value);
  loadState = LoadState::Loaded;
}

void AssetsBundleManager4::AsyncBundle::Update() {
  PATCHABLE(this);
  if (loadState == LoadState::Init && childDone()) Load();
  if (loadState != LoadState::LoadAssetBundle || (request && !request->IsDone())) return;
  if (request) TakeOpened();
  // Asked again after the opening, since a needed bundle may have been closed meanwhile, or was
  // passed over in state Init because it waits for this one.
  if (!childDone()) return;
  AssetsBundleData* record = RecordOf(path);
  if (!record) {  // a change of level has closed it while it waited
    loadState = LoadState::Init;
    return InitABD();
  }
  LoadComplete(record->ab.Get());
  SetisDone(true);
  // Only queued here: Update runs inside the loop over the loaders, and the next OnUpdate takes
  // this one out.
  Remove(ShareOwnership<Bundle>(this));
}

// Of two bundles that need each other, one opens first; its callers still wait for both.
bool AssetsBundleManager4::AsyncBundle::childDone() {
  PATCHABLE(this);
  bool done = true;
  for (const std::string& needed : GetAllDependencies(path)) {
    if (RecordOf(needed)) continue;
    // If A needs B and B needs A, A's call starts B with A as its parent. B, still in Init, skips
    // A and opens; past Init it no longer skips, and waits for A's record.
    if (loadState == LoadState::Init && Contains(parent, needed)) continue;
    Bundle& child = For(needed, assetType, isUI);
    if (!child.pAbd) child.pAbd = abd;
    AddOnce(child.parent, path);
    done = false;
  }
  return done;
}

void AssetsBundleManager4::AsyncBundle::Load() {
  PATCHABLE(this);
  if (loadState != LoadState::Init || request) return;
  loadState = LoadState::LoadAssetBundle;
  // Without a request, because the bundle already has a record, Update goes straight on to the
  // callers in the same frame.
  if (!RecordOf(path)) request = Make<BundleOpening>(url);
}

void AssetsBundleManager4::AsyncBundle::TakeOpened() {
  PATCHABLE(this);
  abd->ab = request->Finish();
  abd->isStatic = isUI;
  request = nullptr;
  AssetsBundleData& record = AddLoaded(PlaceOf(path), abd);
  if (pAbd) pAbd->AddDepChild(&record);
  // AddLoaded may return a record that was there before, so abd must follow the one in the table.
  abd = ShareOwnership(&record);
}

void AssetsBundleManager4::AsyncBundle::LoadComplete(AssetBundle* ab) {
  PATCHABLE(this, ab);
  if (!callBackList.empty()) GetObjAsync(ab, std::exchange(callBackList, {}), path, url, assetType);
}

void AssetsBundleManager4::AsyncBundle::UnLoad() {
  PATCHABLE(this);
  Bundle::UnLoad();
  request = nullptr;
  Return(ShareOwnership(this));
}

}  // namespace game
