#pragma once

#include "resources/IResManager.h"

namespace game {

// The resource facade's back end for running without bundles: it answers from the asset cache and has nothing
// else. Whoever wants it adds it in place of IResManager.
class AssetDataManager : public IResManager {
 public:
  void OnCreated() override;

  void Prepare(const PrepareComplete& cb, const PrepareError& error) override;
  void LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                 const std::string& extend, bool cacheObj, bool async) override;
  void LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                   const std::string& extend, bool cacheObj, bool async) override;
  void LoadScene(const std::string& sceneName, const LoadSceneComplete& cb) override;
  std::optional<std::string> LoadLuaText(const std::string& key) override;  // always empty
};

}  // namespace game
