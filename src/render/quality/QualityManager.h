#pragma once

#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace game {

struct ForceUpdateInfo;

// Picks and applies the quality tier of the device.
class QualityManager : public Component {
 public:
  static inline Ref<QualityManager> Instance;

  void OnCreated() override;

  void SetDeviceQuality();
  void SetDeviceQuality(const std::string& quality);
  void SetQualityConfigPath(const std::string& path);
  void LoadConfigFromWeb(const Delegate<void()>& cb, const Delegate<void()>& errCb);
  ForceUpdateInfo* GetForceUpdateInfo(const std::string& channelKey) const;
  void InitDeviceSuit();
  void InitDeviceBangs();
  bool GetIsLowQuality() const;
  void TestDeviceQuality();
  void SetRenderPrec();
  void AddForceUpdateInfo(const ForceUpdateInfo& info);
};

}  // namespace game
