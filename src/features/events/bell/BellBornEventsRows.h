/*
 * Row types for the two lists of the bell table, both timed by a uint16_t.
 */
#pragma once

#include "config/Column.h"

namespace game {

// Bells appear within a circle.
class BellBornEventItem : public Object {
 public:
  uint16_t COLUMN(timeStep);
  Vector3 pos{Column("x").As<float>(), Column("y").As<float>(), Column("z").As<float>()};
  float COLUMN(Range);
  uint16_t COLUMN(closeBefore);
  // Computed from the two members above, so it must stay declared after them: 60 and 15 give 45.
  uint16_t duration = uint16_t(timeStep - closeBefore);
  int currentTime = 0;  // for scripts
};

class BellBornPosition : public Object {
 public:
  uint16_t COLUMN(time);
  Nullable<std::string> COLUMN(info);
};

}  // namespace game
