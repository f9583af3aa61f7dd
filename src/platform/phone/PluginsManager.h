#pragma once

#include "engine/scene/Component.h"

namespace game {

// The phone's services.
class PluginsManager : public Component {
 public:
  static inline Ref<PluginsManager> Instance;

  void OnCreated() override;

  void Init(const std::string& name);
  std::string GetAppVersion();
  std::string GetBuildVersion();
  std::string GetDeviceUDIDInKeychain();
  std::string GetIPv6(const std::string& mHost, const std::string& mPort);
  bool GetActionState();
  bool GetIsSimulator();
  bool IsSuitIphoneX();
  bool IsSuitIpad();
};

}  // namespace game
