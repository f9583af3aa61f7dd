#include "world/checks/SceneFuncChecker.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void SceneFuncChecker::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void SceneFuncChecker::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
