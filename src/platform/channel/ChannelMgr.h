#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// The publisher's channel.
class ChannelMgr : public Component {
 public:
  static inline Ref<ChannelMgr> Instance;

  void OnCreated() override;

  void Init(bool debug, int language);
  void LogEvent(const std::string& eventName, const ValueMap& param, int trackType);
  int GetPlatform();
  void SetUserInfo(int level, const std::string& roleId, const std::string& roleName,
                   const std::string& serverId, const std::string& serverName, const std::string& serverType,
                   int vipLevel);
  void InitShopInfo();
  void ShowFloat(bool show, int pos);
  void QuorelSetAny(const std::string& funName, const std::string& param);
  void DeleteLocalSignDataForOrderNo(const std::string& orderId);
  void LogSceneStart(const std::string& sceneName);
  void LogSceneLoaded();
  void LogSceneEnd();
};

}  // namespace game
