/*
 * Keeps mAssetsABDic, the table of bundles by asset name, and counts who holds them. Open enters a
 * bundle on its first use, with an empty `ab` if it can't be opened, so a failure isn't tried
 * again until ForgetFailures drops it. Hold links a bundle to those it needs and counts its
 * holders; later ChangeRef moves the count, and UnLoad closes what nobody holds.
 */
#include "engine/core/text/Text.h"
#include "resources/bundles/AssetsBundleManager4.h"

namespace game {

void AssetsBundleManager4::AddRefCount(const std::string& path) {
  PATCHABLE(this, path);
  ChangeRef(path, 1);
}

void AssetsBundleManager4::RemoveRefCount(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  ChangeRef(path, -refCount);
}

void AssetsBundleManager4::ChangeRef(const std::string& path, int changeCount) {
  PATCHABLE(this, path, changeCount);
  AssetsBundleData* bundle = InLoaded(path);  // the asset cache passes it in lower case
  if (!bundle) {
    static std::string name;  // keeps its memory
    name = path;
    MakeLowerCase(name);
    bundle = InLoaded(name);
  }
  if (bundle) bundle->UpdateRefCount(bundle, changeCount);
}

void AssetsBundleManager4::UnLoad(const std::string& filePath) {
  PATCHABLE(this, filePath);
  // The record takes itself out of the table through Remove, so `bundle` must not be used after
  // this.
  if (AssetsBundleData* bundle = InLoaded(filePath)) bundle->UnLoad();
}

void AssetsBundleManager4::UnLoadAllAB() {
  PATCHABLE(this);
  // Goes by isStatic and doesn't ask for holders. Records of failures stay.
  std::erase_if(mAssetsABDic, [](const auto& open) { return open.second->ab && !open.second->isStatic; });
}

void AssetsBundleManager4::Remove(const std::string& filePath) {
  PATCHABLE(this, filePath);
  mAssetsABDic.erase(filePath);
}

AssetsBundleData* AssetsBundleManager4::InLoaded(const std::string& name) {
  auto found = mAssetsABDic.find(name);
  return found == mAssetsABDic.end() ? nullptr : found->second.Get();
}

AssetsBundleData& AssetsBundleManager4::AddLoaded(const std::string& name, Own<AssetBundle> bundle,
                                                  bool isStatic) {
  Own<AssetsBundleData>& added = mAssetsABDic[name];
  added = Make<AssetsBundleData>();
  added->name = name;
  added->ab = std::move(bundle);
  added->isStatic = isStatic;
  return *added;
}

AssetsBundleData& AssetsBundleManager4::Open(const std::string& name, bool isStatic) {
  AssetsBundleData* open = InLoaded(name);
  return open ? *open : AddLoaded(name, OpenListed(name), isStatic);
}

// The reference points into the manifest, so it is good until that is changed or replaced.
const std::vector<std::string>& AssetsBundleManager4::Needs(const std::string& name) {
  static const std::vector<std::string> nothing;
  if (!mMainManifest) return nothing;
  auto found = mMainManifest->assetDataDic.find(name);
  return found == mMainManifest->assetDataDic.end() ? nothing : found->second;
}

// A new request tries again what could not be opened before: the updater may have fetched it meanwhile.
void AssetsBundleManager4::ForgetFailures(const std::string& name) {
  auto forget = [this](const std::string& failed) {
    AssetsBundleData* bundle = InLoaded(failed);
    if (bundle && !bundle->ab) mAssetsABDic.erase(failed);
  };
  forget(name);
  for (const std::string& needed : Needs(name)) forget(needed);
}

void AssetsBundleManager4::Hold(AssetsBundleData& bundle, int holders) {
  if (!bundle.ab) return;  // who gets nothing gives nothing back
  // The links come first because the count follows them: with CacheRelease on, 2 holders add 2 to
  // the bundle and 2 to each open one it needs. Needed bundles that aren't in the table yet are
  // left out.
  for (const std::string& name : Needs(bundle.name))
    if (AssetsBundleData* needed = InLoaded(name)) bundle.AddDepChild(needed);
  bundle.UpdateRefCount(&bundle, holders);
}

}  // namespace game
