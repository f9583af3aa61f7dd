#include "resources/bundles/AssetsBundleData.h"

#include "app/settings/GlobalData.h"
#include "resources/IResManager.h"

namespace game {

void AssetsBundleData::AddDepChild(AssetsBundleData* abd) {
  PATCHABLE(this, abd);
  if (!GlobalData::CacheRelease || abd->name == name) return;
  Ref<AssetsBundleData> child = abd;
  if (std::ranges::find(depList, child) == depList.end()) depList.push_back(child);
  abd->parent = this;
}

void AssetsBundleData::RemoveDepChild(AssetsBundleData* abd) {
  PATCHABLE(this, abd);
  std::erase(depList, Ref<AssetsBundleData>(abd));
}

// The manifest lists for each bundle all that it needs, near and far, so one level is enough. Bundles that
// need each other do no harm then.
void AssetsBundleData::UpdateRefCount(AssetsBundleData* abd, int refCount) {
  PATCHABLE(this, abd, refCount);
  if (!GlobalData::CacheRelease || !abd) return;
  abd->depIndex += refCount;
  for (const Ref<AssetsBundleData>& child : abd->depList)
    if (child && child->ab && child->name != name) child->depIndex += refCount;
}

void AssetsBundleData::UnLoad() {
  PATCHABLE(this);
  if (!GlobalData::CacheRelease || depIndex >= 1) return;
  Own<AssetsBundleData> self(this);  // the table lets go of it below
  ab = nullptr;
  if (parent) parent->RemoveDepChild(this);
  IResManager::Instance->Remove(name);
  for (const Ref<AssetsBundleData>& child : std::exchange(depList, {}))
    if (child) child->UnLoad();
}

}  // namespace game
