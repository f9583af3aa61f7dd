#pragma once

#include <cstdint>
#include <string>

namespace game {

// A day of the fund that is sold when a server opens.
struct FundItem {
  int ID = 0;
  uint8_t Day = 0;
  int64_t RewardID = 0;
  std::string ConditionDesc;
};

}  // namespace game
