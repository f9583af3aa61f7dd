/*
 * Row types filled from config columns as each object is built: one for settings of the tower as a
 * whole, one for a floor. TowerMainItem reads no columns and starts out zeroed.
 */
#pragma once

#include "config/Column.h"

namespace game {

class HighTowerCommentItem : public Object {
 public:
  int COLUMN(ID);
  float COLUMN(DelayOutTime);
  // Both counts start from the same column, so a new row has its full number of resets.
  int ResetCount = Column("ResetTimes");
  int ResetCountMax = Column("ResetTimes");
  int COLUMN(LostLeaveTime);
};

class HighTowerFloorsItem : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(FirstDropIcons);
  int64_t COLUMN(FirstAward);
  Nullable<std::string> COLUMN(DropIcons);
  int64_t COLUMN(NormalAward);
  int COLUMN(LimitLevel);
  int COLUMN(EntrySceneId);
  int COLUMN(LimitTime);
  uint16_t COLUMN(TryTimes);
  int64_t COLUMN(fightCapacity);
  uint8_t COLUMN(isBoss);
  Nullable<std::string> COLUMN(Photo);
  Nullable<std::string> COLUMN(hurtType);
};

// For scripts.
class TowerMainItem : public Object {
 public:
  int ID = 0, TowerId = 0, LimitLevel = 0, RecPower = 0;
  Nullable<std::string> ItemList;
};

}  // namespace game
