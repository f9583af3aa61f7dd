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

void CacheManager::Add(CacheObjectData Cached::*cache, const std::string& path, const Own<Object>& asset,
                       int holders) {
  PATCHABLE(this, cache, path, asset, holders);
  if (!asset) return;
  CacheObjectData& cached = mCacheObjectDic[path].*cache;
  if (!cached.obj) cached = {asset, holders};
}

CacheObjectData* CacheManager::Find(CacheObjectData Cached::*cache, const std::string& path) {
  PATCHABLE(this, cache, path);
  auto found = mCacheObjectDic.find(path);
  return found != mCacheObjectDic.end() && (found->second.*cache).obj ? &(found->second.*cache) : nullptr;
}

Own<Object> CacheManager::Take(CacheObjectData* asset, const std::string& path) {
  PATCHABLE(this, asset, path);
  if (!asset) return nullptr;
  if (GlobalData::CacheRelease) {
    AddRefCount(path);
    ++asset->refCount;
  }
  return asset->obj;
}

void CacheManager::AddCacheObject(const std::string& path, const Own<Object>& o, int refCount) {
  PATCHABLE(this, path, o, refCount);
  Add(&Cached::releasable, path, o, refCount);
}

void CacheManager::AddStaticCacheObject(const std::string& path, const Own<Object>& o, int refCount) {
  PATCHABLE(this, path, o, refCount);
  Add(&Cached::permanent, path, o, refCount);
}

bool CacheManager::InCache(const std::string& path) {
  PATCHABLE(this, path);
  return Find(&Cached::releasable, path);
}

bool CacheManager::InStaticCache(const std::string& path) {
  PATCHABLE(this, path);
  return Find(&Cached::permanent, path);
}

Own<Object> CacheManager::GetCacheObject(const std::string& path) {
  PATCHABLE(this, path);
  return Take(Find(&Cached::releasable, path), path);
}

Own<Object> CacheManager::GetStaticCacheObject(const std::string& path) {
  PATCHABLE(this, path);
  return Take(Find(&Cached::permanent, path), path);
}

Own<Object> CacheManager::GetFromEither(const std::string& path) {
  PATCHABLE(this, path);
  auto found = mCacheObjectDic.find(path);
  if (found == mCacheObjectDic.end()) return nullptr;
  auto& [releasable, permanent] = found->second;
  return Take(permanent.obj ? &permanent : &releasable, path);
}

void CacheManager::AddRefCount(const std::string& path) {
  PATCHABLE(this, path);
  if (IResManager::Instance) IResManager::Instance->AddRefCount(path);
}

void CacheManager::Unload(const std::string& path, int refCount) {
  PATCHABLE(this, path, refCount);
  std::string key = LowerCase(path);
  if (CacheObjectData* asset = Find(&Cached::releasable, key)) {
    asset->refCount -= refCount;
    if (asset->refCount > 0) return;
    if (InStaticCache(key)) {
      *asset = {};
    } else {
      mCacheObjectDic.erase(key);
    }
  } else if (InStaticCache(key)) {
    return;
  }
  // Also for an asset that came from an open bundle and was never cached: the bundle may close now.
  if (IResManager::Instance) IResManager::Instance->UnLoad(key);
}

void CacheManager::Clear() {
  PATCHABLE(this);
  for (auto& [path, cached] : mCacheObjectDic) cached.releasable = {};
  std::erase_if(mCacheObjectDic, [](const auto& cached) { return !cached.second.permanent.obj; });
  GameTools::GameGC();
  AssetBundle::UnloadUnused();
}

}  // namespace game
