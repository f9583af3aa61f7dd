#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// An item in a bag that opens at a time.
class HatchItemInfo : public ViewItem {
 public:
  int sortPriority = 0;
  int colorLevel = 1;
  int64_t UnlockTime = 0;
};

}  // namespace game
