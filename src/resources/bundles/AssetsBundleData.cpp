#include "resources/bundles/AssetsBundleData.h"

#include "app/settings/GlobalData.h"
#include "engine/core/Lists.h"
#include "resources/IResManager.h"

namespace game {

int AssetsBundleData::depIndex() const {
  PATCHABLE(this);
  return mDepIndex;
}

void AssetsBundleData::SetdepIndex(int value) {
  PATCHABLE(this, value);
  mDepIndex = value;
}

void AssetsBundleData::AddDepChild(AssetsBundleData* abd) {
  PATCHABLE(this, abd);
  Ref<AssetsBundleData> child = abd;
  if (!GlobalData::CacheRelease || child->name == name) return;
  if (!depList.IsThere()) depList.clear();
  AddOnce(depList, child);
  child->parent = this;
}

void AssetsBundleData::RemoveDepChild(AssetsBundleData* abd) {
  PATCHABLE(this, abd);
  std::erase(depList, Ref<AssetsBundleData>(abd));
}

void AssetsBundleData::UpdateRefCount(AssetsBundleData* abd, int refCount) {
  PATCHABLE(this, abd, refCount);
  static uint64_t walks = 0;
  if (GlobalData::CacheRelease && abd) abd->Count(refCount, ++walks);
}

// Once in each walk, however many ways lead here: bundles may need each other.
void AssetsBundleData::Count(int holders, uint64_t walk) {
  if (std::exchange(mLastWalk, walk) == walk) return;
  mDepIndex += holders;
  for (const Ref<AssetsBundleData>& child : depList)
    if (child && child->ab) child->Count(holders, walk);
}

void AssetsBundleData::UnLoad() {
  PATCHABLE(this);
  if (!GlobalData::CacheRelease || mDepIndex >= 1) return;
  Own<AssetsBundleData> self(this);  // the table lets go of it below
  ab = nullptr;
  if (parent) parent->RemoveDepChild(this);
  IResManager::Instance->Remove(name);
  // The list is emptied first, as bundles may need each other.
  for (const Ref<AssetsBundleData>& child : std::exchange(depList, {}))
    if (child) child->UnLoad();
}

}  // namespace game
