/*
 * Plays actions on the animator of an attached model, looked up at the first action that finds a
 * model and kept until OnDestroy.
 */
#include "actions/gear/WeaponAttachment.h"

#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"

namespace game {

void WeaponAttachment::OnInit(int64_t unitId, int64_t attachId, IUnitObject* owner) {
  PATCHABLE(this, unitId, attachId, owner);
  IAttachment::OnInit(unitId, attachId, owner);
}

void WeaponAttachment::PlayAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mAttachModel) return;
  // Looked up here and not in OnInit, so it also works for a model that is set later.
  if (!mWeaponAnimator) mWeaponAnimator = mAttachModel->Get<Animator>();
  if (mWeaponAnimator) mWeaponAnimator->Play(actionName);
}

void WeaponAttachment::OnDestroy() {
  PATCHABLE(this);
  IAttachment::OnDestroy();
  mWeaponAnimator = nullptr;
}

}  // namespace game
