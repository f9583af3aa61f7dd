#include "platform/reporting/BuglyManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void BuglyManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void BuglyManager::Init() {
  PATCHABLE(this);
}

void BuglyManager::SetUserId(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
