/*
 * Keeps the records of opened bundles and finds them by asset name. A name leads through mPlaces
 * to the place of its file, and the place to the record in mAssetsABDic. The version list decides
 * which names exist, and the manifest which bundles each one needs. A record without a bundle
 * stands for a failed opening and stays until ForgetFailures erases it.
 */
#include "config/RowMap.h"
#include "engine/core/Lookup.h"
#include "resources/bundles/AssetsBundleManager4.h"
#include "resources/bundles/loaders/Bundle.h"

namespace game {

ABManifest* AssetsBundleManager4::Bundle::mMainManifest() {
  PATCHABLE();
  return mBackEnd ? mBackEnd->mMainManifest.Get() : nullptr;
}

bool AssetsBundleManager4::Bundle::InMD5(const std::string& name) {
  PATCHABLE(name);
  return GetVersionAssetData(name);
}

VersionAssetData* AssetsBundleManager4::Bundle::GetVersionAssetData(const std::string& name) {
  PATCHABLE(name);
  return mNameMD5Dic ? LookupRow(*mNameMD5Dic, name) : nullptr;
}

std::vector<std::string> AssetsBundleManager4::Bundle::GetAllDependencies(const std::string& name) {
  PATCHABLE(name);
  std::vector<std::string> all;
  Own<ABManifest> manifest(mMainManifest());
  if (!manifest) return all;
  // The name itself counts as seen, so a circle of needs can't bring it into the result.
  std::unordered_set<std::string> seen{name};
  auto addNeedsOf = [&](const std::string& bundle) {
    for (const std::string& needed : manifest->GetAllDependencies(bundle))
      if (seen.insert(needed).second && InMD5(needed)) all.push_back(needed);
  };
  addNeedsOf(name);
  // The list grows while it is walked, so the size is read anew each turn. If a needs b, and b
  // needs c and a, the result is b, c.
  for (size_t i = 0; i < all.size(); ++i) addNeedsOf(all[i]);
  return all;
}

AssetsBundleData* AssetsBundleManager4::Bundle::RecordOf(const std::string& name) {
  PATCHABLE(name);
  // A known place is enough, even for a name that the version list no longer has.
  if (const std::string* place = Lookup(mPlaces, name)) return InLoaded(*place);
  return InMD5(name) ? InLoaded(PlaceOf(name)) : nullptr;
}

std::string AssetsBundleManager4::Bundle::PlaceOf(const std::string& name) {
  PATCHABLE(name);
  const VersionAssetData* listed = GetVersionAssetData(name);
  std::string place = mPlaces[name];
  // The place is the key of the record or loader, so it must not change while either is in its
  // table. Once neither is, the back end is asked again.
  if (!listed || mAssetsABDic.contains(place) || mLoadingBundDic.contains(place)) return place;
  place = mBackEnd->Location(*listed);
  return mPlaces[name] = place;
}

AssetsBundleData* AssetsBundleManager4::Bundle::InLoaded(const std::string& location) {
  PATCHABLE(location);
  return LookupRow(mAssetsABDic, location);
}

AssetsBundleData& AssetsBundleManager4::Bundle::AddLoaded(const std::string& location,
                                                          const Own<AssetsBundleData>& record) {
  PATCHABLE(location, record);
  // emplace leaves an existing record alone, so callers must go on with the returned one, not with
  // their own.
  return *mAssetsABDic.emplace(location, record).first->second;
}

void AssetsBundleManager4::Bundle::ForgetFailures(const std::string& name) {
  PATCHABLE(name);
  auto forget = [](const std::string& failed) {
    AssetsBundleData* record = RecordOf(failed);
    // With the record gone, RecordOf gives null and the next request opens the file again.
    if (record && !record->ab) mAssetsABDic.erase(PlaceOf(failed));
  };
  forget(name);
  for (const std::string& needed : GetAllDependencies(name)) forget(needed);
}

void AssetsBundleManager4::Bundle::Hold(AssetsBundleData& record, int holders) {
  PATCHABLE(record, holders);
  if (!record.ab) return;  // who gets nothing gives nothing back
  const Own<AssetsBundleData> held(&record);
  // Only needed bundles that already have a record are linked, so callers open them before they
  // call Hold.
  for (const std::string& name : GetAllDependencies(record.name))
    if (AssetsBundleData* needed = RecordOf(name)) record.AddDepChild(needed);
  record.UpdateRefCount(&record, holders);
}

void AssetsBundleManager4::Bundle::Unload(const std::string& name) {
  PATCHABLE(name);
  if (AssetsBundleData* record = RecordOf(name)) record->UnLoad();
}

void AssetsBundleManager4::Bundle::UnLoadAll() {
  PATCHABLE();
  // Static records and those without a bundle stay. The others are emptied before they go, since a
  // loader may still share one; AsyncBundle::Update notices the missing record and starts over.
  std::erase_if(mAssetsABDic, [](const auto& open) {
    AssetsBundleData& record = *open.second;
    if (!record.ab || record.isStatic) return false;
    record.ab = nullptr;
    record.name.clear();
    return true;
  });
}

void AssetsBundleManager4::Bundle::Remove(const std::string& name) {
  PATCHABLE(name);
  // Held past the erase, because its bundle is still needed below.
  Own<AssetsBundleData> record(RecordOf(name));
  if (!record) return;
  mAssetsABDic.erase(PlaceOf(name));
  if (record->ab) mRemovedBundles[name] = record->ab;
}

}  // namespace game
