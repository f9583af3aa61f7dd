#include "engine/core/Lookup.h"
#include "resources/bundles/AssetsBundleManager4.h"
#include "resources/bundles/loaders/Bundle.h"

namespace game {

bool Bundle::InMD5(const std::string& name) {
  PATCHABLE(name);
  return GetVersionAssetData(name);
}

VersionAssetData* Bundle::GetVersionAssetData(const std::string& name) {
  PATCHABLE(name);
  return mBackEnd->GetVersionAssetData(name);
}

std::vector<std::string> Bundle::GetAllDependencies(const std::string& name) {
  PATCHABLE(name);
  std::vector<std::string> all;
  const ABManifest* manifest = mBackEnd->mMainManifest.Get();
  if (!manifest) return all;
  std::unordered_set<std::string_view> seen;
  auto addNeedsOf = [&](const std::string& bundle) {
    if (const auto* needs = Lookup(manifest->assetDataDic, bundle))
      for (const std::string& needed : *needs)
        if (needed != name && seen.insert(needed).second && InMD5(needed)) all.push_back(needed);
  };
  addNeedsOf(name);
  for (size_t i = 0; i < all.size(); ++i) addNeedsOf(all[i]);
  return all;
}

AssetsBundleData* Bundle::InLoaded(const std::string& name) {
  PATCHABLE(name);
  const std::string* place = Lookup(mPlaces, name);
  const Own<AssetsBundleData>* record = place ? Lookup(mAssetsABDic, *place) : nullptr;
  return record ? record->Get() : nullptr;
}

std::string Bundle::PlaceOf(const std::string& name) {
  PATCHABLE(name);
  std::string& place = mPlaces[name];
  const VersionAssetData* listed = GetVersionAssetData(name);
  if (listed && !mAssetsABDic.contains(place) && !mLoadingBundDic.contains(place))
    place = mBackEnd->Location(*listed);
  return place;
}

AssetsBundleData& Bundle::AddLoaded(const std::string& name, const Own<AssetsBundleData>& record) {
  PATCHABLE(name, record);
  return *mAssetsABDic.emplace(PlaceOf(name), record).first->second;
}

void Bundle::ForgetFailures(const std::string& name) {
  PATCHABLE(name);
  auto forget = [](const std::string& failed) {
    AssetsBundleData* record = InLoaded(failed);
    if (record && !record->ab) mAssetsABDic.erase(PlaceOf(failed));
  };
  forget(name);
  for (const std::string& needed : GetAllDependencies(name)) forget(needed);
}

void Bundle::Hold(AssetsBundleData& record, int holders) {
  PATCHABLE(record, holders);
  if (!record.ab) return;  // who gets nothing gives nothing back
  for (const std::string& name : GetAllDependencies(record.name))
    if (AssetsBundleData* needed = InLoaded(name)) record.AddDepChild(needed);
  record.UpdateRefCount(&record, holders);
}

void Bundle::Unload(const std::string& name) {
  PATCHABLE(name);
  if (AssetsBundleData* record = InLoaded(name)) record->UnLoad();
}

void Bundle::UnLoadAll() {
  PATCHABLE();
  std::erase_if(mAssetsABDic, [](const auto& open) {
    AssetsBundleData& record = *open.second;
    if (!record.ab || record.isStatic) return false;
    record.ab = nullptr;
    record.name.clear();
    return true;
  });
}

void Bundle::Remove(const std::string& name) {
  PATCHABLE(name);
  const std::string* place = Lookup(mPlaces, name);
  auto removed = place ? mAssetsABDic.extract(*place) : decltype(mAssetsABDic)::node_type();
  if (removed && removed.mapped()->ab) mRemovedBundles[name] = removed.mapped()->ab;
}

}  // namespace game
