#include "audio/GameSoundManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GameSoundManager::OnCreated() {
  Instance = this;
}

void GameSoundManager::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
