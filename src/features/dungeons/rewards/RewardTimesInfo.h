/*
 * Maps a config row to an activity type, times and a reward.
 */
#pragma once

#include "config/Column.h"

namespace game {

class RewardTimesInfo : public Object {
 public:
  int COLUMN(ID);
  int COLUMN(ActType);
  int COLUMN(Times);
  int64_t COLUMN(RewardID);
};

}  // namespace game
