#include "platform/reporting/FireBaseManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void FireBaseManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void FireBaseManager::AnalyticsLog(const std::string&) {
  NOT_BUILT_YET();
}

}  // namespace game
