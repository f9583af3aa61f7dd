#pragma once

#include "app/helpers/Rank.h"
#include "config/Column.h"
#include "config/RowMap.h"
#include "config/binary/TbXmlNodeTemplate.h"
#include "features/dungeons/towers/HighTowerRows.h"

namespace game {

class WorldBossItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(BossId);
  std::string COLUMN(BossName);
  int COLUMN(BossLevel);
  int COLUMN(BossType);
  std::string COLUMN(BossIcon);
  int COLUMN(Nationality);
  std::string COLUMN(BirthDecs);
  std::string COLUMN(CVName);
  std::string COLUMN(BossInfo);
  std::string COLUMN(Condition);
  std::string COLUMN(TitleName);
  std::string COLUMN(Model);
  Vector3 COLUMN(Location);
  int COLUMN(LocationScene);
  std::string COLUMN(AwardID);
  uint8_t COLUMN(IsEliteNpc);
  std::string COLUMN(FindWayIcon);
};

class WorldBossNationalityItem : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(NationalityName);
};

class MailConfItem : public Object {
 public:
  std::string COLUMN(ID);
  std::string COLUMN(LinkDecs);
  std::string COLUMN(Link);
};

// From this rank up to the next entry's.
class BossRankPersonalRewardItem : public Object {
 public:
  int Rank = Column("rank");
  int Reward = Column("reward");
};

class WorldBossPersonalRewardItem : public Object {
 public:
  int BossType = Column("type");
  std::vector<Own<BossRankPersonalRewardItem>> mBossRankRewardItemList =
      ChildRows("Rank");  // the last only ends it
  RowMap<int, BossRankPersonalRewardItem> mBossRankRewardItemDic;
};

class BossRankRewardItem : public Object {
 public:
  int Rank = 0, Reward = 0;
};

// No file fills these; scripts may.
class WorldBossRewardItem : public Object {
 public:
  int BossType = 0;
  RowMap<int, BossRankRewardItem> mBossRankRewardItemDic;
};

}  // namespace game
