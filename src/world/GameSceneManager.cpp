#include "world/GameSceneManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GameSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool GameSceneManager::SceneReady() const {
  NOT_BUILT_YET();
}

SceneMode GameSceneManager::SceneModel() const {
  NOT_BUILT_YET();
}

void GameSceneManager::RegisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}

void GameSceneManager::UnregisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}

void GameSceneManager::GatherRoleLogoutData() {
  PATCHABLE(this);
}

void GameSceneManager::Clear() {
  NOT_BUILT_YET();
}

}  // namespace game
