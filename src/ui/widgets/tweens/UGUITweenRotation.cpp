#include "ui/widgets/tweens/UGUITweenRotation.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"

namespace game {

void UGUITweenRotation::OnEnabled() {
  PATCHABLE(this);
  if (enableActive) Rotate(to);
}

void UGUITweenRotation::OnFirstFrame() {
  PATCHABLE(this);
  if (!enableActive) Rotate(to);
}

void UGUITweenRotation::Rotate(const Vector3& _to) {
  PATCHABLE(this, _to);
  KillLeg();  // one goes on while a parent is hidden, and would turn it twice as fast after the next show
  Follow(Tweens::LocalRotate(GetTransform(), _to, duration, RotateMode::LocalAdd),
         {this, &UGUITweenRotation::OnComplete});
}

void UGUITweenRotation::OnComplete() {
  PATCHABLE(this);
  if (looptype != LoopType::Loop) return;
  GetTransform().SetLocalAngles(from);
  Tweens::Kill(GetTransform());
  if (GetSceneObject().IsSelfActive()) Rotate(to);
}

}  // namespace game
