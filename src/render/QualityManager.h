#pragma once

#include "engine/scene/Component.h"

namespace game {

// Picks and applies the quality tier of the device.
class QualityManager : public Component {
 public:
  static inline Ref<QualityManager> Instance;

  void OnCreated() override;

  void SetDeviceQuality();
  void SetDeviceQuality(const std::string& quality);
  void TestDeviceQuality();
  void SetRenderPrec();
};

}  // namespace game
