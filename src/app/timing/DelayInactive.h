#pragma once

#include "engine/scene/Component.h"

namespace game {

// Switches its object off some seconds of real time after it was switched on.
class DelayInactive : public Component {
 public:
  float delayTime = 0;

  void OnEnabled() override;
  void OnFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  double mStartTime = 0;
  double mEndTime = 0;
};

}  // namespace game
