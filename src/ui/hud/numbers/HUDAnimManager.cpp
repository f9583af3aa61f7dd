/*
 * Keeps one shared list of animations and updates or clears them together.
 */
#include "ui/hud/numbers/HUDAnimManager.h"

#include "engine/core/Lists.h"

namespace game {

HUDAnimManager& HUDAnimManager::Instance() {
  PATCHABLE();
  if (!mInstance) mInstance = Make<HUDAnimManager>();
  return *mInstance;
}

Own<HUDAnimBase> HUDAnimManager::AddAnimate(const Own<HUDAnimBase>& hAnima) {
  PATCHABLE(this, hAnima);
  AddOnce(mAnimations, hAnima);
  return hAnima;
}

void HUDAnimManager::RemoveAnimate(const Own<HUDAnimBase>& hAnima) {
  PATCHABLE(this, hAnima);
  // The copy matters when hAnima refers to an element of this very list, which erasing could
  // overwrite while it is still being compared.
  std::erase(mAnimations, Own(hAnima));
}

void HUDAnimManager::Update() {
  PATCHABLE(this);
  EachBackwards(&HUDAnimBase::OnUpdate);
}

void HUDAnimManager::Clear() {
  PATCHABLE(this);
  EachBackwards(&HUDAnimBase::UnInit);
  mAnimations.clear();
}

void HUDAnimManager::EachBackwards(void (HUDAnimBase::*operation)()) {
  // An operation may shorten the list: if three shrink to one during index 2, index 1 yields null
  // and index 0 still runs. The local Own keeps the animation alive during its call.
  for (size_t i = mAnimations.size(); i-- > 0;)
    if (Own<HUDAnimBase> animation = i < mAnimations.size() ? mAnimations[i] : nullptr)
      ((*animation).*operation)();
}

}  // namespace game
