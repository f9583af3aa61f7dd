#pragma once

#include "config/Column.h"

namespace game {

// A level at which training and a maximum ratio apply.
class LevelBreak : public Object {
 public:
  int level = Column("Level");
  int training = Column("Training");
  int max_ratio = Column("MaxRatio");
};

}  // namespace game
