#pragma once

#include "engine/scene/Component.h"
#include "resources/LoadComplete.h"

namespace game {

// The one entry to assets, configuration files, scripts and scenes. Callers use Instance, the back end that
// this component installs when it is created. What can't be loaded arrives as null; an error comes back to a
// caller only from its own callback.
class IResManager : public Component {
 public:
  static inline Ref<IResManager> Instance;
  static inline bool LoadSync = false;  // for scripts; the client itself doesn't read it

  void OnCreated() override;

  // Reads the version list and the manifest, then calls one of the two on a later frame.
  virtual void Prepare(const PrepareComplete& cb, const PrepareError& error);

  // Calls back before it returns, unless the request is asynchronous and the asset isn't cached.
  // Configuration files (".bytes") always come at once. Without a callback nothing is loaded.
  virtual void LoadAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                         const std::string& extend, bool cacheObj, bool async);
  // The same for panels and other assets that stay for the whole run.
  virtual void LoadUIAsset(const std::string& filePath, const LoadComplete& cb, const Value& obj,
                           const std::string& extend, bool cacheObj, bool async);
  virtual void AddRefCount(const std::string& filePath);
  virtual void RemoveRefCount(const std::string& filePath, int refCount);

  virtual void LoadScene(const std::string& sceneName, const LoadSceneComplete& cb);
  virtual void UnLoadScene(const std::string& sceneName);
  virtual std::optional<std::string> GetVideoPath(const std::string& filePath);

  // The script and configuration bundles stay open once they are set. The texts are empty when there is none.
  virtual void SetLuaData();
  virtual std::optional<std::string> LoadLua(const std::string& key);
  virtual std::optional<std::string> LoadLuaText(const std::string& key);
  virtual void SetConfigData();
  virtual void LoadConfigData(const std::string& key, const LoadComplete& callback, const Value& obj);

  virtual void OnUpdate();  // once per frame

  virtual void UnLoad(const std::string& filePath);
  virtual void UnLoadAllAB();
  virtual void Remove(const std::string& path);
  virtual void FixAB();  // deletes the local version state and quits, so that the next start repairs it

  void LoadVideo(const std::string& filePath, const LoadComplete& cb, const Value& obj);
};

}  // namespace game
