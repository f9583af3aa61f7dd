#pragma once

#include "engine/core/math/Math.h"
#include "ui/widgets/tweens/LoopedTween.h"

namespace game {

// Turns its object by the angles `to` around its own axes, once or in laps that begin at `from`.
class UGUITweenRotation : public LoopedTween {
 public:
  Vector3 from{0}, to{0};
  bool enableActive = false;  // whenever it is enabled, not just at its start

  void OnEnabled() override;
  void OnFirstFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  void Rotate(const Vector3& _to);
  void OnComplete();
};

}  // namespace game
