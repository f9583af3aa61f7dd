#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

class ConnectResServerManager;
class ResourcesUpdater;
class ZipUpdater;

// Brings the client up to date and starts it, in one fixed sequence: the start-up managers, the language, the
// web configuration, the device's and the app's fitness, the archive, the single assets, and Main. It decides
// what the update screen shows, and what its buttons do.
class Updater : public Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  // Up to the resources (Updater.cpp)
  void CheckAPPUpdate();
  Routine SetLocalJson();
  std::string ChooseLanguage();
  Routine DelayLoadAllWebConfig();
  void LoadAllWebConfigComplete();
  void LoadAllWebConfigError(int64_t errorCode);
  bool HasFailedTooOften();
  void ConnectResServer();
  void DontConnectResServer();
  void OnLowQualityCallback();
  Routine ICheckAPPResUpdate();
  void CheckAPPResUpdate();
  void CheckForceUpdate();
  void CheckForceUpdateCallBack(bool need);
  void ForceUpdate(const std::string& path);
  void CheckGorvatchUpgradeCallBack(bool need);

  // The archive (UpdaterResources.cpp)
  void InitZipUpdater();
  void SetZipServerUrl(const std::vector<std::string>& url);
  void CheckZipResUpdate(bool needUpdate);
  Routine DelayShowUserZipUpdateInfo();
  void ShowUserZipUpdateInfo();
  void UpdateZip();
  void ZipUpdating();
  void ZipErrorUpdate(int code);
  void ContinueZipLoad();
  void CancelZipLoad();
  void ConnectZipResServerError(int64_t code);
  void ReConnectServerZipResversion();
  Routine IDelayReConnectServerZipResversion();
  void ZipEndUpdate();

  // The single assets (UpdaterResources.cpp)
  void InitUpdater();
  void RVLFinished();
  void SetResServerUrl(const std::vector<std::string>& url);
  Routine DelayShowResVersion();
  void ConnectResServerError(int64_t code);
  void ShowResServerError(int64_t code);
  void ReConnectServerResversion();
  Routine IDelayReConnectServerResversion();
  void CheckResUpdate(bool needUpdate);
  Routine DelayShowUserUpdateInfo();
  void ShowUserUpdateInfo();
  void UpdateRes();
  void DontUpdate();
  void ResUpdating();
  void ErrorWrite(int code);
  void WriteZipError(int code);
  void ErrorCheck(int code);

  // The hand-over (Updater.cpp)
  void PrepareFacade();
  void ResPrepareComplete();
  void PrepareError();
  void Start2Main();

  Ref<ZipUpdater> mZipUpdater;
  Ref<ResourcesUpdater> mLaunchUpdater;
  Ref<ConnectResServerManager> mConnectResServerManager;
  std::vector<std::string> mLansList;  // the languages that have start-up texts
  bool mReady2Main = false;
  bool mHandedOver = false;
};

}  // namespace game
