/*
 * Splits the row's quest limits anew on each call: "11,12" gives {11, 12}.
 */
#include "units/tables/NpcItem.h"

namespace game {

std::vector<int64_t> NpcItem::QuestLimit() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(QuestLimitStr, ",");
}

}  // namespace game
