#pragma once

#include "engine/core/math/Curve.h"
#include "engine/scene/Component.h"

namespace game {

// How fast a model's corpse flies. It also takes the clip events that mean nothing on that model.
class UNPATCHABLE FightCurveComponent : public Component {
 public:
  Curve mDeadSpeedCurve;  // over the flight's seconds, on top of the server's speed

  void ClearActionToIdle() {}
  void OnPartnerBornSound() {}
  void OnAnimatorSound() {}
  void PlayEffect() {}
};

}  // namespace game
