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
  if (!o || cache.contains(path)) return;
  Own<CacheObjectData>& entry = cache[path] = Make<CacheObjectData>();
  entry->path = path;
  entry->obj = o;
  entry->refCount = refCount;
}

Own<Object> CacheManager::Take(Cache& cache, const std::string& path) {
  PATCHABLE(this, cache, path);
  auto found = cache.find(path);
  if (found == cache.end()) return nullptr;
  Own<Object> asset = found->second->obj;
  if (GlobalData::CacheRelease) {
    ++found->second->refCount;
    AddRefCount(path);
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
  if (IResManager::Instance) IResManager::Instance->AddRefCount(path);
}

void CacheManager::Unload(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  std::string key = LowerCase(path);
  if (auto found = mCacheObjectDic.find(key); found != mCacheObjectDic.end()) {
    found->second->refCount -= refCount;
    if (found->second->refCount > 0) return;
    mCacheObjectDic.erase(found);
  } else if (InStaticCache(key)) {
    return;
  }
  // Also for an asset that came from an open bundle and was never cached: the bundle may close now.
  if (IResManager::Instance) IResManager::Instance->UnLoad(key);
}

void CacheManager::Clear() {
  PATCHABLE(this);
  mRemoveKeys.clear();
  for (const auto& [path, entry] : mCacheObjectDic) mRemoveKeys.push_back(path);
  mCacheObjectDic.clear();
  GameTools::GameGC();
  AssetBundle::UnloadUnused();
}

}  // namespace game
