#include "resources/bundles/AssetsBundleManager4.h"

#include "app/settings/GlobalData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/AppPaths.h"
#include "resources/CacheManager.h"

namespace game {

void AssetsBundleManager4::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mLocalResRootPath = AppPaths::Persistent();
  mStreamResRootPath = AppPaths::Packaged().string() + "!/assets";
}

void AssetsBundleManager4::LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                     const std::string& extend, bool isCache, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, isCache, async);
  bool isSprite = extend == IResExtend::Png || extend == IResExtend::Jpg;
  if (!cb || AnswerFromCache(filePath, false, isSprite ? AssetType::Sprite : AssetType::Obj, cb, obj)) return;
  std::string path = LowerCase(filePath);
  async = async && GlobalData::LoadAsync;
  if (isSprite) {
    LoadSprites(path, cb, obj, isCache, async);
  } else if (extend == IResExtend::Bytes) {
    LoadConfigData(path, cb, obj);
  } else {
    LoadAssets(path, cb, obj, false, true, async);
  }
}

void AssetsBundleManager4::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                                       const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
  if (!cb || AnswerFromCache(filePath, true, AssetType::Obj, cb, obj)) return;
  LoadAssets(LowerCase(filePath), cb, obj, true, cacheObj, async);
}

bool AssetsBundleManager4::AnswerFromCache(const std::string& filePath, bool isUI, AssetType wanted,
                                           const LoadComplete& cb, const Value& obj) {
  static std::string path;  // keeps its memory, so that an answer allocates nothing
  path = filePath;
  MakeLowerCase(path);
  CacheManager& cache = *CacheManager::Instance;
  Own<Object> asset = isUI ? cache.GetStaticCacheObject(path) : cache.GetFromEither(path);
  if (asset) cb(As(wanted, asset), obj);
  return bool(asset);
}

void AssetsBundleManager4::LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) {
  PATCHABLE(this, sceneName, cb);
  Scenes::Load(sceneName);
  cb();
}

void AssetsBundleManager4::UnLoadScene(const std::string& sceneName) {
  PATCHABLE(this, sceneName);
}

}  // namespace game
