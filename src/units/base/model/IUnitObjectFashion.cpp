/*
 * Dresses a unit according to its properties: outfit, cut parts, colour, weapon and jewelry. A new
 * suit needs another model and goes through a short timer to the model load, while the other
 * changes are made on the model that stands, with Mounter finding the nodes. Changes of outfit,
 * cuts and jewelry are passed over while the unit shows a borrowed shape or the placeholder. The
 * outfit and the jewelry are compared with what the unit remembers wearing, so that memory has to
 * match the model.
 */
#include "actions/fighting/FightComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "app/helpers/StringParseUntil.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

bool FollowsFashion(IUnitObject& unit) {
  return unit.IsRoleOrPlayer() || unit.IsNpcWith(NpcTrait::ChangesFashion);
}

// A borrowed shape and the placeholder stay as they are; the own body gets all of it when it comes.
bool ShowsOwnBody(const IUnitObject& unit) {
  return !unit.ChangeResource && !unit.IsEmptyRes();
}

}  // namespace

void IUnitObject::OnPutOnClothes(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  constexpr float kSwapDelay = 0.3f;  // changes that come together load one model
  // The order matters: UpdateFashionID stores the new id while it compares. If it ran before the
  // other checks, a change made under a borrowed shape would be used up without a load.
  if (!FollowsFashion(*this) || !ShowsOwnBody(*this) || !UpdateFashionID()) return;
  // A timer that is already waiting is not restarted. For the role and players the load picks its
  // path from the outfit worn when it runs, so a second change within the delay is covered by the
  // first timer.
  if (!TimerManager::Instance->HasTimer(SwapTimer()))
    TimerManager::Instance->AddOnceTimer(SwapTimer(), kSwapDelay, {this, &IUnitObject::LoadIUnitModel},
                                         {ModelId});
}

void IUnitObject::OnJewelry(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (FollowsFashion(*this) && ShowsOwnBody(*this)) LoadJewelry();
}

void IUnitObject::OnCutClothes(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (FollowsFashion(*this) && ShowsOwnBody(*this)) UpdateFashionParts();
}

void IUnitObject::OnWeaponClothing(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mWeaponAwatar) return;
  UpdateWeaponClothing();
  // A job's plain weapon has the job's number.
  if (RolePropQueryMgr::WeaponClothing() == RolePropQueryMgr::Job()) OnWeaponChange("");
}

void IUnitObject::OnPartnerFashion(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // The number is only queued here, and a unit that shows the placeholder queues nothing.
  if (!mIsEmptyRes) mRoleChangeModelList.push_back(mDataObject->QueryPropInt64("TransfigurationModel"));
}

void IUnitObject::OnWeaponChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (WeaponComponent) WeaponComponent->SetWeaponFM();
}

void IUnitObject::UpdateWeaponClothing() {
  PATCHABLE(this);
  // Stored before the check, so a change of weapon under a borrowed shape is not lost:
  // LoadIUnitModelComplete puts mWeaponID on when the own body is back.
  mWeaponID = mDataObject->QueryPropInt("WeaponClothing");
  if (!mWeaponAwatar || ChangeResource) return;
  mWeaponAwatar->ClearWeapon();
  mWeaponAwatar->PutOnSingleWeapon(mWeaponID);
  // Follows the swap, so the component meets the new weapon and not the one just cleared.
  if (WeaponComponent) WeaponComponent->ChangeWeapon();
}

// Tells whether another model is needed, and stores the new id on the way. Going from one outfit
// to another of the same suit updates the id and returns false; taking the outfit off returns true
// once, since the next call finds the id unchanged.
bool IUnitObject::UpdateFashionID() {
  PATCHABLE(this);
  if (!mDataObject) return false;
  int id = mDataObject->QueryPropInt("clothing");
  if (id == mFashionID) return false;
  mFashionID = id;
  // The colour belonged to the outfit before and must not be carried over to this one.
  mFashionColor = "";
  if (FashionItem* outfit = FashionData::GetFashionItem(id); outfit && outfit->Fashion != mFashionSuit) {
    mFashionSuit = outfit->Fashion;
    return true;
  }
  if (id == 0) mFashionSuit = 0;
  return id == 0;
}

void IUnitObject::UpdateFashionParts() {
  PATCHABLE(this);
  if (!mDataObject) return;
  const std::string cuts = mDataObject->QueryPropString("tailor");
  // A text such as "2,5" gives the parts 2 and 5. An empty one is not parsed but gives an empty
  // list, which is still handed on, so that removing the last cut takes effect too.
  mFashionParts = cuts.empty() ? Parts() : Parts(StringParseUntil::ParseStr2IntList(cuts, ','));
  SetFashionCutParts(mFashionParts);
}

void IUnitObject::SetFashionCutParts(const Parts& parts) {
  PATCHABLE(this, parts);
  Mounter::CutParts(mFashionID, parts, std::bind_front(&IUnitObject::SetFashionPartsVisible, this));
}

