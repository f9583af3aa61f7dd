#pragma once

#include "config/static/StaticDataType.h"

namespace game {

// The rankings as the server has sent them.
class RankDataProvider {
 public:
  static int GetAwardIconData(int type, int mask);  // how a ranking's rewards are doubled; 0: not
};

}  // namespace game
