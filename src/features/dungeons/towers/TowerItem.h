/*
 * One tower scene with its player limits, floor and activity, read from config columns.
 */
#pragma once

#include "config/ParsedColumns.h"

namespace game {

class TowerItem : public Object {
 public:
  int64_t COLUMN(ID);
  int COLUMN(SceneID);
  uint8_t COLUMN(MinPlayer);
  uint8_t COLUMN(MaxPlayer);
  int COLUMN(Floor);
  int COLUMN(ActID);
  uint8_t COLUMN(TipStatus);
  int64_t COLUMN(Power);
  // Parsed from the AutoPath column into a list of points.
  Nullable<std::vector<Vector3>> Path = WayIn(Column("AutoPath"));
};

}  // namespace game
