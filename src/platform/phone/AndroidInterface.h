#pragma once

#include <string>

#include "engine/device/NativeClass.h"

namespace game {

// The methods of the phone's system-tool plug-in. The rest of the client goes through PluginsManager.
class AndroidInterface {
 public:
  static constexpr NativeClass aj{"com.plugin.quorel.SystemTool"};

  static void Init(const std::string& name);

  static std::string CollectMobileNetworkType();
  static std::string CollectMobileOperator();
  static std::string GetDeviceLanguage();
  static std::string GetDeviceCurrency();
  static std::string GetDeviceCurrencySymbol();
  static std::string GetCpuName();
  static float GetAvailableMemorySize();
  static int64_t GetLeftMemory();
  static int64_t GetUsedMemory();
  static bool GetisNotch();
  static int GetNotchSize();
  static bool GetGoogleServiceFlag();
  static bool GetIsSimulator();
  static std::string GetIp();
  static std::string GetGateWay();
  static std::string GetDNS();

  // What the app's package was made with. Roots are joined by "|".
  static std::string GetResourceServerIp();
  static std::string GetResourceBakServerIp();
  static std::string GetServerRes();
  static std::string GetChannelName();
  static std::string GetChannelId();

  static void GetHeightOfKeyboard();
  static void RemoveKeyboardListener();
  static void PlayCGVideo(const std::string& videoPath);
  static void CopyTextToClipboard(const std::string& input);
  static void SetImageWithUserInfo(const std::string& account, const std::string& password,
                                   const std::string& desc);

  static void ClearAllNotifications();
  static void RemoveLocalNotification(int64_t notificationId);
  static void AddLocalNotification(int64_t broadcastTime, const std::string& content, int64_t notificationId,
                                   const std::string& title);

  static bool GetPermissionGranted(int permissionIndex);
  static void RequestPermission(int permissionIndex, const std::string& desc);
  static void CheckPermissionDenied(int permission, const std::string& desc, const std::string& yes,
                                    const std::string& no);

  // These don't reach the plug-in.
  static std::string getAPPVersionName();
  static bool GetActionState();
  static void OnGameExit(const std::string& roleInfo);
  static void OnCreateRole(const std::string& roleInfo);
  static void OnRoleLevelUp(const std::string& roleInfo);
  static void OnEnterGame(const std::string& roleInfo);
  static void OnRoleLogout(const std::string& roleInfo);
};

}  // namespace game
