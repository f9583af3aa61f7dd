/*
 * Row types for the power guide, nested from groups down to single rows. Fields tied to a column
 * are read when the object is constructed, and the others are filled in by the loader afterwards.
 */
#pragma once

#include "config/RowMap.h"

namespace game {

// A band of power.
class StrongEvaluationChildItem : public Object {
 public:
  int COLUMN(PowerEvaluation);
  Nullable<std::string> COLUMN(PowerInterval);
  int COLUMN(RecommendPower);
};

// A band of levels.
class StrongEvaluationItem : public Object {
 public:
  int COLUMN(ID);
  // Set by the loader to the same text that keys the group in its table.
  Nullable<std::string> LevelInterval;
  RowMap<std::string, StrongEvaluationChildItem> mStrongEvaluationChildItemDic;
};

class StrongPowerStr : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(PowerStr);
};

class StrongTypeItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(Type);
  int COLUMN(linkId);
  int COLUMN(UnLockId);
};

class StrategyItem : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(linkID);
  int COLUMN(Star);
  int COLUMN(ItemID);
};

class StrongStrategySubItem : public Object {
 public:
  // Stays 0 until the loader sets it to the group's key.
  int SubType = 0;
  Nullable<std::string> COLUMN(Decs2);
  // Gains one entry for each row that shares the type and subtype.
  std::vector<Own<StrategyItem>> mStrategyItemList;
};

class StrongStrategyItem : public Object {
 public:
  int Type = 0;
  Nullable<std::string> COLUMN(Decs1);
  RowMap<int, StrongStrategySubItem> mStrongStrategySubItemDic;
};

}  // namespace game
