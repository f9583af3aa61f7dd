/*
 * Measures time that can be paused: finished stretches are banked in elapsedInterval, and the
 * running one is counted from startTime.
 */
#include "app/SystemHelper.h"

namespace game {

SystemHelper::Timer::Timer(float initialElaspsedInterval) : elapsedInterval(initialElaspsedInterval) {}

void SystemHelper::Timer::start() {
  elapsedInterval = 0;
  startTime = CurrentTime();
}

void SystemHelper::Timer::pause() {
  // Must come before paused is set, since Elaspsed() would then return the old bank. Started at 10
  // and paused at 13 it banks 3; resumed at 20, it reads 5 at 22. A second pause changes nothing.
  elapsedInterval = Elaspsed();
  paused = true;
}

void SystemHelper::Timer::resume() {
  paused = false;
  startTime = CurrentTime();
}

float SystemHelper::Timer::Elaspsed() const {
  return paused ? elapsedInterval : CurrentTime() - startTime + elapsedInterval;
}

}  // namespace game
