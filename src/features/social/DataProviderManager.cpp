#include "features/social/DataProviderManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

DataProviderManager& DataProviderManager::Instance() {
  NOT_BUILT_YET();
}

void DataProviderManager::Reset() {
  NOT_BUILT_YET();
}

}  // namespace game
