/*
 * Keeps one weapon on a unit's model. CurrentWeapon records the choice and mLoads holds the
 * requests for it; each piece, parked or loaded, passes through PutOnWeapon, which mounts it and
 * lets the owner adjust shadows, visibility and effects. Wherever a weapon is taken off, mLoads is
 * emptied before the bones, or a late piece could still land on them.
 */
#include "features/character/dressing/WeaponAwatar.h"

#include "actions/gear/WeaponComponent.h"
#include "features/character/WeaponFashionData.h"
#include "features/character/dressing/Mounter.h"
#include "units/base/IUnitObject.h"

namespace game {

WeaponAwatar::WeaponAwatar(IUnitObject* owner) : mOwner(owner) {
  PATCHABLE_CONSTRUCTOR(this, owner);
}

void WeaponAwatar::SetModel(SceneObject* model, uint8_t job) {
  PATCHABLE(this, model, job);
  mModel = model;
  mJob = job;
  // A weapon chosen before there was a model is recorded, but its pieces found no bone and went to
  // the pool, so it is fetched again.
  if (CurrentWeapon >= 0) PutOnSingleWeapon(CurrentWeapon);
}

void WeaponAwatar::PutOnSingleWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  mLoads.clear();
  if (CurrentWeapon >= 0) RemoveWeapon(CurrentWeapon);
  CurrentWeapon = kNoWeapon;
  if (weaponID < 0) return;
  CurrentWeapon = weaponID;
  Mounter::FetchWeapon(weaponID, mLoads, *this, std::bind_front(&WeaponAwatar::PutOnWeapon, this),
                       {this, &WeaponAwatar::OnLoadWeaponComplete});
}

void WeaponAwatar::PutOffSingleWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  if (weaponID != CurrentWeapon) return;
  mLoads.clear();
  RemoveWeapon(weaponID);
  CurrentWeapon = kNoWeapon;
}

void WeaponAwatar::ClearWeapon() {
  PATCHABLE(this);
  mLoads.clear();
  if (mModel) Mounter::ClearWeapons(mJob, std::bind_front(&WeaponAwatar::FindWeaponBone, this));
}

void WeaponAwatar::Destroy() {
  PATCHABLE(this);
  // Has to come before mModel is dropped, since the bones are found through it.
  ClearWeapon();
  mOwner = nullptr;
  mModel = nullptr;
}

void WeaponAwatar::RemoveWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  if (weaponID < 0 || !mModel) return;
  Mounter::RemoveWeapon(WeaponFashionData::GetItemById(weaponID),
                        std::bind_front(&WeaponAwatar::FindWeaponBone, this));
}

Transform* WeaponAwatar::FindWeaponBone(const std::string& path) const {
  PATCHABLE(this, path);
  return Mounter::Node(mModel.Get(), path);
}

void WeaponAwatar::PutOnWeapon(SceneObject& piece, FashionWeaponItem& item, uint8_t index) {
  PATCHABLE(this, piece, item, index);
  std::optional<std::string> path = Mounter::WeaponBonePath(item, index);
  // Without a bone the piece is in the pool already, so nothing below may touch it.
  if (!Mounter::MountWeapon(piece, path ? FindWeaponBone(*path) : nullptr, GameDefine::LayerMask_Player))
    return;
  if (!mOwner) return;
  mOwner->SetShadowCastingMode(&piece);
  mOwner->ShowIfSeen();
  // A job's plain weapon has the job's number.
  if (!mOwner->AsRole() && !(mOwner->AsPlayer() && item.Weapon == mJob)) return;
  // Reached for a role with any weapon, but for other players only with the plain one. Of several
  // pieces, the last to arrive is kept.
  mWeaponModel = &piece;
  // It comes plain, also when it was worn before.
  if (mOwner->WeaponComponent) mOwner->WeaponComponent->ShowWeaponEffect();
}

void WeaponAwatar::OnLoadWeaponComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Mounter::TakeWeapon(o, obj, std::bind_front(&WeaponAwatar::PutOnWeapon, this));
}

}  // namespace game
