/*
 * Row types for the activity tables, each filled from its columns when it is constructed. Lists
 * and times that come as text are kept as text here, so whoever uses them has to take them apart.
 */
#pragma once

#include "config/Column.h"

namespace game {

class ActivityAnnouncementItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(FunID);
  Nullable<std::string> COLUMN(Value);
  int COLUMN(Key);
  int COLUMN(UnLockId);
  // The column is spelled LinkId, so COLUMN with this member's name would look for the wrong one.
  int linkID = Column("LinkId");
};

class ActivityGroupItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(ImageName);
  Nullable<std::string> COLUMN(OpenPanel);
  int FunctionSwitchId = Column("FunctionSwitchID");
};

class ActivityBtnItem : public Object {
 public:
  int COLUMN(ID);
  // The table is keyed by this and not by ID, so it has to be unique among the buttons.
  int COLUMN(FunID);
  int COLUMN(SwitchId);
  Nullable<std::string> COLUMN(Value);
  Nullable<std::string> COLUMN(OpenPanel);
  int COLUMN(UnsetFun);
  Nullable<std::string> COLUMN(MaskStr);
};

class ActivityOnlineRewardItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(rewardId);
  Nullable<std::string> COLUMN(CDTime);
  int COLUMN(bigReward);
};

class SignItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(SignData);
  Nullable<std::string> COLUMN(RewardId);
  // Member and column have different names; search the config for SubscriptionDouble.
  int MonthCardtWice = Column("SubscriptionDouble");
  Nullable<std::string> COLUMN(RetroactiveMoney);  // for signing in afterwards
  Nullable<std::string> COLUMN(CumulativeID);
};

class KillStarBossItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(BossID);
  Nullable<std::string> COLUMN(Effect1);
  Nullable<std::string> COLUMN(Effect2);
  Nullable<std::string> COLUMN(Icon);
};

}  // namespace game
