#include "platform/reporting/BuglyManager.h"

namespace game {

void BuglyManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void BuglyManager::Init() {
  PATCHABLE(this);
}

}  // namespace game
