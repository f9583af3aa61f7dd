#include "session/TimeSyncManager.h"

#include "engine/scene/Time.h"

namespace game {

int64_t TimeSyncManager::ServerNowTicks() const {
  return int64_t(Time::SinceStart() * 1000);
}

LocalTime TimeSyncManager::GetServerDataTime() const {
  return WallClock::LocalNow();
}

}  // namespace game
