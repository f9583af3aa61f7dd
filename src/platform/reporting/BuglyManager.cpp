/*
 * Publishes this component as the shared Instance; Init and SetUserId carry no reporting logic.
 */
#include "platform/reporting/BuglyManager.h"

namespace game {

void BuglyManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void BuglyManager::Init() {
  PATCHABLE(this);
}

void BuglyManager::SetUserId(const std::string& userId) {
  PATCHABLE(this, userId);
}

}  // namespace game
