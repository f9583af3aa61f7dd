#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "render/quality/QualityInfo.h"
#include "update/web/ForceUpdateInfo.h"

namespace engine {
class Camera;
}  // namespace engine

namespace game {

// Picks the device's quality tier from the web's table, and applies the one that the player has chosen.
class QualityManager : public Component {
 public:
  using LoadQualityConfigComplete = Delegate<void()>;
  using LoadQualityConfigError = Delegate<void()>;

  static inline Ref<QualityManager> Instance;
  Own<QualityInfo> mQualityInfo;  // the tier that was applied last

  // The table (QualityManagerTable.cpp).
  void SetQualityConfigPath(const std::string& path);
  void LoadConfigFromWeb(const LoadQualityConfigComplete& cb, const LoadQualityConfigError& errCb);
  void LoadJson(const std::string& text);  // only adds; raises an Error for what is no JSON object
  void AddForceUpdateInfo(const ForceUpdateInfo& info);
  const ForceUpdateInfo* GetForceUpdateInfo(const std::string& channelKey) const;  // else that of "0"

  // The device.
  void TestDeviceQuality();  // stores the default tier
  void InitDeviceSuit();
  void InitDeviceBangs();
  void InitDeviceAndroidSuit();
  bool GetIsLowQuality() const;

  // The tiers.
  void SetDeviceQuality();
  void SetDeviceQuality(const std::string& quality);
  void SettingDetails();  // shadows and anti-aliasing
  void SetRenderPrec();
  static void ProcessQuality(Camera& camera, const QualityInfo& info);
  static int GetQualityType(const std::string& name);
  static std::string GetQualityType(int number);
  static int TransferStr2IntType(const std::string& name);  // -1 for any other than a tier's

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  using Numbers = tsl::ordered_map<std::string, int>;

  Routine WebStreamLoader();
  HIDDEN std::string TierOfAndroidDevice() const;

  tsl::ordered_map<int, Own<QualityInfo>> mQualityDic;
  Numbers mDeviceDic, mAndroidCpuDic;  // tiers
  Numbers mDeviceBangsDic;             // the widths of notches
  tsl::ordered_map<std::string, ForceUpdateInfo> mForceUpdateDic;
  // In MHz, cores and MB.
  int mHighCPUFre = 2200, mHighCPUCount = 8, mHighMemory = 3300;
  int mMidCPUFre = 1800, mMidCPUCount = 4, mMidMemory = 2300;
  std::vector<std::string> mIphoneXSuitList, mIpadSuitList, mAndroidSuitList;
  LoadQualityConfigComplete mLoadQualityConfigComplete;
  LoadQualityConfigError mLoadQualityConfigError;
  std::string mQualityConfigPath;
};

}  // namespace game
