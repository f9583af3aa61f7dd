#include "units/base/VisualObjectManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void VisualObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void VisualObjectManager::ClearVisualObject() {
  NOT_BUILT_YET();
}

}  // namespace game
