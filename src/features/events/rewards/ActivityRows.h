#pragma once

#include "config/Column.h"
#include "features/pvp/arena/NinJaSportsPVPRows.h"

namespace game {

class SevendayAwardData : public Object {
 public:
  int id = Column("ID");
  std::vector<std::string> awardItem = Column("Awards").Split(";").EvenEmpty();
};

class SporvekLiCai : public Object {
 public:
  int index = 0;  // its place in its group, once the scripts have asked for that
  int COLUMN(ID);
  int COLUMN(TagType);
  std::string COLUMN(TopBg);
  std::string COLUMN(TagDesc);
  int COLUMN(SubTagType);
  std::string COLUMN(SubTagDesc);
  std::string COLUMN(ConditionDesc);
  int COLUMN(ConditionType);
  std::string COLUMN(ConditionValueDesc);
  int COLUMN(TargetValue);
  int64_t COLUMN(RewardID);
  std::string COLUMN(ShowValue);
  std::string COLUMN(SubTagIcon);
};

class QondaBattleOrder : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Index);
  int COLUMN(TagType);  // from 1 to 5
  std::string COLUMN(TagDesc);
  std::string COLUMN(ConditionDesc);
  std::string COLUMN(ConditionValueDesc);
  int COLUMN(TargetValue);
  int64_t COLUMN(RewardID);
  std::string COLUMN(CheckBuy);  // "0" on the free track, "1" on the bought one
  int COLUMN(TagColour);
  int COLUMN(ResetType);
  std::string COLUMN(TopBg);
};

class WeekFund : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(ConditionDesc);
  int COLUMN(TargetValue);
  std::string COLUMN(ConditionIcon);
  std::string COLUMN(FuncSwitch);
};

}  // namespace game
