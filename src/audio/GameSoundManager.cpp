#include "audio/GameSoundManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GameSoundManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void GameSoundManager::OnUpdate() {
  NOT_BUILT_YET();
}

void GameSoundManager::PlayAudio(int, const Vector3&, bool, const GameObjectDelegate&) {
  NOT_BUILT_YET();
}

void GameSoundManager::PlayAudio(int, IUnitObject*, bool, const GameObjectDelegate&) {
  NOT_BUILT_YET();
}

}  // namespace game
