#include "session/TimeSyncManager.h"

namespace game {

LocalTime TimeSyncManager::GetServerDataTime() const {
  return WallClock::LocalNow();
}

}  // namespace game
