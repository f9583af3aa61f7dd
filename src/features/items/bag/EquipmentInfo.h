#pragma once

#include "session/containers/ViewItem.h"

namespace game {

// A piece of equipment, in a bag or worn.
class EquipmentInfo : public ViewItem {
 public:
  int sortPriority = 0;
  int colorLevel = 1;
  int equipStar = 1;
  int equipPower = 0;
};

}  // namespace game
