/*
 * Moves its object in local space, one tween per leg. Each end leads through OnComplete to MoveOn,
 * which starts the next leg if the loop type has one, and then calls the callback.
 */
#include "ui/widgets/tweens/MovingTween.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"

namespace game {

void MovingTween::Move(const Vector3& _to) {
  PATCHABLE(this, _to);
  targetTo = _to;
  setMoving = true;
  SetMove();
}

void MovingTween::SetMove() {
  PATCHABLE(this);
  Follow(Tweens::LocalMove(GetTransform(), targetTo, duration), {this, &MovingTween::OnComplete})
      .SetSnapping(true);
}

void MovingTween::OnComplete() {
  PATCHABLE(this);
  MoveOn();
  setMoving = false;
  mCompleteCallback();
}

void MovingTween::MoveOn() {
  Leg next = NextLeg();
  // A loop jumps back first, as the tween starts from where the object is.
  if (next == Leg::FromStart) GetTransform().SetLocalPosition(from);
  if (next != Leg::None && GetSceneObject().IsSelfActive()) Move(next == Leg::Back ? from : to);
  Turn(next);
}

bool MovingTween::isMoving() const {
  PATCHABLE(this);
  return IsLegPlaying();
}

void MovingTween::OnFrame() {
  PATCHABLE(this);
  // Starts a requested move again, to the same target, if its tween isn't playing.
  if (setMoving && !isMoving()) SetMove();
}

}  // namespace game
