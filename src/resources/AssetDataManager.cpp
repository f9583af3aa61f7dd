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
  cb(CacheManager::Instance ? CacheManager::Instance->GetFromEither(filePath) : nullptr, obj);
}

void AssetDataManager::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                   const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
  if (!cb) return;
  Own<Object> asset =
      CacheManager::Instance ? CacheManager::Instance->GetStaticCacheObject(filePath) : nullptr;
  if (asset || filePath.empty()) cb(asset, obj);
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
