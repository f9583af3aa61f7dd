#pragma once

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
  void TestDeviceQuality();
  void SetRenderPrec();
  void AddForceUpdateInfo(const ForceUpdateInfo& info);
};

}  // namespace game
