/*
 * Defines the rows of the tower's settings, floors and weekly drops.
 */
#pragma once

#include "config/Column.h"

namespace game {

class StealthItem : public Object {
 public:
  Nullable<std::string> COLUMN(EntryPrice);
  Nullable<std::string> COLUMN(RelivePrice);
  uint8_t COLUMN(AutoAgreeTime);
  uint8_t COLUMN(MatchHBTime);
  int COLUMN(ExitTime);
  int ActId = Column("ActId").As<uint8_t>();
  int COLUMN(PreparePanelID);
};

class StealthFloorItem : public Object {
 public:
  int COLUMN(SceneID);
  uint8_t COLUMN(Floor);
  uint8_t COLUMN(MatchProbability);
  // Not read from the floor table; the drops that GetNextAward returns come from StealthAwardItem.
  int64_t NextDrop = 0;
};

class StealthAwardItem : public Object {
 public:
  uint8_t COLUMN(Floor);
  // Read as an int, then held in 64 bits.
  int64_t NextDrop = Column("NextDrop").As<int>();
};

}  // namespace game
