#pragma once

#include "app/timing/TimerManager.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

// Effects that show for some seconds each, under a timer's name, and then go back to their pool. A level's
// load drops all timers, but what holds the effects may outlive the level: it has to call EndLost now and
// then.
class HIDDEN HeldEffects {
 public:
  // False while a timer of that name runs. Its end has to stop or forget it.
  bool Start(const std::string& timer, float seconds, const TimerCallback& end, const ValueList& args);
  void Stop(const std::string& timer);
  void Forget(const std::string& timer);  // one that has run out
  void EndLost();

  // Presses of several frames may have asked for an effect while it loaded: only the first to arrive is held.
  bool Hold(SceneObject* effect, const std::string& timer, float seconds, const TimerCallback& end,
            const Vector2& place = Vector2(0));
  void GiveBack(const std::string& timer, const ValueList& args);  // the end of what was held

 private:
  std::map<std::string, std::pair<TimerCallback, ValueList>> mTimers;
};

}  // namespace game
