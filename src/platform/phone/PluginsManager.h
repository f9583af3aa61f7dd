#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

enum class PERMISSIONS {
  PERMISSION_NONE,
  PERMISSION_RECORD_AUDIO,
  PERMISSION_STORAGE,
  PERMISSION_NOTIFICATION
};

using OnCGVideoPlayCompleteCallback = Delegate<void(const std::string& json)>;
using OnKeyboardHeightCallback = Delegate<void(int keyboard, int rootview)>;
using OnRequestPermissionCallback = Delegate<void(bool granted)>;

// The client's door to the device below the engine. On Android the system-tool plug-in answers; elsewhere the
// answers are fixed.
class PluginsManager : public Component {
 public:
  static inline Ref<PluginsManager> Instance;
  static inline std::string DevelopmentRoot = "http://localhost:8000/";  // the web's root off Android

  OnCGVideoPlayCompleteCallback mOnCGVideoPlayCompleteCallback;
  game::OnKeyboardHeightCallback mOnKeyboardHeightCallback;
  OnRequestPermissionCallback mOnRequestPermissionCallback;  // of the last request

  void OnCreated() override;
  // The plug-in will send its messages to the object of this name.
  void Init(const std::string& name);

  bool GetPermissionGranted(PERMISSIONS permission);
  void RequestPermission(PERMISSIONS permission, const std::string& desc,
                         const OnRequestPermissionCallback& cb);
  void CheckPermissionDenied(PERMISSIONS permission, const std::string& desc, const std::string& yes,
                             const std::string& no);

  // The device
  std::string CollectMobileNetworkType();
  std::string CollectMobileOperator();
  std::string GetDeviceType();
  std::string GetBuildVersion();
  std::string GetDeviceCurrency();
  std::string GetDeviceCurrencySymbol();
  std::string GetCpuName();
  // In the client's own codes, of which "tl" is Thai and "vl" Vietnamese.
  std::string GetDeviceLanguage();
  float GetAvailableMemorySize();
  int64_t GetLeftMemory();
  int64_t GetUsedMemory();
  bool GetisNotch();
  int GetNotchSize();
  bool GetIsSimulator();
  bool GetGoogleServiceFlag();
  std::string GetDeviceUDIDInKeychain();
  std::string GetAppVersion();
  std::string GetChannelName();

  // The network
  READABLE bool IsWifiConnect();
  READABLE bool Is4GConnect();
  READABLE bool IsUnConnect();
  std::string GetIp();
  std::string GetGateWay();
  std::string GetDNS();
  Nullable<std::string> GetIPv6(const std::string& mHost, const std::string& mPort);
  // The roots of the web configuration, and of the resources; there is always at least one.
  std::vector<std::string> GetResourceServerMain();
  std::vector<std::string> GetResServer();

  // The screen's layout
  void SetBangs(int bangs);
  bool IsBangs();
  void SetSuitIpad(bool suit);
  bool IsSuitIpad();
  void SetSuitIphoneX(bool suit);
  bool IsSuitIphoneX();
  void SetSuitAndroidS(bool suit);
  bool IsSuitAndroidS();

  // Begins the reports to mOnKeyboardHeightCallback.
  void GetHeightOfKeyboard();
  void RemoveKeyboardListener();
  void CopyTextToClipboard(const std::string& text);
  // Saves a picture that shows a guest's account.
  void SetImageWithUserInfo(const std::string& account, const std::string& password, const std::string& desc);

  // A notification's time is in seconds from now.
  void ClearAllNotifications();
  void RemoveLocalNotification(int64_t notificationId);
  void AddLocalNotification(int64_t broadcastTime, const std::string& content, int64_t notificationId,
                            const std::string& title);

  // The plug-in calls these by name. A permission's result is "1" when it was granted.
  void OnKeyboardHeightCallback(const std::string& json);
  void OnPlayCGVideoCallback(const std::string& json);
  void OnPermissionResultCallback(const std::string& result);

  // What other publishers' plug-ins offer; scripts still call it.
  bool AppOpenMarketUrl(int type, const std::string& json);
  void OpenGameCenter(const std::string& roleId, const std::string& serverId, const std::string& roleName);
  bool GetPersonalCenter();
  void UpdateGameConfig(const std::string& roleId, const std::string& serverId, const std::string& roleName);
  void OnGameExit(const std::string& roleInfo);
  void OnCreateRole(const std::string& roleInfo);
  void OnRoleLevelUp(const std::string& roleInfo);
  void OnEnterGame(const std::string& roleInfo);
  void OnRoleLogout(const std::string& roleInfo);
  bool GetActionState();

 private:
  OPEN_TO_SCRIPTS;

  bool mIsBangs = false;  // the screen has a notch
  bool mSuitIpad = false;
  bool mSuitIphoneX = false;
  bool mSuitAndroidS = false;
};

}  // namespace game
