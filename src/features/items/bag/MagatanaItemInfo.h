#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// A gem in a bag.
class MagatanaItemInfo : public ViewItem {
 public:
  int sortPriority = 0;
  int colorLevel = 1;
  int64_t overTime = 0;
};

}  // namespace game
