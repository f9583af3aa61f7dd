/*
 * Scales an object in legs: Scale starts one, and OnComplete starts what NextLeg names, as long as
 * the object itself is switched on.
 */
#include "ui/widgets/tweens/UGUITweenScale.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"

namespace game {

void UGUITweenScale::OnCreated() {
  PATCHABLE(this);
  LoopedTween::OnCreated();
  if (play) Scale(to);
}

void UGUITweenScale::Scale(const Vector3& _to) {
  PATCHABLE(this, _to);
  Follow(Tweens::Scale(GetTransform(), _to, duration), {this, &UGUITweenScale::OnComplete});
}

void UGUITweenScale::OnComplete() {
  PATCHABLE(this);
  Leg next = NextLeg();
  // Only a lap jumps back to `from`; a leg Back sets out from the size just reached.
  if (next == Leg::FromStart) GetTransform().SetLocalScale(from);
  if (next != Leg::None && GetSceneObject().IsSelfActive()) Scale(next == Leg::Back ? from : to);
  Turn(next);
}

void UGUITweenScale::Pause() {
  PATCHABLE(this);
  KillLeg();
}
void UGUITweenScale::Resume() {
  PATCHABLE(this);
  // This is a new leg with the full duration, however far the paused one had come.
  Scale(to);
}

void UGUITweenScale::Reset() {
  PATCHABLE(this);
  Pause();
  GetTransform().SetLocalScale(from);
  Scale(to);
}

bool UGUITweenScale::enable() const {
  PATCHABLE(this);
  return f;
}
void UGUITweenScale::Setenable(bool value) {
  PATCHABLE(this, value);
  f = value;
}

}  // namespace game
