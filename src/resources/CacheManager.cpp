/*
 * Stores loaded assets in two maps and hands them out again by path. Both kinds of insertion go
 * through Add and both kinds of retrieval through Take, which also raises the holder count here
 * and in the back end while CacheRelease is on. Unload lowers the count and drops an ordinary
 * entry once nobody holds it. Unload and Clear leave the static map alone.
 */
#include "resources/CacheManager.h"

#include "app/settings/GlobalData.h"
#include "app/tools/GameTools.h"
#include "engine/assets/AssetBundle.h"
#include "engine/core/text/Text.h"
#include "resources/IResManager.h"

namespace game {

void CacheManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void CacheManager::Add(Cache& cache, const std::string& path, const Own<Object>& o, int refCount) {
  PATCHABLE(this, cache, path, o, refCount);
  // A null asset is never stored, so a failed load can be tried again. For a known path the first
  // object and its count stay, and the new refCount is ignored.
  if (!o || cache.contains(path)) return;
  Own<CacheObjectData>& entry = cache[path] = Make<CacheObjectData>();
  entry->path = path;
  entry->obj = o;
  entry->refCount = refCount;
}

Own<Object> CacheManager::Take(Cache& cache, const std::string& path) {
  PATCHABLE(this, cache, path);
  auto found = cache.find(path);
  if (path.empty() || found == cache.end()) return nullptr;
  Own<CacheObjectData> entry = found->second;  // a script's AddRefCount may change the cache
  Own<Object> asset = entry->obj;
  // While the setting is off, taking an asset leaves both counts as they were.
  if (GlobalData::CacheRelease) {
    AddRefCount(path);
    ++entry->refCount;
  }
  return asset;
}

void CacheManager::AddCacheObject(const std::string& path, const Own<Object>& o, int refCount) {
  PATCHABLE(this, path, o, refCount);
  Add(mCacheObjectDic, path, o, refCount);
}

void CacheManager::AddStaticCacheObject(const std::string& path, const Own<Object>& o, int refCount) {
  PATCHABLE(this, path, o, refCount);
  Add(mStaticCacheDic, path, o, refCount);
}

bool CacheManager::InCache(const std::string& path) {
  PATCHABLE(this, path);
  return mCacheObjectDic.contains(path);
}

bool CacheManager::InStaticCache(const std::string& path) {
  PATCHABLE(this, path);
  return mStaticCacheDic.contains(path);
}

Own<Object> CacheManager::GetCacheObject(const std::string& path) {
  PATCHABLE(this, path);
  return Take(mCacheObjectDic, path);
}

Own<Object> CacheManager::GetStaticCacheObject(const std::string& path) {
  PATCHABLE(this, path);
  return Take(mStaticCacheDic, path);
}

Own<Object> CacheManager::GetFromEither(const std::string& path) {
  PATCHABLE(this, path);
  Own<Object> asset = GetStaticCacheObject(path);
  return asset ? asset : GetCacheObject(path);
}

void CacheManager::AddRefCount(const std::string& path) {
  PATCHABLE(this, path);
  // Without a back end there is nobody to count on that side, and only the entry's own count
  // changes.
  if (IResManager::Instance) IResManager::Instance->AddRefCount(path);
}

void CacheManager::Unload(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  // The lookup and the report to the back end both use the lowered key: "UI/Icon.png" is sought as
  // "ui/icon.png".
  std::string key = LowerCase(path);
  auto found = mCacheObjectDic.find(key);
  if (found == mCacheObjectDic.end()) return;
  CacheObjectData& entry = *found->second;
  entry.refCount -= refCount;
  // With three holders, giving back two leaves one and the entry stays; giving back one more
  // reaches zero and removes it. A count below zero removes it too.
  if (entry.refCount > 0) return;
  entry.obj = nullptr;  // whoever still has the entry holds no asset by it
  entry.path = {};
  mCacheObjectDic.erase(found);
  if (IResManager::Instance) IResManager::Instance->UnLoad(key);
}

void CacheManager::Clear() {
  PATCHABLE(this);
  mRemoveKeys.clear();
  for (const auto& [path, entry] : mCacheObjectDic) {
    entry->obj = nullptr;
    mRemoveKeys.push_back(path);
  }
  // The entries go before the two calls below, so that the cache itself no longer holds the assets
  // when those run.
  mCacheObjectDic.clear();
  GameTools::GameGC();
  AssetBundle::UnloadUnused();
}

}  // namespace game
