#include "features/store/StoreMoneyData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void StoreMoneyData::ClearTablePlayData() {
  NOT_BUILT_YET();
}

}  // namespace game
