#include "world/loading/LoadingManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void LoadingManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

bool LoadingManager::IsLoading() const {
  PATCHABLE(this);
  return mIsLoading;
}

void LoadingManager::SetIsLoading(bool value) {
  PATCHABLE(this, value);
  mIsLoading = value;
}

bool LoadingManager::IsLoadingLevel() const {
  NOT_BUILT_YET();
}

std::string LoadingManager::NextSceneName() const {
  NOT_BUILT_YET();
}

std::string LoadingManager::CurrentSceneName() const {
  NOT_BUILT_YET();
}

void LoadingManager::LoadLevel(const std::string&) {
  NOT_BUILT_YET();
}

void LoadingManager::OnUpdate() {
  NOT_BUILT_YET();
}

bool LoadingManager::IsNewBattleScene() const {
  NOT_BUILT_YET();
}

}  // namespace game
