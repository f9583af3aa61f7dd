#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"

namespace game {

// Passes on the end of the login effect's animation.
class DengluEffectAnimator : public Component {
 public:
  void SetFinishCall(const VoidDelegate& func);
  void EffectFinish();  // the animation's last event

 private:
  OPEN_TO_SCRIPTS;

  VoidDelegate mFunc;
};

}  // namespace game
