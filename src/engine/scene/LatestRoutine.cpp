/*
 * Keeps at most one routine under its number, where 0 means none, and stops the earlier one before
 * starting the next.
 */
#include "engine/scene/LatestRoutine.h"

#include "engine/scene/Routine.h"

namespace engine {

// The parameters are taken by value because they must live on in the coroutine across the wait.
static Routine EndAfter(double seconds, std::function<void()> end) {
  co_await Seconds(seconds);
  end();
}

void LatestRoutine::Start(Component& owner, Routine routine) {
  Stop();
  mNumber = Routines::Start(owner, std::move(routine), Routines::Lasts::WhileHidden);
}

void LatestRoutine::Start(Component& owner, double gameSeconds, std::function<void()> end) {
  Start(owner, EndAfter(gameSeconds, std::move(end)));
}

void LatestRoutine::Stop() {
  if (mNumber) Routines::Stop(std::exchange(mNumber, 0));
}

}  // namespace engine
