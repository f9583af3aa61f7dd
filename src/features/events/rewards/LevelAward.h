/*
 * Holds one row of the level reward table, by level.
 */
#pragma once

#include "config/Column.h"

namespace game {

class LevelAward : public Object {
 public:
  int level = Column("Level");
  int64_t award = Column("Award");
};

}  // namespace game
