#include "platform/login/LoginSceneManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void LoginSceneManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void LoginSceneManager::InitStart() {
  NOT_BUILT_YET();
}

void LoginSceneManager::Init() {
  NOT_BUILT_YET();
}

void LoginSceneManager::UnLoad() {
  NOT_BUILT_YET();
}

void LoginSceneManager::PreLoadRes() {
  NOT_BUILT_YET();
}

bool LoginSceneManager::ResLoaded() {
  return true;  // the level loader waits for it
  NOT_BUILT_YET();
}

}  // namespace game
