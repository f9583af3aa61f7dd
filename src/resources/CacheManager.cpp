#include "resources/CacheManager.h"

#include "app/GlobalData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/core/Text.h"
#include "resources/IResManager.h"

namespace game {

using Cache = std::unordered_map<std::string, CacheObjectData>;

static void Add(Cache& cache, const std::string& path, const Own<Object>& asset, int holders) {
  if (!asset) return;
  auto [entry, isNew] = cache.try_emplace(path);
  if (!isNew) return;
  entry->second.path = path;
  entry->second.obj = asset;
  entry->second.refCount = holders;
}

static Own<Object> Take(CacheManager& manager, Cache& cache, const std::string& path) {
  auto entry = cache.find(path);
  if (entry == cache.end()) return nullptr;
  if (GlobalData::CacheRelease) {
    manager.AddRefCount(path);
    ++entry->second.refCount;
  }
  return entry->second.obj;
}

void CacheManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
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
  return Take(*this, mCacheObjectDic, path);
}

Own<Object> CacheManager::GetStaticCacheObject(const std::string& path) {
  PATCHABLE(this, path);
  return Take(*this, mStaticCacheDic, path);
}

void CacheManager::AddRefCount(const std::string& path) {
  PATCHABLE(this, path);
  if (IResManager::Instance) IResManager::Instance->AddRefCount(path);
}

void CacheManager::Unload(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  std::string key = LowerCase(path);
  if (auto entry = mCacheObjectDic.find(key); entry != mCacheObjectDic.end()) {
    entry->second.refCount -= refCount;
    if (entry->second.refCount > 0) return;
    mCacheObjectDic.erase(entry);
  } else if (mStaticCacheDic.contains(key)) {
    return;
  }
  // Also for an asset that came from an open bundle and was never cached: the bundle may close now.
  if (IResManager::Instance) IResManager::Instance->UnLoad(key);
}

void CacheManager::Clear() {
  PATCHABLE(this);
  mCacheObjectDic.clear();
  AssetBundle::UnloadUnused();
}

}  // namespace game
