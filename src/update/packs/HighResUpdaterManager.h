#pragma once

#include "update/UpdateCallbacks.h"
#include "update/packs/PackManager.h"

namespace game {

// The high-resolution pack. Its items are archives, unpacked into the folder "HighRes"; the client event
// "FinashHighResLoad" follows the last.
class HighResUpdaterManager : public PackManager {
 public:
  static inline Ref<HighResUpdaterManager> Instance;
  static inline const std::string ServerHighRVL = "HighResVersionZip.xml";

  ConnectResServerDelegate OnConnectResServerErrorEvent;

  READABLE bool HasHighRes() const;  // the device has all of it
  std::string GetHighRVL();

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
  Routine CompareWithRVL() override;

 private:
  bool mHasHighRes = false;
  bool mLoadCompleteDispatch = false;
};

}  // namespace game
