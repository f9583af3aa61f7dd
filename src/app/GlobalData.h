#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"
#include "engine/device/SystemFacts.h"
#include "platform/ServerStatusManager.h"
#include "update/CommunityInfo.h"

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
using NoticeItems = std::vector<Own<NoticePanelItem>>;
using ActivityItems = std::vector<Own<ActivtyPanelItem>>;

// The global settings and the facts of the running session. GlobalData.def lists the plain ones, which are
// read and written as GlobalData::HeartBeat. For the main thread.
class GlobalData {
 public:
  enum PlatformType {
    PlatformType_Unknown,
    PlatformType_Editor,
    PlatformType_iOS,
    PlatformType_Android,
    PlatformType_WinStandalone,
    PlatformType_Max
  };

#define SETTING(type, name, initial) static type name;
#define ALIAS(type, alias, name) \
  PROPERTY static type alias();  \
  static void Set##alias(type value);
#include "app/GlobalData.def"

  static constexpr bool useLua = true;

  PROPERTY static std::string AppVersion();
  PROPERTY static std::string AppBuildVersion();
  PROPERTY static bool isStatus();  // the frame rate is shown
  static void SetisStatus(bool value);
  PROPERTY static bool HdgRemoteDebug();  // remote inspection of the scene; once on, it stays on
  static void SetHdgRemoteDebug(bool value);
  PROPERTY static std::string QrCode();  // in the player's language

  // What the web services deliver (GlobalDataContent.cpp).
  PROPERTY static ActivityItems GetActivityList();  // those that run now
  static void SetGetActivityList(const ActivityItems& value);

  // Pages and pictures by channel, the first one given counts. The channel "0" stands for all others.
  static void AddCommunity(const std::string& channel, const CommunityInfo& info);
  static void AddShareImagePath(const std::string& channel, const std::string& path);
  static void AddNoticePath(const std::string& channel, const std::string& path);
  PROPERTY static std::string community_wenjuan();
  PROPERTY static std::string community_dianjing();
  PROPERTY static std::string community_video();
  PROPERTY static std::string community_member();
  PROPERTY static std::string community_blog();
  PROPERTY static std::string ShareImagePath();
  PROPERTY static std::string NoticePath();

  // The assets to load before a scene, by its name or id; null when there are none.
  static void AddPreLoadNameRes(const std::string& scene, const std::string& path);
  static void AddPreLoadIdRes(const std::string& sceneIds, const std::string& path);  // ids joined by commas
  static const TextList* GetInstNameResList(const std::string& sceneName);
  static const TextList* GetInstIdResList(const std::string& sceneId);

  // The texts of the start-up screens, which are shown before any table is loaded.
  static void AddInitString(const std::string& key, const std::string& val);
  static std::string GetInitString(const std::string& key);  // the key itself when it has no text
  static void ClearInitString();

  // The device, asked anew each time (GlobalDataDevice.cpp).
  PROPERTY static PlatformType DevicePlatform();
  PROPERTY static std::string sDevicePlatform();
  PROPERTY static bool isiPhone();
  PROPERTY static bool isAndroid();
  PROPERTY static bool isEditor();
  PROPERTY static bool isStandalone();
  PROPERTY static bool isMobile();
  PROPERTY static bool isiPhoneX();
  PROPERTY static std::string DeviceModel();
  PROPERTY static std::string DeviceUID();
  PROPERTY static std::string DeviceProcessorType();
  PROPERTY static int DeviceProcessorCount();
  PROPERTY static float DeviceProcessorFrequency();  // gigahertz
  PROPERTY static float DeviceMemory();              // thousands of megabytes
  PROPERTY static std::string DeviceVendorName();    // of the graphics device
  PROPERTY static std::string DeviceOperatingSystem();
  PROPERTY static BatteryStatus DeviceBatteryStatus();
  PROPERTY static bool DeviceBattery();        // it is charging
  PROPERTY static float DeviceBatteryLevel();  // from 0 to 1
  PROPERTY static std::string sDeviceNetwork();
  PROPERTY static int DeviceScreenWidth();   // the longer side, however the device is held
  PROPERTY static int DeviceScreenHeight();  // the shorter side

  // Gameplay and panels (GlobalDataPlay.cpp).
  static int GetBuffEffectMax();  // buff effects shown at once on a unit of others
  PROPERTY static int64_t NewYearBossEffect();
  PROPERTY static int64_t NewYearBossRadius();

  // What one panel leaves for another, by the panel's name or id.
  static std::string GetUIAssociated(const std::string& uiName);
  static void SetUIAssociated(const std::string& uiName, const std::string& data);
  static void SetUIAssociated(int uiID, const std::string& data);
  static std::string GetItemGetMethodOpenPanel();
  static void SetItemGetMethodOpenPanel(const std::string& panel);

  PROPERTY static Ref<Material> GetGrayMat();  // of disabled images
  PROPERTY static Ref<Material> GetActMat();   // of inactive images

  // Puts every setting back to its default. A soft restart doesn't: it only empties what it names.
  HIDDEN static void Reset();

 private:
  struct Collections {
    ActivityItems mActivityList;
    std::unordered_map<std::string, CommunityInfo> mCommunityDic;
    TextMap mShareImagePathDic;
    TextMap mNoticePathDic;
    std::unordered_map<std::string, TextList> mPreLoadNameResDataDic;
    std::unordered_map<std::string, TextList> mPreLoadIdResDataDic;
    TextMap InitStringDic;
    TextMap mUIAssociated;
    bool mStatus = false;
    bool mHdgRemoteDebug = false;
  };
  static Collections sKept;
};

}  // namespace game
