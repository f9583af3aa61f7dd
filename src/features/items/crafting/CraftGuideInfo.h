#pragma once

#include "config/Column.h"

namespace game {

class CraftGuideInfo : public Object {
 public:
  std::vector<std::string> NeedItemIcon;  // the column by which CraftGuideData finds the row
  Nullable<std::string> COLUMN(GetItemIcon);
  int COLUMN(Recommend);
};

}  // namespace game
