/*
 * Publishes the object through Instance when OnCreated runs; SetAntiRecordTime ignores its
 * argument.
 */
#include "platform/LoginManager.h"

namespace game {

void LoginManager::OnCreated() {
  Instance = this;
}

void LoginManager::SetAntiRecordTime(bool) {}

}  // namespace game
