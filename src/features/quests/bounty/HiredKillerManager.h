#pragma once

#include "engine/scene/Component.h"

namespace game {

// The requests about bounties. The answers go to the scripts, which pass the target on to QuestManager by
// "HiredKillerSyncInfo".
class HiredKillerManager : public Component {
 public:
  static inline Ref<HiredKillerManager> Instance;

  void OnCreated() override;

  void SendPublishMsg(int64_t targetRguid, int isAnonymity, const std::string& levelMessage, int hiredLevel,
                      int hiredReward);
  void SendAcceptMsg(const std::string& hiredGuid);
  void SendGetListMsg(int isRefresh);
  void SendGiveUpMsg(const std::string& hiredGuid);
  void SendStartChaseMsg();
  void SendFollowMsg();
  void SendAskFollowMsg();
  void SendAskHiredInfo();
  void SendAskAcceptMsg(const std::string& guid);
};

}  // namespace game
