/*
 * Keeps the jewellery and the weapon of one model in step with what callers ask for. A request
 * updates the record of what is worn, parks old pieces through Mounter and fetches new ones. A
 * piece then reaches PutOnJewelry or PutOnWeapon, either within the call from the pool or later
 * through a load callback. Weapon fetches also raise mIsLoadingWeapon, which must fall again when
 * a piece arrives, when the loads are cancelled, or when nothing is left to wait for.
 */
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/WeaponFashionData.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/Mounter.h"

namespace game {

// A late piece comes to a model that is on its stage's layer already.
static constexpr const char* kLayerOfModel = "";

// With 3 and 5 worn, "5,7" takes off 3, puts on 7 and leaves 5 untouched. Taking off comes first
// because RemoveJewelry goes by node, not by piece: were the old piece still loading, a new one on
// the same node could be parked in its stead.
void FashionAvatarUtil::LoadJewelry(const std::string& parts) {
  PATCHABLE(this, parts);
  Ids putOff;
  Ids putOn = UpdateJewlryParts(parts, putOff);
  for (int id : putOff) RemoveJewelry(id);
  for (int id : putOn) AddJewelry(id);
}

std::optional<std::string> FashionAvatarUtil::GetJewelrys() {
  PATCHABLE(this);
  if (!mJewelryParts.IsThere()) return std::nullopt;
  return mStrBuilder = fmt::format("{}", fmt::join(mJewelryParts, ","));
}

// One id is worn for each Part: a new id takes over the list entry of the worn one with the same
// Part, so the order of the others stays. Ids without a row match nothing.
void FashionAvatarUtil::PutOnSingleJewelry(int jewelryID) {
  PATCHABLE(this, jewelryID);
  if (!mJewelryParts.IsThere()) mJewelryParts.clear();
  const Own wanted(FashionJewelrysData::GetJewelryItemByID(jewelryID));
  auto isInItsPlace = [&](int id) {
    FashionJewelrysItem* worn = FashionJewelrysData::GetJewelryItemByID(id);
    return worn && wanted && worn->Part == wanted->Part;
  };
  size_t place = 0;
  while (place < mJewelryParts.size() && !isInItsPlace(mJewelryParts[place])) ++place;
  if (place >= mJewelryParts.size()) {
    mJewelryParts.push_back(jewelryID);
  } else {
    int worn = mJewelryParts[place];
    if (worn == jewelryID) return;
    // The entry must stay in the list here, because `place` is used again to overwrite it.
    PutOffSingleJewelry(worn, false);
    mJewelryParts.at(place) = jewelryID;
  }
  AddJewelry(jewelryID);
}

void FashionAvatarUtil::PutOffSingleJewelry(int jewelryID, bool remove) {
  PATCHABLE(this, jewelryID, remove);
  if (!mJewelryParts.IsThere()) return;
  auto worn = std::ranges::find(mJewelryParts, jewelryID);
  // An id that is not on the list must not reach RemoveJewelry, since its node may hold another
  // piece of the same Part.
  if (worn == mJewelryParts.end()) return;
  if (remove) mJewelryParts.erase(worn);
  RemoveJewelry(jewelryID);
}

void FashionAvatarUtil::ClearJewelry() {
  PATCHABLE(this);
  if (!mModel) return;
  mJewelryParts.Drop();
  Mounter::ClearJewelry(mModel.Get(), mJob);
}

FashionAvatarUtil::Ids FashionAvatarUtil::UpdateJewlryParts(const std::string& parts, Ids& putOffParts) {
  PATCHABLE(this, parts, putOffParts);
  return Mounter::ChangeJewelry(mJewelryParts, parts, putOffParts);
}

void FashionAvatarUtil::AddJewelry(int jewelryID) {
  PATCHABLE(this, jewelryID);
  Mounter::FetchJewelry(jewelryID, std::bind_front(&FashionAvatarUtil::PutOnJewelry, this),
                        {this, &FashionAvatarUtil::OnLoadJewelryComplete});
}

void FashionAvatarUtil::RemoveJewelry(int jewelryID) {
  PATCHABLE(this, jewelryID);
  Mounter::RemoveJewelry(jewelryID, std::bind_front(&FashionAvatarUtil::FindSelfBone, this));
}

// Null without a model as well as for a part that the job has no node for; mounting on null sends
// the piece to the pool.
Transform* FashionAvatarUtil::FindSelfBone(int part) const {
  PATCHABLE(this, part);
  return mModel ? Mounter::JewelryNode(mModel.Get(), mJob, part) : nullptr;
}

// The node is looked up when the piece arrives, not when it was asked for, so a model that has
// gone in the meantime just gets nothing.
void FashionAvatarUtil::PutOnJewelry(SceneObject& piece, const FashionJewelrysItem& item) {
  PATCHABLE(this, piece, item);
  Mounter::MountJewelry(piece, FindSelfBone(item.Part), item, mJob, kLayerOfModel);
}

void FashionAvatarUtil::OnLoadJewelryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Mounter::TakeJewelry(o, obj, std::bind_front(&FashionAvatarUtil::PutOnJewelry, this));
}

