/*
 * Publishes the component through the static Instance once it is created.
 */
#include "features/quests/QuestManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void QuestManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void QuestManager::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
