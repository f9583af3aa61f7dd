#pragma once

#include "ui/widgets/tweens/MovingTween.h"

namespace game {

// Moves its object from where it is to `to`.
class UGUITweenPosition : public MovingTween {
 public:
  void OnFirstFrame() override;
};

}  // namespace game