bool FashionAvatarUtil::IsLoadingWeapon() const {
  PATCHABLE(this);
  return mIsLoadingWeapon;
}

void FashionAvatarUtil::SetIsLoadingWeapon(bool value) {
  PATCHABLE(this, value);
  mIsLoadingWeapon = value;
}

void FashionAvatarUtil::PutOnSingleWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  // Without a model the id is only noted; neither mWearingWeapon nor the loads change.
  if (!mModel) {
    WaitingWeapon = weaponID;
    return;
  }
  if (mWearingWeapon >= 0) PutOffSingleWeapon(mWearingWeapon);
  if (weaponID < 0) return;
  mWearingWeapon = weaponID;
  // Raised before the fetch, because a parked piece is put on within that call and lowers the flag
  // again.
  SetIsLoadingWeapon(true);
  Mounter::FetchWeapon(weaponID, mWeaponLoads, *this, std::bind_front(&FashionAvatarUtil::PutOnWeapon, this),
                       {this, &FashionAvatarUtil::OnLoadWeaponComplete});
  // An id without a row or models starts no load and brings no piece, so nobody else would lower
  // the flag.
  StopWaitingIfNothingLoads();
}

void FashionAvatarUtil::PutOffSingleWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  if (weaponID != mWearingWeapon) return;
  // Loads go first, so that no late piece lands on the bones that are emptied next.
  CancelWeaponLoads();
  RemoveWeapon(weaponID);
  mWearingWeapon = kNoWeapon;
}

void FashionAvatarUtil::PlayWeaponAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (!mWeaponAnimator) return;
  mWeaponAnimator->Play(actionName, Animator::kAnyLayer, 0);
  // A step of zero time applies the first pose at once instead of with the next frame.
  mWeaponAnimator->Update(0);
}

// Unlike PutOffSingleWeapon, this leaves mWearingWeapon as it is.
void FashionAvatarUtil::ClearWeapon() {
  PATCHABLE(this);
  CancelWeaponLoads();
  if (mModel) Mounter::ClearWeapons(mJob, std::bind_front(&FashionAvatarUtil::FindWeaponBone, this));
}

void FashionAvatarUtil::RemoveWeapon(int weaponID) {
  PATCHABLE(this, weaponID);
  if (weaponID < 1) return;
  Mounter::RemoveWeapon(WeaponFashionData::GetItemById(weaponID),
                        std::bind_front(&FashionAvatarUtil::FindWeaponBone, this));
}

Transform* FashionAvatarUtil::FindWeaponBone(const std::string& path) const {
  PATCHABLE(this, path);
  return Mounter::Node(mModel.Get(), path);
}

void FashionAvatarUtil::PutOnWeapon(SceneObject& piece, FashionWeaponItem& item, uint8_t index) {
  PATCHABLE(this, piece, item, index);
  // Falls with the first piece that arrives, also when that piece finds no bone. The event further
  // down is raised only for a mounted one.
  SetIsLoadingWeapon(false);
  mWeaponAnimator = piece.GetInChildren<Animator>();
  std::optional<std::string> path = Mounter::WeaponBonePath(item, index);
  if (Mounter::MountWeapon(piece, path ? FindWeaponBone(*path) : nullptr, kLayerOfModel))
    RaiseEvent(ClientEventDefine::PlayWeaponShowEvent);
}

void FashionAvatarUtil::OnLoadWeaponComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!Mounter::TakeWeapon(o, obj, std::bind_front(&FashionAvatarUtil::PutOnWeapon, this)))
    StopWaitingIfNothingLoads();
}

void FashionAvatarUtil::CancelWeaponLoads() {
  // The exchange empties the member while the old requests live on until the condition has been
  // evaluated, so they can still be asked whether they were pending.
  if (std::ranges::any_of(std::exchange(mWeaponLoads, {}), &LoadRequest::IsPending))
    SetIsLoadingWeapon(false);
}

// Holders play no actions while a weapon loads, so they must not wait for one that never comes.
void FashionAvatarUtil::StopWaitingIfNothingLoads() {
  if (mIsLoadingWeapon && std::ranges::none_of(mWeaponLoads, &LoadRequest::IsPending))
    SetIsLoadingWeapon(false);
}

}  // namespace game
