/*
 * Shows, hides and animates the weapon holders in a model's hands, and plays actions on an
 * animator below its "Bip001" node. OnCreated gathers the holders once; later calls walk that list
 * and pick a holder by its exact name.
 */
#include "features/character/creation/CreateWeaponComponent.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace game {

void CreateWeaponComponent::OnCreated() {
  PATCHABLE(this);
  FindBow();
  mWeaponTransformList.clear();
  for (char side : {'L', 'R'}) {
    Transform* hand = GetTransform().FindChild(fmt::format("Bip001 {} Hand/WQ", side));
    // The hand's child count bounds the search: with 3 children it tries numbers 1 to 3, and a
    // missing number is skipped without ending the loop.
    for (int i = 1; hand && i <= hand->ChildCount(); ++i)
      if (Transform* holder = hand->FindChild(fmt::format("{}_WQ_{}", side, i)))
        mWeaponTransformList.push_back(holder);
  }
}

void CreateWeaponComponent::FindBow() {
  if (!mJzTrans) mJzTrans = GetTransform().FindChild("Bip001");
  if (mJzTrans) mJZAnimator = mJzTrans->GetSceneObject().GetInChildren<Animator>();
}

void CreateWeaponComponent::ForHolders(const std::function<void(SceneObject&)>& visit) const {
  // Walks a copy, so a visit that leads to a change of the list cannot upset the loop.
  for (const Ref<Transform>& holder : std::vector(mWeaponTransformList))
    if (holder) visit(holder->GetSceneObject());
}

void CreateWeaponComponent::ShowWeapon(const std::string& name) {
  PATCHABLE(this, name);
  ForHolders([&](SceneObject& holder) { holder.SetActive(holder.Name() == name); });
}

void CreateWeaponComponent::HideAllWeapon() {
  PATCHABLE(this);
  ForHolders([](SceneObject& holder) { holder.SetActive(false); });
}

void CreateWeaponComponent::PlayWeaponAnimator(const std::string& name, const std::string& action) {
  PATCHABLE(this, name, action);
  ForHolders([&](SceneObject& holder) {
    if (auto* animator = holder.Get<Animator>(); animator && holder.Name() == name) animator->Play(action);
  });
}

bool CreateWeaponComponent::ArrowJZEvent(const std::string& action) {
  PATCHABLE(this, action);
  // The animator may have been absent when OnCreated looked, so it is sought again.
  if (!mJZAnimator) FindBow();
  if (mJZAnimator) mJZAnimator->Play(action);
  return bool(mJZAnimator);
}

}  // namespace game
