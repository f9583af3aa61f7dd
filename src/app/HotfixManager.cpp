#include "app/HotfixManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

HotfixManager& HotfixManager::Instance() {
  NOT_BUILT_YET();
}

void HotfixManager::Update() {
  NOT_BUILT_YET();
}

}  // namespace game
