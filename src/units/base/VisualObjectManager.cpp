#include "units/base/VisualObjectManager.h"

namespace game {

void VisualObjectManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

}  // namespace game
