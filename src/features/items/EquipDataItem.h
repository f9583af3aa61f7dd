#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the equipment catalogue.
class EquipDataItem : public Object {
 public:
  int64_t ID = 0;
  std::string Photo;  // the icon's path
  uint8_t ColorLevel = 0;
  int SortPriority = 99999;
  uint16_t LimitLevel = 0;
  uint8_t EquipType = 0;
};

}  // namespace game
