#pragma once

#include "engine/core/math/Math.h"
#include "ui/widgets/tweens/LoopedTween.h"

namespace game {

// The base of the tweens that move their object, by whole units. A move that somebody kills goes on.
class MovingTween : public LoopedTween {
 public:
  using CompleteCallback = Callback;

  Vector3 from{0}, to{0};  // local positions
  bool StartAwake = true;
  CompleteCallback mCompleteCallback;  // after every leg

  virtual void Move(const Vector3& _to);
  virtual void SetMove();  // starts the leg that was asked for
  virtual void OnComplete();
  READABLE bool isMoving() const;
  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void MoveOn();  // with the next leg, if there is one

  bool setMoving = false;
  Vector3 targetTo{0};
};

}  // namespace game
