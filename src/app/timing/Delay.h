#pragma once

#include "engine/scene/Component.h"

namespace game {

// Shows its object some seconds after it was switched on.
class Delay : public Component {
 public:
  float delayTime = 1;  // of game time

  void DelayFunc();  // shows it

  void OnEnabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Routine ShowLater();

  bool mShowing = false;  // the object is being switched on by this delay
};

}  // namespace game
