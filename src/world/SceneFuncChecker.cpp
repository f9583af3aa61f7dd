#include "world/SceneFuncChecker.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void SceneFuncChecker::OnCreated() {
  Instance = this;
}

void SceneFuncChecker::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
