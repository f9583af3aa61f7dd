/*
 * Row types whose members are filled from config columns as a row is constructed. COLUMN takes the
 * column's name from the member, so renaming such a member also changes which column is read.
 */
#pragma once

#include "config/ParsedColumns.h"
#include "config/RowMap.h"

namespace game {

class WorldBossItem : public Object {
 public:
  int COLUMN(ID);
  // 64 bits wide, unlike the int ID of the row; narrowing it could cut off large ids.
  int64_t COLUMN(BossId);
  Nullable<std::string> COLUMN(BossName);
  int COLUMN(BossLevel);
  int COLUMN(BossType);
  Nullable<std::string> COLUMN(BossIcon);
  int COLUMN(Nationality);
  Nullable<std::string> COLUMN(BirthDecs);
  Nullable<std::string> COLUMN(CVName);
  Nullable<std::string> COLUMN(BossInfo);
  Nullable<std::string> COLUMN(Condition);
  Nullable<std::string> COLUMN(TitleName);
  Nullable<std::string> COLUMN(Model);
  // The column holds a place as text, which PlaceIn turns into a vector.
  Vector3 Location = PlaceIn(Column("Location"));
  int COLUMN(LocationScene);
  Nullable<std::string> COLUMN(AwardID);
  uint8_t COLUMN(IsEliteNpc);
  Nullable<std::string> COLUMN(FindWayIcon);
};

class WorldBossNationalityItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(NationalityName);
};

class MailConfItem : public Object {
 public:
  Nullable<std::string> COLUMN(ID);
  Nullable<std::string> COLUMN(LinkDecs);
  Nullable<std::string> COLUMN(Link);
};

// From this rank up to the next entry's.
class BossRankPersonalRewardItem : public Object {
 public:
  // The columns are in lower case here, so their names are written out.
  int Rank = Column("rank");
  int Reward = Column("reward");
};

class WorldBossPersonalRewardItem : public Object {
 public:
  int BossType = Column("type");
  Nullable<std::vector<Own<BossRankPersonalRewardItem>>> mBossRankRewardItemList =
      ChildRows("Rank");  // the last only ends it
  // No column feeds this map: constructing a row does not fill it, unlike the list above.
  Nullable<RowMap<int, BossRankPersonalRewardItem>> mBossRankRewardItemDic;
};

class BossRankRewardItem : public Object {
 public:
  int Rank = 0, Reward = 0;
};

// No file fills these; scripts may.
class WorldBossRewardItem : public Object {
 public:
  int BossType = 0;
  Nullable<RowMap<int, BossRankRewardItem>> mBossRankRewardItemDic;
};

}  // namespace game
