#pragma once

#include <cstdint>

namespace game {

// So many of an item, as a cost or a reward.
struct ItemCost {
  int64_t ID = 0;
  int Count = 0;
  bool operator==(const ItemCost&) const = default;
};

}  // namespace game
