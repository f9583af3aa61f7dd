/*
 * Chooses which leg follows and keeps hold of the current tween. A subclass asks NextLeg when one
 * ends, starts it through Follow, and then calls Turn.
 */
#include "ui/widgets/tweens/LoopedTween.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace game {

void LoopedTween::OnCreated() {
  PATCHABLE(this);
  rect = GetSceneObject().Get<RectTransform>();
}

LoopedTween::Leg LoopedTween::NextLeg() {
  if (looptype == LoopType::PingPong) return f ? Leg::Back : Leg::Forth;
  f = looptype == LoopType::Loop;
  return f ? Leg::FromStart : Leg::None;
}

void LoopedTween::Turn(Leg next) {
  // Flips the direction for the next question: after Back, f is false and Forth follows.
  if (looptype == LoopType::PingPong && next != Leg::None) f = next == Leg::Forth;
}

Tween& LoopedTween::Follow(Tween& leg, const Callback& ended) {
  tweener = &leg;
  return leg.OnComplete(ended).SetEase(easeType);
}

void LoopedTween::KillLeg() {
  if (tweener) tweener->Kill();
}

}  // namespace game
