#include "resources/IResManager.h"

#include "app/GlobalData.h"
#include "app/LogManager.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneObject.h"
#include "resources/AssetsBundleManager4.h"

namespace game {

void IResManager::OnCreated() {
  if (GlobalData::mDebug) return Log::Error("真实环境配置debug false");
  GetSceneObject().Add<AssetsBundleManager4>();
}

void IResManager::Prepare(const PrepareComplete&, const PrepareError&) {}

void IResManager::LoadAsset(const std::string&, const LoadComplete&, const Value&, const std::string&, bool,
                            bool) {}

void IResManager::LoadUIAsset(const std::string&, const LoadComplete&, const Value&, const std::string&, bool,
                              bool) {}

void IResManager::AddRefCount(const std::string&) {}

void IResManager::RemoveRefCount(const std::string&, int) {}

void IResManager::LoadScene(const std::string&, const LoadSceneComplete&) {}

void IResManager::UnLoadScene(const std::string&) {}

std::string IResManager::GetVideoPath(const std::string&) {
  return {};
}

void IResManager::SetLuaData() {}

std::string IResManager::LoadLua(const std::string&) {
  return {};
}

std::string IResManager::LoadLuaText(const std::string&) {
  return {};
}

void IResManager::SetConfigData() {}

void IResManager::LoadConfigData(const std::string&, const LoadComplete&, const Value&) {}

void IResManager::OnUpdate() {}

void IResManager::UnLoad(const std::string&) {}

void IResManager::UnLoadAllAB() {}

void IResManager::Remove(const std::string&) {}

void IResManager::FixAB() {}

void IResManager::LoadVideo(const std::string& filePath, const LoadComplete& cb, const Value& obj) {
  Own<Object> video = BuiltIn::Load(filePath);
  if (!video) LogManager::LogError("res null:", filePath);
  cb(video, obj);
}

}  // namespace game