void IUnitObject::SetFashionPartsVisible(const std::string& fashionPath, bool val) {
  PATCHABLE(this, fashionPath, val);
  Mounter::ShowNode(ModelObject.Get(), fashionPath, val);
}

// Without data there is no answer. Without an outfit the answer is the model's own id, and only
// the colour of a real outfit is also stored in mFashionColor.
std::optional<std::string> IUnitObject::UpdateFashionColor() {
  PATCHABLE(this);
  if (!mDataObject) return std::nullopt;
  int id = mDataObject->QueryPropInt("clothing");
  FashionItem* outfit = id > 0 ? FashionData::GetFashionItem(id) : nullptr;
  if (!outfit) return ModelId;
  return mFashionColor = outfit->ColorPath;
}

void IUnitObject::LoadFashionColor() {
  PATCHABLE(this);
  IResManager::Instance->LoadAsset(ResourcesDefine::GetFashionColorPath() + UpdateFashionColor().value_or(""),
                                   {this, &IUnitObject::OnLoadFashionColor}, {}, IResExtend::Mat, true,
                                   false);
}

void IUnitObject::OnLoadFashionColor(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto* material = dynamic_cast<Material*>(o.Get());
  if (!material || !ModelObject) return;
  // The loaded material is an asset that others may use, so the unit wears a copy of its own.
  matFashionColor = material->Copy();
  ChangeFashionColor(matFashionColor);
  // Waits until the new material is on the renderers, since the fight component sets itself up
  // from them.
  if (FightComponent) FightComponent->InitRoleRendererOnPutCloth();
}

void IUnitObject::ChangeFashionColor(const Own<Material>& newMat) {
  PATCHABLE(this, newMat);
  Mounter::ForColoredNodes(mFashionID, Job, [&](const std::string& path) { SetNewMaterial(path, newMat); });
}

void IUnitObject::SetNewMaterial(const std::string& path, const Own<Material>& newMat) {
  PATCHABLE(this, path, newMat);
  Renderer* renderer = Mounter::NodeRenderer(ModelObject.Get(), path);
  if (!renderer) return;
  if (AsNpc() && renderer->SharedMaterial()) LogManager::LogError("destroy old mat.new is:", newMat);
  renderer->SetSharedMaterial(newMat);
}

// Returns the pieces to put on and fills putOffParts with those to take off. Without data both are
// empty, so SwapJewelry changes nothing.
IUnitObject::Parts IUnitObject::UpdateJewlryParts(Parts& putOffParts) {
  PATCHABLE(this, putOffParts);
  if (!mDataObject) return putOffParts = {};
  return Mounter::ChangeJewelry(mJewelryParts, mDataObject->QueryPropString("jewelry"), putOffParts);
}

void IUnitObject::LoadJewelry() {
  PATCHABLE(this);
  if (!ModelObject) return;  // the next model gets all of it
  Parts putOff;
  Parts putOn = UpdateJewlryParts(putOff);
  SwapJewelry(putOff, putOn, {this, &IUnitObject::OnLoadJewelryComplete});
}

void IUnitObject::SwapJewelry(const Parts& putOff, const Parts& putOn, const LoadComplete& loaded) {
  // Old pieces come off before new ones are fetched. The other way round, a new piece mounted at
  // once on the same node could be taken off again.
  for (int id : putOff) Mounter::RemoveJewelry(id, std::bind_front(&IUnitObject::FindSelfBone, this));
  // A piece that is at hand goes straight to PutOnJewelry; one that has to be loaded gets there
  // through the loaded callback.
  for (int id : putOn) Mounter::FetchJewelry(id, std::bind_front(&IUnitObject::PutOnJewelry, this), loaded);
}

void IUnitObject::OnLoadJewelryComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Mounter::TakeJewelry(o, obj, std::bind_front(&IUnitObject::PutOnJewelry, this));
}

engine::Transform* IUnitObject::FindSelfBone(int part) const {
  PATCHABLE(this, part);
  return Mounter::JewelryNode(ModelObject.Get(), Job, part);
}

void IUnitObject::PutOnJewelry(SceneObject& go, const FashionJewelrysItem& item) {
  PATCHABLE(this, go, item);
  Mounter::MountJewelry(go, FindSelfBone(item.Part), item, Job, GameDefine::LayerMask_Effect);
  // A piece can arrive long after the model, so what is shown has to be brought in line once more.
  ShowIfSeen();
}

void IUnitObject::ClearJewelry() {
  PATCHABLE(this);
  if (!ModelObject) return;
  // With the record dropped, the next comparison starts from nothing and the next model gets the
  // whole set, not just the difference.
  mJewelryParts.Drop();
  Mounter::ClearJewelry(ModelObject.Get(), Job);
}

}  // namespace game
