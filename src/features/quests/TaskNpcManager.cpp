#include "features/quests/TaskNpcManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void TaskNpcManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void TaskNpcManager::OnUpdate() {
  NOT_BUILT_YET();
}

void TaskNpcManager::UpdateTaskNpc(IUnitObject*) {
  NOT_BUILT_YET();
}

}  // namespace game
