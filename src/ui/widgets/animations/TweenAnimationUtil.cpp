#include "ui/widgets/animations/TweenAnimationUtil.h"

#include "engine/tween/TweenAnimation.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

void TweenAnimationUtil::OnCreated() {
  PATCHABLE(this);
  std::vector<TweenAnimation*> beside = TweenManager::GetTweenAnimations(&GetSceneObject());
  components = std::vector<Ref<TweenAnimation>>(beside.begin(), beside.end());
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
  if (!components.IsThere() || !std::exchange(bSet, false)) return;
  for (const Ref<TweenAnimation>& animation : components)
    if (animation && animation->id == animId) return animation->ChangeEndValue({offset, 0});
}

}  // namespace game
