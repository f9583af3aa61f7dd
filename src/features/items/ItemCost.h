#pragma once

#include <cstdint>

namespace game {

// So many of an item, as a cost or a reward.
class ItemCost : public Object {
 public:
  ItemCost() = default;
  HIDDEN ItemCost(int64_t item, int count) : ID(item), Count(count) {}

  int64_t ID = 0;
  int Count = 0;
};

}  // namespace game
