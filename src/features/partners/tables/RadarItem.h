/*
 * Defines a chart row, whose PropList the loader fills after construction.
 */
#pragma once

#include "config/Column.h"

namespace game {

class RadarItem : public Object {
 public:
  int COLUMN(ID);
  std::vector<float> PropList;  // 0 to 100
};

}  // namespace game
