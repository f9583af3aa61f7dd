#include "units/base/GameObjectLayerManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GameObjectLayerManager::ResetIt() {
  NOT_BUILT_YET();
}

}  // namespace game
