#pragma once

#include "config/Column.h"
#include "features/events/rewards/NewActivityRows.h"
#include "features/pvp/arena/NinJaSportsPVPRows.h"

namespace game {

class ActivityAnnouncementItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(FunID);
  std::string COLUMN(Value);
  int COLUMN(Key);
  int COLUMN(UnLockId);
  int linkID = Column("LinkId");
};

class ActivityGroupItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(ImageName);
  std::string COLUMN(OpenPanel);
  int FunctionSwitchId = Column("FunctionSwitchID");
};

class ActivityBtnItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(FunID);
  int COLUMN(SwitchId);
  std::string COLUMN(Value);
  std::string COLUMN(OpenPanel);
  int COLUMN(UnsetFun);
  std::string COLUMN(MaskStr);
};

class ActivityOnlineRewardItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(rewardId);
  std::string COLUMN(CDTime);
  int COLUMN(bigReward);
};

class SignItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(SignData);
  std::string COLUMN(RewardId);
  int MonthCardtWice = Column("SubscriptionDouble");
  std::string COLUMN(RetroactiveMoney);  // for signing in afterwards
  std::string COLUMN(CumulativeID);
};

class KillStarBossItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(BossID);
  std::string COLUMN(Effect1);
  std::string COLUMN(Effect2);
  std::string COLUMN(Icon);
};

}  // namespace game
