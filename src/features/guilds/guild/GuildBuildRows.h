#pragma once

#include "config/RowMap.h"

namespace game {

// A level of a building. Each kind of building has columns of its own.
class GuildBuildBaseData : public Object {
 public:
  int64_t COLUMN(ID).Required();
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> Desc = Column("Des");
  int COLUMN(Type);
  int COLUMN(Level);
  Nullable<std::string> IconPath = Column("Icon");
  int COLUMN(NeedLevel);
  int COLUMN(NeedType);
  int COLUMN(NeedMoney);
  int COLUMN(NeedTime);

  static Own<GuildBuildBaseData> CeateData(int type);  // an empty one of the kind for that building type
  HIDDEN static Own<GuildBuildBaseData> MakeRow();
  HIDDEN virtual void ReadAnew() { *this = GuildBuildBaseData(); }  // with the columns of its kind
};

class GuildBuildType0Data : public GuildBuildBaseData {
 public:
  int Maintenance = Column("maintenance");

  HIDDEN void ReadAnew() override { *this = GuildBuildType0Data(); }
};

class GuildBuildType1Data : public GuildBuildBaseData {
 public:
  int COLUMN(MaxMember);
  int COLUMN(DeputyLeader);
  int COLUMN(Elder);
  int COLUMN(EliteMember);

  HIDDEN void ReadAnew() override { *this = GuildBuildType1Data(); }
};

class GuildBuildType2Data : public GuildBuildBaseData {
 public:
  int COLUMN(Discount);

  HIDDEN void ReadAnew() override { *this = GuildBuildType2Data(); }
};

class GuildBuildType3Data : public GuildBuildBaseData {
 public:
  int COLUMN(MaxMoney);

  HIDDEN void ReadAnew() override { *this = GuildBuildType3Data(); }
};

// A building type, by level.
class GuildBuildsData : public Object {
 public:
  int Type = 0;
  Nullable<RowMap<int, GuildBuildBaseData>> BuildList;
};

// A choice of what to donate to the guild, and its reward.
class GuildDonateItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  int COLUMN(DonateCapitalType);
  int COLUMN(DonateCapitalValue);
  std::string RewardCapital;  // stays empty; the table's text is in the last two
  int COLUMN(GuildCapital);
  int RewardCapitalType = 0;
  int RewardCapitalNum = 0;
};

// A building of the own guild, as the role's record has it.
class GuildBuildDataInfo : public Object {
 public:
  int type = 0;
  int level = 0;
  int build = 0;
  int64_t finish_time = 0;
};

// For the scripts; no table has it.
class GuildDonateData : public Object {
 public:
  int ID = 0;
  int NumTime = 0;
  int DonateCapitalType = 0;
  int DonateCapitalValue = 0;
  int GuildCapital = 0;
  int RewardCapitalType = 0;
  int RewardCapitalNum = 0;
};

}  // namespace game
