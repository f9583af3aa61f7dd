#pragma once

#include <optional>
#include <vector>

#include "features/store/funds/FoundationDef.h"

namespace game {

// Helpers for lists of rewards and their icons. An id is an item's or a piece of equipment's.
class FoundationUtil {
 public:
  // Of "id,count,bound;..."; what has fewer parts is left out.
  static std::vector<FoundationDef::IconViewData> GetArrFromConfig(const std::string& rewardConfig);
  static std::optional<std::string> GetIconPath(int64_t itemID);
  static bool IsBroken(int64_t itemID);  // whether the item is a fragment
  static int GetQuality(int64_t itemID);
};

}  // namespace game
