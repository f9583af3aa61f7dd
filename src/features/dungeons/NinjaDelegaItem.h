#pragma once

#include <string>
#include <vector>

#include "engine/core/Object.h"

namespace game {

// A daily activity, as its table has it.
class NinjaDelegaItem : public Object {
 public:
  int LimitLevel = 0;
  int FunctionSwitch = 0;
  std::vector<std::string> ItemIds;
  bool bHideReddot = false;
};

}  // namespace game
