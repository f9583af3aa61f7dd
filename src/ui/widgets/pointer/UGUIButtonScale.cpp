#include "ui/widgets/pointer/UGUIButtonScale.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/pointer/UGUIEventListener.h"

namespace game {

// By its scale, as many parts are.
static bool IsHidden(const Transform& button) {
  return button.LocalScale() == Vector3(0);
}

void UGUIButtonScale::OnCreated() {
  PATCHABLE(this);
  UGUIEventListener::Get(GetSceneObject(), ListenerType).bs = this;
  if (!IsHidden(GetTransform())) originalScale = GetTransform().LocalScale();
}

void UGUIButtonScale::OnFirstFrame() {
  PATCHABLE(this);
  if (!std::exchange(mStarted, true) && !tweenTarget) tweenTarget = GetSceneObject().Get<Image>();
}

// One that turns gray while it is held hears of no release.
void UGUIButtonScale::OnDisabled() {
  PATCHABLE(this);
  if (mScaled) ScaleTo(originalScale);
}

void UGUIButtonScale::OnPress() {
  PATCHABLE(this);
  if (Enabled()) ScaleTo(pressed);
}
void UGUIButtonScale::OnUp() {
  PATCHABLE(this);
  if (Enabled()) ScaleTo(originalScale);
}
void UGUIButtonScale::OnEnter() {
  PATCHABLE(this);
  if (Enabled()) ScaleTo(hover);
}
void UGUIButtonScale::OnExit() {
  PATCHABLE(this);
  if (Enabled()) ScaleTo(originalScale);
}

void UGUIButtonScale::ScaleTo(const Vector3& scale) {
  if (!mStarted) OnFirstFrame();
  mScaled = scale != originalScale;
  if (!tweenTarget) return;
  // The button's own click may hide it meanwhile, which must last.
  Transform& target = tweenTarget->GetTransform();
  auto apply = [&target, scale](const Vector3& start, float share) {
    if (!IsHidden(target)) target.SetLocalScale(glm::mix(start, scale, share));
  };
  Tweens::Start(
      target, duration, [&target] { return target.LocalScale(); }, apply)
      .SetEase(Ease::Linear);
}

}  // namespace game
