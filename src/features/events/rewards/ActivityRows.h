/*
 * Defines the table rows behind ActivityData. The member initializers read the columns of the
 * current row, so an object gets its values when it is made during a load. The loaders then use
 * the ID as the key, and the tag fields to sort rows into groups or script slots.
 */
#pragma once

#include "config/Column.h"

namespace game {

class SevendayAwardData : public Object {
 public:
  int id = Column("ID");
  // One cell holds the whole list: "a;b" gives the entries a and b.
  Nullable<std::vector<std::string>> awardItem = Column("Awards").Split(";").EvenEmpty();
};

class SporvekLiCai : public Object {
 public:
  int index = 0;  // its place in its group, once the scripts have asked for that
  int COLUMN(ID);
  // Chooses one of three group maps, within which SubTagType chooses the group.
  int COLUMN(TagType);
  Nullable<std::string> COLUMN(TopBg);
  Nullable<std::string> COLUMN(TagDesc);
  int COLUMN(SubTagType);
  Nullable<std::string> COLUMN(SubTagDesc);
  Nullable<std::string> COLUMN(ConditionDesc);
  int COLUMN(ConditionType);
  Nullable<std::string> COLUMN(ConditionValueDesc);
  int COLUMN(TargetValue);
  int64_t COLUMN(RewardID);
  Nullable<std::string> COLUMN(ShowValue);
  Nullable<std::string> COLUMN(SubTagIcon);
};

class QondaBattleOrder : public Object {
 public:
  int COLUMN(ID);
  // Second key of the script table, below TagType; a free and a bought step with the same pair
  // share one slot.
  int COLUMN(Index);
  int COLUMN(TagType);  // from 1 to 5
  Nullable<std::string> COLUMN(TagDesc);
  Nullable<std::string> COLUMN(ConditionDesc);
  Nullable<std::string> COLUMN(ConditionValueDesc);
  int COLUMN(TargetValue);
  int64_t COLUMN(RewardID);
  Nullable<std::string> COLUMN(CheckBuy);  // "0" on the free track, "1" on the bought one
  int COLUMN(TagColour);
  int COLUMN(ResetType);
  Nullable<std::string> COLUMN(TopBg);
};

class WeekFund : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(ConditionDesc);
  int COLUMN(TargetValue);
  Nullable<std::string> COLUMN(ConditionIcon);
  Nullable<std::string> COLUMN(FuncSwitch);
};

}  // namespace game
