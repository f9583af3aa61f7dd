#pragma once

#include "app/events/Callbacks.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "resources/bundles/ResVersionList.h"

namespace engine {
class HttpRequest;
}  // namespace engine

namespace game {

// Fetches an optional set of content while the player plays, item by item on the worker's threads. An item is
// recorded once it is there and has its MD5; one that fails pauses the loading, and comes first the next
// time. Scripts make the managers, and tell them when to check and to load.
class PackManager : public Component {
 public:
  VoidDelegate OnConnectResServerSuccessEvent;  // the check is done
  bool IsLoading = false;                       // setting it false pauses after the current item

  READABLE std::string Version() const;  // of the device's list
  READABLE bool NeedOnlineLoad() const;
  // In kilobytes, and in items.
  READABLE int UpdatedSize() const;
  READABLE int UpdateTotalSize() const;
  READABLE int UpdatedNumber() const;
  READABLE int UpdateTotalNumber() const;

  void OnCreated() override;

  void PrepareResource(const std::string& url);  // checks the server's folder for what is missing
  virtual void StartLoadOnline();

 protected:
  OPEN_TO_SCRIPTS;

  // What differs between the sets.
  virtual std::string ListName() = 0;
  virtual std::string VersionToRecord() = 0;
  virtual void OnListNotFetched(HttpRequest& request, const std::string& address) = 0;
  virtual void LoadItem(const OnlineAssetData& item) = 0;
  virtual void OnAllLoaded() = 0;
  virtual Routine ParserLocalRVL();
  virtual Routine CompareWithRVL();

  std::string LocalListPath();

  std::string m_LocalResRootPath;
  Nullable<std::string> m_ServerResRootPath;
  int m_CurrentUpdateSize = 0;
  int m_UpdatedSize = 0;  // of the finished items
  int m_UpdatedResNumber = 0;
  int m_UpdateTotalNumber = 0;
  std::string m_LocalVersion;
  std::string m_ServerVersion;
  AssetTable m_LocalRVLDic;
  AssetTable m_ServerRVLDic;
  AssetQueue m_UpdateResList;  // the first is being loaded
  int mProgress = 0;
  bool mNeedOnlineLoad = false;
  Own<VersionAssetData> mCurrentData;
  std::optional<double> mFailureTime;  // real time when an item last failed

 private:
  Routine CheckNeedLoadOnline();
  Routine GetLocalResVersion();
  Routine GetHighResVersion();  // the server's list, of either set, compared with the device's
  AssetTable ParserResVersionList(const std::string& xml, std::string& version);
  void CheckLoad();
  HIDDEN static bool IsWorkerIdle();
  HIDDEN Routine LoadOnceIdle();
  void StartLoad();
  void OnLoadProgress(int p);
  void OnLoadComplete();
  void WriteLocalRVL();
  void OnWriteComplete();
  void PauseAfterFailure();

  bool mAwaitsWorker = false;
};

}  // namespace game
