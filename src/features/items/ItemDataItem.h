#pragma once

#include "engine/core/Object.h"

namespace game {

// A row of the item catalogue.
class ItemDataItem : public Object {
 public:
  int64_t ID = 0;
  std::string Photo;  // the icon's path
  uint8_t ColorLevel = 0;
  int SortPriority = 0;
  uint16_t LimitLevel = 1;
};

}  // namespace game
