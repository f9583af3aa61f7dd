/*
 * Answers resource requests from what CacheManager already holds and reads no files itself.
 * LoadAsset tries the static cache first and then the ordinary one, while LoadUIAsset looks only
 * in the static one. Callbacks that run do so before the call returns, so callers must be ready
 * for the result at once. OnCreated has to run first, since it makes this object the Instance that
 * callers reach.
 */
#include "resources/AssetDataManager.h"

#include "engine/scene/Scenes.h"
#include "resources/CacheManager.h"

namespace game {

void AssetDataManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void AssetDataManager::Prepare(const PrepareComplete& cb, const PrepareError& error) {
  PATCHABLE(this, cb, error);
  cb();
}

void AssetDataManager::LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                 const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
  if (!cb) return;
  // An empty path leaves cache null, which skips both lookups; the callback still runs, with a
  // null asset and the caller's obj.
  CacheManager* cache = filePath.empty() ? nullptr : CacheManager::Instance.Get();
  Own<Object> asset;
  if (cache && cache->InStaticCache(filePath)) asset = cache->GetStaticCacheObject(filePath);
  // Asked only when the static cache gave nothing, so an asset present in both gains a holder on
  // its static entry alone.
  if (cache && !asset && cache->InCache(filePath)) asset = cache->GetCacheObject(filePath);
  cb(asset, obj);
}

void AssetDataManager::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                   const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
  if (!cb) return;
  if (filePath.empty()) return cb(nullptr, obj);
  CacheManager* cache = CacheManager::Instance.Get();
  if (!cache || !cache->InStaticCache(filePath)) return;
  if (Own<Object> asset = cache->GetStaticCacheObject(filePath)) cb(asset, obj);
}

void AssetDataManager::LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) {
  PATCHABLE(this, sceneName, cb);
  Scenes::Load(sceneName);
  cb();
}

std::optional<std::string> AssetDataManager::LoadLuaText(const std::string& key) {
  PATCHABLE(this, key);
  return "";
}

}  // namespace game
