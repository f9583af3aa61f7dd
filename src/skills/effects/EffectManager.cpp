#include "skills/effects/EffectManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void EffectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void EffectManager::OnUpdate() {
  NOT_BUILT_YET();
}

}  // namespace game
