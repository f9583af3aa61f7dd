#pragma once

#include "app/events/Callbacks.h"

namespace engine {
class Component;
}  // namespace engine

namespace game {

class RoutineTimer {
 public:
  // Calls after some seconds of game time, unless the component has ended by then.
  static void Start(engine::Component& obj, float seconds, const Callback& action);
};

}  // namespace game
