/*
 * Publishes the object through Instance when OnCreated runs; Init does nothing.
 */
#include "platform/BuglyManager.h"

namespace game {

void BuglyManager::OnCreated() {
  Instance = this;
}

void BuglyManager::Init() {}

}  // namespace game
