#include "ui/widgets/tweens/LoopedTween.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace game {

void LoopedTween::OnCreated() {
  PATCHABLE(this);
  rect = GetSceneObject().Get<RectTransform>();
}

LoopedTween::Leg LoopedTween::NextLeg() {
  if (looptype == LoopType::PingPong) return (f = !f) ? Leg::Forth : Leg::Back;
  f = looptype == LoopType::Loop;
  return f ? Leg::FromStart : Leg::None;
}

Tween& LoopedTween::Follow(Tween& leg, const Callback& ended) {
  tweener = &leg;
  return leg.OnComplete(ended).SetEase(easeType);
}

void LoopedTween::KillLeg() {
  if (tweener) tweener->Kill();
}

}  // namespace game
