/*
 * Keeps elapsed time as a banked sum plus the stretch since startTime, so a pause only has to bank
 * and a resume only has to take a new startTime.
 */
#include "app/helpers/SystemHelper.h"

namespace game {

SystemHelper::Timer::Timer(float initialElaspsedInterval) : elapsedInterval(initialElaspsedInterval) {
  PATCHABLE_CONSTRUCTOR(this, initialElaspsedInterval);
}

void SystemHelper::Timer::start() {
  PATCHABLE(this);
  elapsedInterval = 0;
  startTime = CurrentTime();
}

void SystemHelper::Timer::pause() {
  PATCHABLE(this);
  // Taken before paused is set, so that the running stretch counts: started at 10 and paused at
  // 14, it banks 4. A second pause keeps the 4.
  elapsedInterval = Elaspsed();
  paused = true;
}

void SystemHelper::Timer::resume() {
  PATCHABLE(this);
  paused = false;
  startTime = CurrentTime();
}

float SystemHelper::Timer::Elaspsed() const {
  PATCHABLE(this);
  return paused ? elapsedInterval : CurrentTime() - startTime + elapsedInterval;
}

}  // namespace game
