#pragma once

#include "update/packs/PackManager.h"

namespace game {

// The online resources: plain files, which it begins to load by itself on Wi-Fi in the main town. The game
// server is told when all are there.
class OnlineUpdaterManager : public PackManager {
 public:
  static inline Ref<OnlineUpdaterManager> Instance;
  static inline const std::string ServerOnlineRVL = "OnlineResVersion.xml";

  VoidDelegate OnConnectResServerErrorEvent;

  std::string GetOnlineRVL();
  void StartLoadOnline() override;

  void OnCreated() override;
  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  std::string ListName() override;
  std::string VersionToRecord() override;
  void OnListNotFetched(HttpRequest& request, const std::string& address) override;
  void LoadItem(const OnlineAssetData& item) override;
  void OnAllLoaded() override;
  Routine ParserLocalRVL() override;
};

}  // namespace game
