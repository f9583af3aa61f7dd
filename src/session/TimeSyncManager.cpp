/*
 * Gives times from the device's own clocks: the running time in milliseconds and the local wall
 * clock.
 */
#include "session/TimeSyncManager.h"

#include "engine/core/NotBuiltYet.h"
#include "engine/scene/Time.h"

namespace game {

int64_t TimeSyncManager::ServerNowTicks() const {
  PATCHABLE(this);
  // The cast drops fractions of a millisecond: 1.5 seconds give 1500.
  return int64_t(Time::SinceStart() * 1000);
}

LocalTime TimeSyncManager::GetServerDataTime() const {
  PATCHABLE(this);
  return WallClock::LocalNow();
}

void TimeSyncManager::OnUpdate() {
  NOT_BUILT_YET();
}

void TimeSyncManager::UnInit() {
  NOT_BUILT_YET();
}

}  // namespace game
