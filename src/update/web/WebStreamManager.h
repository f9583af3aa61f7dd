#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "platform/servers/ServerStatusManager.h"
#include "update/web/LoadWebConfigComplete.h"

namespace game {

using LoadAllWebConfigComplete = Delegate<void()>;
using LoadAllWebConfigError = Delegate<void(int64_t code)>;

// Fetches the documents of the web configuration, one after the other: Config.json, Res.json, Quality.json,
// Shop.json, and preload_res.xml beside the notices. It reads them into the global settings.
class WebStreamManager : public Component {
 public:
  static inline Ref<WebStreamManager> Instance;

  void OnCreated() override;

  // Ends in one of the two. When Config.json or Res.json has failed, the next attempt takes the next root.
  void LoadAllWebConfig(const LoadAllWebConfigComplete& cb, const LoadAllWebConfigError& cbError);
  void ResetLoadMainConfig();  // moves on to the next root

  std::string GetPlatformPath();  // of Config.json; fixes those of Res.json and Quality.json too
  std::string GetShopPath();
  std::string GetPreloadPath();

  // These differ in what a failure does.
  void LoadWebConfig(const std::string& path, const LoadWebConfigComplete& cb);
  void LoadShopWebConfig(const std::string& path, const LoadWebConfigComplete& cb);
  void LoadOtherWebConfig(const std::string& path, const LoadWebConfigComplete& cb);
  void LoadPreloadConfig(const std::string& path, const LoadWebConfigComplete& cb);
  void LoadWenJuan(const std::string& path, const LoadWebConfigComplete& cb);
  void WenJuanByLua(const std::string& path);  // opens the survey that is described there
  // Also for the session, whose activities come the same way.
  HIDDEN static Routine FetchQuietly(std::string loader, std::string path, LoadWebConfigComplete cb,
                                     Delegate<void()> failed = nullptr);

  // The steps of the chain
  void LoadBaseConfigComplete(const std::string& json);
  void LoadResConfigComplete(const std::string& json);
  void LoadQualityConfigCallback();
  void LoadQualityConfigError();
  void LoadShopComplete(const std::string& json);
  void LoadPreloadComplete(const std::string& txt);

  // The readers (WebStreamManagerSettings.cpp). A key that a document lacks is logged and leaves its setting
  // as it is.
  void ParseBaseConfig(const std::string& json);
  void ParseResConfig(const std::string& json);
  void ParseShopConfig(const std::string& json);
  bool ParsePreloadConfig(const std::string& txt);  // false when it is no XML
  void LoadNoticeComplete(const std::string& json);
  void LoadActivityComplete(const std::string& json);
  void LoadResHttpComplete(const std::string& json);

  // A server list that was fetched elsewhere, or else the packaged one. They end in the chain's completion.
  void LoadServerStatusComplete(const Own<ServerStatusManager::ServerList>& list);
  void LoadLocalServerList();
  void LoadLocalServerListComplete(const Own<Object>& o, const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  std::string DocumentPath(const std::string& name);
  Routine WebStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb);
  Routine WebShopStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb);
  Routine WebOtherStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb);
  Routine WebPreloadStreamLoader(Nullable<std::string> path, LoadWebConfigComplete cb);
  Routine LoadWWWStream(Nullable<std::string> path, LoadWebConfigComplete cb);

  LoadAllWebConfigComplete mLoadAllWebConfigComplete;
  LoadAllWebConfigError mLoadAllWebConfigError;
  int mLoadConfigIndex = 0;  // of the root
  std::string mResConfigPath;
};

}  // namespace game
