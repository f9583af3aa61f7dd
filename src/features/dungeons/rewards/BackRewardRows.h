#pragma once

#include "config/Column.h"

namespace game {

class UnderSpend : public Object {
 public:
  int type = 0;
  float count = 0;
};

// For a band of levels, with both ends.
class BackLevelInfo : public Object {
 public:
  int minLevel = 0, maxLevel = 0;
  int commonCostType = 0, commonCostCount = 0;
  int64_t perfectCostId = 0;
  int perfectCostCount = 0;
  int64_t commonReward = 0, perfectReward = 0;
  int time = 0;
};

class BackInfo : public Object {
 public:
  int actId = Column("ActID");
  Nullable<std::string> name = Column("ActivityName");
  int times = Column("Time");
  int itemPriceType = 0, itemPriceCount = 0;
  int towerCheck = Column("TowerCheck");
  int towerDec = Column("TowerRewardDecrease");
  int exp = Column("Exp");
  bool getCapital = Column("GetCapital").Is(1);
  std::vector<Own<BackLevelInfo>> levelInfo;  // ten
  std::vector<Own<UnderSpend>> spend;         // only of a row with experience
};

}  // namespace game
