#pragma once

#include "config/Column.h"

namespace game {

class TreasureUseConditionData : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(ItemId);
  int COLUMN(NeedPeople);
};

// What the dog does within a band of distances to the treasure, with both ends.
class TreasureDogActionData : public Object {
 public:
  int64_t COLUMN(ID);
  float COLUMN(DistanceMin);
  float COLUMN(DistanceMax);
  Nullable<std::vector<int>> Action, Text;
  float COLUMN(DuringTime);
  float COLUMN(CDMin);  // seconds between actions
  float COLUMN(CDMax);
  int COLUMN(IsOnce);  // how often it acts; below 1 any number of times

  bool CheckIsInDistance(float distance) const;
  // Drawn by lot; 0 from an empty list.
  float GetRandomCd() const;
  int GetActionId() const;
  int GetTextId() const;
};

// How the dog moves, and how far from the role it waits.
class TreasureDogStateData : public Object {
 public:
  int64_t COLUMN(ID);
  float COLUMN(MoveSpeed1);
  float COLUMN(RoleDistance1);
  float COLUMN(RoleDistance2);
  float COLUMN(WaitPlayerTime);
  float COLUMN(GoPlayerTime);
  float COLUMN(SearchStayWaitTime);
  float COLUMN(SearchStayTime);
  float COLUMN(SearchMoveSpeed);
  float COLUMN(SearchSlowWaitTime);
  float COLUMN(SearchSlowTime);
};

}  // namespace game
