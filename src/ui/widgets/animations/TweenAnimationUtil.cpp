/*
 * Collects the tweens of its object on creation and passes a new end size to the first with the
 * wanted id. A request is stored and tried at once, then again on enabling.
 */
#include "ui/widgets/animations/TweenAnimationUtil.h"

#include "engine/scene/SceneObject.h"
#include "engine/tween/TweenAnimation.h"

namespace game {

void TweenAnimationUtil::OnCreated() {
  PATCHABLE(this);
  components.clear();
  for (const Own<Component>& component : GetSceneObject().Components())
    if (auto* animation = dynamic_cast<TweenAnimation*>(component.Get())) components.push_back(animation);
}

void TweenAnimationUtil::OnEnabled() {
  PATCHABLE(this);
  RealSetData();
}

void TweenAnimationUtil::SetUIWidthHeightData(const std::string& Id, float width, float height) {
  PATCHABLE(this, Id, width, height);
  animId = Id;
  offset = {width, height};
  bSet = true;
  RealSetData();
}

void TweenAnimationUtil::RealSetData() {
  PATCHABLE(this);
  // The order matters: until the tweens are collected, the request must stay pending. After that
  // it is used up, even if no id matches.
  if (!components.IsThere() || !std::exchange(bSet, false)) return;
  for (const Ref<TweenAnimation>& animation : components)
    if (animation && animation->id == animId) return animation->ChangeEndValue({offset, 0});
}

}  // namespace game
