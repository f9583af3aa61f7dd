#pragma once

#include <algorithm>
#include <utility>
#include "app/events/Callbacks.h"
#include "engine/scene/Time.h"

namespace game {

// Reports a burst of presses once `interval` seconds have passed since the last: 1 for one, 2 for more.
inline void ReportClicks(const IntDelegate& report, double downTime, int& downCount, float interval) {
  if (!report || downTime == 0 || downCount == 0 || Time::Game() - downTime <= interval) return;
  report(std::clamp(std::exchange(downCount, 0), 1, 2));
}

}  // namespace game
