/*
 * Chooses the back end at start and gives each resource call a default body. Apart from OnCreated,
 * GetVideoPath, the two script readers and LoadVideo, the defaults do nothing after their
 * PATCHABLE hook, so the real work lies in the overrides. Back ends set Instance in their own
 * OnCreated, and callers go through that.
 */
#include "resources/IResManager.h"

#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "resources/bundles/AssetsBundleManager4.h"

namespace game {

void IResManager::OnCreated() {
  PATCHABLE(this);
  // In debug mode this logs the message and installs no back end, so another one has to be added
  // separately.
  if (GlobalData::mDebug) return Log::Error("真实环境配置debug false");
  // The back end is itself an IResManager, so it must override OnCreated; inheriting this one
  // would add another back end in turn.
  GetSceneObject().Add<AssetsBundleManager4>();
}

// Calls neither callback, so a caller waiting for one depends on the override.
void IResManager::Prepare(const PrepareComplete& cb, const PrepareError& error) {
  PATCHABLE(this, cb, error);
}

void IResManager::LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                            const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
}

void IResManager::LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                              const std::string& extend, bool cacheObj, bool async) {
  PATCHABLE(this, filePath, cb, obj, extend, cacheObj, async);
}

// CacheManager::Take reaches this through its own AddRefCount, once for each asset handed out
// while CacheRelease is on.
void IResManager::AddRefCount(const std::string& filePath) {
  PATCHABLE(this, filePath);
}

void IResManager::RemoveRefCount(const std::string& filePath, int refCount) {
  PATCHABLE(this, filePath, refCount);
}

void IResManager::LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) {
  PATCHABLE(this, sceneName, cb);
}

void IResManager::UnLoadScene(const std::string& sceneName) {
  PATCHABLE(this, sceneName);
}

std::optional<std::string> IResManager::GetVideoPath(const std::string& filePath) {
  PATCHABLE(this, filePath);
  return "";
}

void IResManager::SetLuaData() {
  PATCHABLE(this);
}

std::optional<std::string> IResManager::LoadLua(const std::string& key) {
  PATCHABLE(this, key);
  // No value rather than an empty text, so a caller must test the result before reading it.
  return {};
}

std::optional<std::string> IResManager::LoadLuaText(const std::string& key) {
  PATCHABLE(this, key);
  return {};
}

void IResManager::SetConfigData() {
  PATCHABLE(this);
}

void IResManager::LoadConfigData(const std::string& key, const LoadComplete& callback, const Value& obj) {
  PATCHABLE(this, key, callback, obj);
}

void IResManager::OnUpdate() {
  PATCHABLE(this);
}

// CacheManager::Unload calls this after it has erased the entry, with the lower-case path.
void IResManager::UnLoad(const std::string& filePath) {
  PATCHABLE(this, filePath);
}

void IResManager::UnLoadAllAB() {
  PATCHABLE(this);
}

void IResManager::Remove(const std::string& path) {
  PATCHABLE(this, path);
}

void IResManager::FixAB() {
  PATCHABLE(this);
}

// Not virtual, so back ends share this way of loading, and the callback runs before it returns.
void IResManager::LoadVideo(const std::string& filePath, const LoadComplete& cb, const Value& obj) {
  PATCHABLE(this, filePath, cb, obj);
  Own<Object> video = BuiltIn::Load(filePath);
  // A miss is only logged; the callback still runs and gets null.
  if (!video) LogManager::LogError("res null:", filePath);
  cb(video, obj);
}

}  // namespace game
