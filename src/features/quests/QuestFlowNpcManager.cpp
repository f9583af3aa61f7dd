/*
 * Makes the component reachable through the static Instance as soon as it is created, so that
 * callers need no lookup in the scene.
 */
#include "features/quests/QuestFlowNpcManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void QuestFlowNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void QuestFlowNpcManager::OnUpdate() {
  NOT_BUILT_YET();
}

void QuestFlowNpcManager::RemoveDatas() {
  NOT_BUILT_YET();
}

void QuestFlowNpcManager::CheckSceneFlowNpcClear(int) {
  NOT_BUILT_YET();
}

void QuestFlowNpcManager::RecoverNpcDataFromServer() {
  NOT_BUILT_YET();
}

}  // namespace game
