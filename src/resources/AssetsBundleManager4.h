/*
 * Declares a resource back end that replaces the base class's loading calls with its own and is
 * reached through IResManager::Instance. Calls it doesn't override, such as AddRefCount and
 * UnLoad, fall to the base bodies, which do nothing beyond their PATCHABLE hook.
 */
#pragma once

#include "resources/IResManager.h"

namespace game {

// The resource facade's back end on devices.
class AssetsBundleManager4 : public IResManager {
 public:
  void OnCreated() override;

  void Prepare(const PrepareComplete& cb, const PrepareError& error) override;
  void LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                 const std::string& extend, bool cacheObj, bool async) override;
  void LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                   const std::string& extend, bool cacheObj, bool async) override;
  void LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) override;
  std::string LoadLua(const std::string& key) override;
  std::string LoadLuaText(const std::string& key) override;
  void LoadConfigData(const std::string& key, const LoadComplete& callback, const Value& obj) override;
};

}  // namespace game
