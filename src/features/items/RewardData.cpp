#include "features/items/RewardData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

RewardItem* RewardData::GetItem(int64_t) {
  NOT_BUILT_YET();
}

}  // namespace game
