#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "engine/device/SystemFacts.h"
#include "platform/servers/ServerStatusManager.h"
#include "update/web/CommunityInfo.h"

namespace engine {
class Material;
}  // namespace engine

namespace game {

class ActivtyPanelItem;
class DistrictsServerList;
class NoticePanelItem;
class PreSceneData;

using TextList = std::vector<std::string>;
using TextMap = std::unordered_map<std::string, std::string>;
using TextLists = std::unordered_map<std::string, TextList>;
using Communities = std::unordered_map<std::string, CommunityInfo>;
using NoticeItems = std::vector<Own<NoticePanelItem>>;
using ActivityItems = std::vector<Own<ActivtyPanelItem>>;

// The global settings and the facts of the running session. GlobalData.def lists the plain ones, which are
// read and written as GlobalData::HeartBeat. For the main thread.
class GlobalData {
 public:
  enum PlatformType : int {
    PlatformType_Unknown,
    PlatformType_Editor,
    PlatformType_iOS,
    PlatformType_Android,
    PlatformType_WinStandalone,
    PlatformType_Max
  };

#define SETTING(type, name, initial) static type name;
#define ALIAS(type, alias, name) \
  READABLE static type alias();  \
  static void Set##alias(type value);
#include "app/settings/GlobalData.def"

  static constexpr bool useLua = true;

  READABLE static std::string AppVersion();
  READABLE static std::string AppBuildVersion();
  READABLE static bool isStatus();  // the frame rate is shown
  static void SetisStatus(bool value);
  READABLE static bool HdgRemoteDebug();  // remote inspection of the scene; once on, it stays on
  static void SetHdgRemoteDebug(bool value);
  READABLE static std::string QrCode();  // in the player's language

  // What the web services deliver (GlobalDataContent.cpp).
  READABLE static ActivityItems GetActivityList();  // those that run now
  static void SetGetActivityList(const Nullable<ActivityItems>& value);

  // Pages and pictures by channel, the first one given counts. The channel "0" stands for all others.
  static void AddCommunity(const std::string& channel, const CommunityInfo& info);
  static void AddShareImagePath(const std::string& channel, const std::string& path);
  static void AddNoticePath(const std::string& channel, const std::string& path);
  READABLE static std::string community_wenjuan();
  READABLE static std::string community_dianjing();
  READABLE static std::string community_video();
  READABLE static std::string community_member();
  READABLE static std::string community_blog();
  READABLE static std::string ShareImagePath();
  READABLE static std::string NoticePath();

  // The assets to load before a scene, by its name or id; null when there are none.
  static void AddPreLoadNameRes(const std::string& scene, const std::string& path);
  static void AddPreLoadIdRes(const std::string& sceneIds, const std::string& path);  // ids joined by commas
  static TextList* GetInstNameResList(const std::string& sceneName);
  static TextList* GetInstIdResList(const std::string& sceneId);

  // The texts of the start-up screens, which are shown before any table is loaded.
  static void AddInitString(const std::string& key, const std::string& val);
  static std::string GetInitString(const std::string& key);  // the key itself when it has no text
  static void ClearInitString();

  // The device, asked anew each time (GlobalDataDevice.cpp).
  READABLE static PlatformType DevicePlatform();
  READABLE static std::string sDevicePlatform();
  READABLE static bool isiPhone();
  READABLE static bool isAndroid();
  READABLE static bool isEditor();
  READABLE static bool isStandalone();
  READABLE static bool isMobile();
  READABLE static bool isiPhoneX();
  READABLE static std::string DeviceModel();
  READABLE static std::string DeviceUID();
  READABLE static std::string DeviceProcessorType();
  READABLE static int DeviceProcessorCount();
  READABLE static float DeviceProcessorFrequency();  // gigahertz
  READABLE static float DeviceMemory();              // thousands of megabytes
  READABLE static std::string DeviceVendorName();    // of the graphics device
  READABLE static std::string DeviceOperatingSystem();
  READABLE static BatteryStatus DeviceBatteryStatus();
  READABLE static bool DeviceBattery();        // it is charging
  READABLE static float DeviceBatteryLevel();  // from 0 to 1
  READABLE static std::string sDeviceNetwork();
  READABLE static int DeviceScreenWidth();   // the longer side, however the device is held
  READABLE static int DeviceScreenHeight();  // the shorter side
  READABLE static bool QXvrel();             // the phone's services say so, or the setting is on
  static void SetQXvrel(bool value);

  // Gameplay and panels (GlobalDataPlay.cpp).
  static int GetBuffEffectMax();  // buff effects shown at once on a unit of others
  READABLE static int64_t NewYearBossEffect();
  READABLE static int64_t NewYearBossRadius();

  // What one panel leaves for another, by the panel's name or id.
  static std::optional<std::string> GetUIAssociated(const std::string& uiName);
  static void SetUIAssociated(const std::string& uiName, const std::string& data);
  static void SetUIAssociated(int uiID, const std::string& data);
  static std::optional<std::string> GetItemGetMethodOpenPanel();
  static void SetItemGetMethodOpenPanel(const std::string& panel);

  READABLE static Ref<Material> GetGrayMat();  // of disabled images
  READABLE static Ref<Material> GetActMat();   // of inactive images

  // Puts every setting back to its default. A soft restart doesn't: it only empties what it names.
  HIDDEN static void Reset();

 private:
  OPEN_TO_SCRIPTS;

  static Own<Material> gray, unact;  // made when first asked for
};

}  // namespace game
