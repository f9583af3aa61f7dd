#include "ui/hud/HUDPool.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

HUD* HUDPool::GetCacheHUD(HUDManager::HUDType) {
  NOT_BUILT_YET();
}

void HUDPool::FreeHud(HUD*) {
  NOT_BUILT_YET();
}

}  // namespace game
