#pragma once

#include "engine/core/Object.h"

namespace game {

// What the treasure dog does within a band of distances to the treasure.
class TreasureDogActionData : public Object {
 public:
  int IsOnce = 0;  // how often it sniffs; below 1 any number of times

  float GetRandomCd() const;
  int GetActionId() const;
  int GetTextId() const;
};

// How the treasure dog moves.
class TreasureDogStateData : public Object {
 public:
  float MoveSpeed1 = 0, RoleDistance1 = 0, RoleDistance2 = 0;
  float WaitPlayerTime = 0, GoPlayerTime = 0;
  float SearchStayWaitTime = 0, SearchStayTime = 0, SearchSlowWaitTime = 0, SearchSlowTime = 0;
};

// The tables of the treasure hunt.
class TreasureData {
 public:
  static TreasureDogStateData* GetDogStateData(int id);
  static TreasureDogActionData* GetDogActionDataByDistance(float distance);
};

}  // namespace game
