#pragma once

#include "config/Column.h"

namespace game {

class CraftGuideInfo : public Object {
 public:
  std::vector<std::string> COLUMN(NeedItemIcon).Split(",").EvenEmpty();
  Nullable<std::string> COLUMN(GetItemIcon);
  int COLUMN(Recommend);
};

}  // namespace game
