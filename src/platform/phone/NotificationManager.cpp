#include "platform/phone/NotificationManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void NotificationManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void NotificationManager::RegisterAllNotification() {
  NOT_BUILT_YET();
}

}  // namespace game
