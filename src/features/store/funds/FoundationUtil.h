#pragma once

#include <cstdint>

namespace game {

// Helpers for lists of rewards and their icons.
class FoundationUtil {
 public:
  static bool IsBroken(int64_t itemID);  // whether the item is a fragment
};

}  // namespace game
