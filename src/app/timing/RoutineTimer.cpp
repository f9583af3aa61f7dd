/*
 * Starts a routine on the given component that waits and then calls the action.
 */
#include "app/timing/RoutineTimer.h"

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

namespace game {

namespace {

// Takes the action by value: the routine outlives the call of Start, and a reference could dangle
// by the end of the wait.
Routine CallLater(float seconds, Callback action) {
  co_await Seconds(seconds);
  action();
}

}  // namespace

void RoutineTimer::Start(Component& obj, float seconds, const Callback& action) {
  PATCHABLE(obj, seconds, action);
  obj.Start(CallLater(seconds, action));
}

}  // namespace game
