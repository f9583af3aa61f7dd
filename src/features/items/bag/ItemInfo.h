#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// A plain item in a bag.
class ItemInfo : public ViewItem {
 public:
  int sortPriority = 0;
  int colorLevel = 1;
  int validTime = 0;
  int64_t overTime = 0;
};

}  // namespace game
