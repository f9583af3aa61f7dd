#pragma once

#include "config/Column.h"

namespace game {

// The organisation of guilds. What the client itself doesn't read is for the scripts.
class GuildFlagData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  Nullable<std::string> COLUMN(IconPath);
};

// A position in the guild, with its rights.
class GuildPositionData : public Object {
 public:
  int COLUMN(Position);
  int COLUMN(Ratify);
  int COLUMN(CanAdjustPosition);
  int COLUMN(Fire);
  int COLUMN(Promotion);
  int COLUMN(Demotion);
  int COLUMN(Announcement);
  int COLUMN(RedPacke);
  int COLUMN(Boss);
  int COLUMN(Build);
  int Training = Column("training");
  int COLUMN(ReName);
  float ManageWagesRotate = Column("ManageWagesRotate").As<int>() / 100.0f;  // in percent in the table
  int COLUMN(Amalgamate);
};

// What holds for guilds of a level.
class GuildSettingData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  int COLUMN(CostType);
  int COLUMN(CostNum);
  int COLUMN(JoinGuildCd);
  int COLUMN(MissionMaxStep);
  int COLUMN(RedPackShowTime);
  int COLUMN(RedPackActiveTime);
  int COLUMN(RedPackCountLimit);
  int COLUMN(ManageWagesBase);
  int COLUMN(PartyInviteCost);
  int COLUMN(PartyInviteExp);
  int COLUMN(PartyInviteExpMax);
  int COLUMN(PartyInviteCoin);
  int COLUMN(PartyInvateCount);
  int COLUMN(GuildPartyQuestionStartTime);
  int COLUMN(GuildPartyDrinkTime);
  int COLUMN(GuildPartyAllTime);
  int COLUMN(Level);
};

// An activity in the guild's main panel.
class GuildMainData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  int COLUMN(Count).Required();
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Script);  // one of GuildData's activity keys
  Nullable<std::string> COLUMN(IconPath);
  Nullable<std::string> COLUMN(BtnLabel);
  Nullable<std::string> COLUMN(Time);
  int COLUMN(Type).Required();
  int COLUMN(ActID).Required();
};

class GuildWelfareData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> Desc = Column("Des");
  int COLUMN(Type);
  Nullable<std::string> COLUMN(IconPath);
  Nullable<std::string> COLUMN(BtnLabel);
  Nullable<std::string> COLUMN(Script);
};

class GuildWelcomeItemData : public Object {
 public:
  int64_t COLUMN(ID).As<int>();
  int COLUMN(Type);
  Nullable<std::string> COLUMN(Text);
};

}  // namespace game
