/*
 * Turns a stored look into resource paths, and puts an outfit's colour and cut on the model.
 * LoadFashionColor is the centre: it settles the outfit and its colour, cuts the parts at once and
 * requests the material, which OnLoadFashionColor later spreads over the coloured nodes.
 * mFashionID links these steps, as both the cut and the colouring read it, so it must be set
 * before either.
 */
#include "features/character/dressing/FashionAvatarUtil.h"

#include "engine/render/Renderer.h"
#include "features/character/FashionData.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/viewer/ModelCutter.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerRows.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"

namespace game {

void FashionAvatarUtil::PreloadData(const std::string& modelID, int fashionID,
                                    const std::string& fashionParts, const std::string& jewelryParts,
                                    uint8_t job, const std::string& layer, int64_t partnerId,
                                    int partner_fashion) {
  PATCHABLE(this, modelID, fashionID, fashionParts, jewelryParts, job, layer, partnerId, partner_fashion);
  mPreModelID = modelID;
  mPreFashionID = fashionID;
  mPreFashionParts = fashionParts;
  mPreJewelryParts = jewelryParts;
  mJob = job;
  mPartnerId = partnerId;
  mPartner_fashion = partner_fashion;
}

// Changes the outfit alone; model id, job and partner stay as PreloadData left them.
void FashionAvatarUtil::PreviewLoadData(int fashionID, const std::string& fashionParts,
                                        const std::string& jewelryParts) {
  PATCHABLE(this, fashionID, fashionParts, jewelryParts);
  mPreFashionParts = fashionParts;
  mPreFashionID = fashionID;
}

void FashionAvatarUtil::SetModel(SceneObject* model) {
  PATCHABLE(this, model);
  // Without this reset LoadFashionColor would find the colour unchanged and leave the new model
  // without colour and cuts.
  if (model != mModel.Get()) mOldColor = {};  // a new model has neither colour nor cuts yet
  mModel = model;
  // No weapon is -1, so an id of 0 counts as waiting and is put on.
  if (WaitingWeapon < 0) return;
  PutOnSingleWeapon(WaitingWeapon);
  WaitingWeapon = kNoWeapon;
}

void FashionAvatarUtil::LoadFashion() {
  PATCHABLE(this);
  // Without an outfit neither colour nor cut is touched, but the jewellery is still loaded.
  if (mPreFashionID > 0) LoadFashionColor(mPreFashionID, mPreFashionParts, mPreModelID);
  LoadJewelry(mPreJewelryParts);
}

// The partner's id and outfit keep their values until the next PreloadData.
void FashionAvatarUtil::ClearFashion() {
  PATCHABLE(this);
  if (mModel) mModel->Destroy();
  mModel = nullptr;
  mOldColor = {};
  mPreFashionID = 0;
  mJob = 0;
  mPreModelID = mPreFashionParts = mPreJewelryParts = "";
}

// Unlike ClearFashion, this only lets go of the model. Jewellery and weapon are cleared first,
// while mModel is still set.
void FashionAvatarUtil::Destroy() {
  PATCHABLE(this);
  ClearJewelry();
  ClearWeapon();
  mCutter = nullptr;
  mModel = nullptr;
  matFashionColor = nullptr;
  mJewelryParts.Drop();
}

// The outfit's own model goes before the plain model id, which serves when there is no outfit or
// its id has no row.
Nullable<std::string> FashionAvatarUtil::ModelName() const {
  FashionItem* outfit = mPreFashionID > 0 ? FashionData::GetFashionItem(mPreFashionID) : nullptr;
  if (outfit) return outfit->ModelID;
  return mPreModelID;
}

std::string FashionAvatarUtil::GetModelLoadPath() const {
  PATCHABLE(this);
  // The role's outfit decides first: with mPreFashionID 5 and mPartner_fashion 7 a path is still
  // built, with 0 and 7 it is empty.
  if (mPreFashionID < 1 && mPartner_fashion > 0) return "";
  return ResourcesDefine::GetCharacterRolePath(ModelName(), "");
}

std::string FashionAvatarUtil::GetCreateModelLoadPath() const {
  PATCHABLE(this);
  return ResourcesDefine::mCreateRolePath + ModelName();
}

// A partner without an outfit uses the model of its own row, and an unknown partner gives an empty
// path, on which ModelViewCreate loads none. With an outfit, the model lies in the suit's folder
// if there is one: suit "a" and model "b" end in "a/b", no suit in "b".
std::string FashionAvatarUtil::GetCreatePartnerModelLoadPath() const {
  PATCHABLE(this);
  if (mPartnerId == 0) return "";
  if (mPartner_fashion == 0) {
    const Own partner(PartnerData::GetPartner(mPartnerId));
    return partner ? ResourcesDefine::GetCharacterCreateRolePartnerPath(partner->IsHighRes) + partner->model
                   : "";
  }
  Nullable<std::string> model;
  FashionData::GetFashionModel(mPartner_fashion, model);
  bool detailed = PartnerData::IsHighRes(mPartnerId);
  std::string suit = GetFasionSuitPath(mPartner_fashion);
  return ResourcesDefine::GetCharacterCreateRolePartnerPath(detailed) + (suit.empty() ? "" : suit + "/") +
         model;
}

std::string FashionAvatarUtil::GetFasionSuitPath(int fashionId) const {
  PATCHABLE(this, fashionId);
  return Mounter::SuitFolder(fashionId);
}

void FashionAvatarUtil::SetCutter(ModelCutter* cutter) {
  PATCHABLE(this, cutter);
  mCutter = cutter;
}

void FashionAvatarUtil::LoadFashionColor(int fashionID, const std::string& parts,
                                         const std::string& modelID) {
  PATCHABLE(this, fashionID, parts, modelID);
  // Also sets mFashionID, which the cut below relies on, and does so even when the colour turns
  // out unchanged.
  Nullable<std::string> color = UpdateFashionColor(fashionID, modelID);
  if (color == mOldColor) return;
  // Noted before the load ends, so asking again for the same colour meanwhile starts no second
  // load.
  mOldColor = color;
  UpdateFashionParts(parts);
  // The parts are cut even when there is no colour to load.
  if (color.empty()) return;
  IResManager::Instance->LoadAsset(ResourcesDefine::GetFashionColorPath() + color,
                                   {this, &FashionAvatarUtil::OnLoadFashionColor}, fashionID, IResExtend::Mat,
                                   true, false);
}

bool FashionAvatarUtil::UpdateFashionID(int fashionID) {
  PATCHABLE(this, fashionID);
  // The new id is stored in either case; the result tells whether it differs from the last one.
  return std::exchange(mFashionID, fashionID) != fashionID;
}

std::optional<std::string> FashionAvatarUtil::UpdateFashionColor(int fashionID,
                                                                 const std::string& defaultPath) {
  PATCHABLE(this, fashionID, defaultPath);
  UpdateFashionID(fashionID);
  // An outfit without a row falls back to the default, for which LoadFashionColor passes the model
  // id.
  if (FashionItem* outfit = FashionData::GetFashionItem(fashionID)) return outfit->ColorPath;
  return Nullable<std::string>(defaultPath);
}

void FashionAvatarUtil::UpdateFashionParts(const std::string& parts) {
  PATCHABLE(this, parts);
  SetFashionCutParts(Mounter::ReadIds(parts));
}

void FashionAvatarUtil::SetFashionCutParts(const Ids& parts) {
  PATCHABLE(this, parts);
  Mounter::CutParts(mFashionID, parts, std::bind_front(&FashionAvatarUtil::SetFashionPartsVisible, this));
}

void FashionAvatarUtil::SetFashionPartsVisible(const std::string& path, bool val) {
  PATCHABLE(this, path, val);
  Mounter::ShowNode(mModel.Get(), path, val);
}

void FashionAvatarUtil::OnLoadFashionColor(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<Material> material(dynamic_cast<Material*>(o.Get()));
  // The model may have gone while the material was loading.
  if (!material || !mModel) return;
  matFashionColor = nullptr;
  if (mCutter) {
    // The order matters: the nodes get their new materials first, and then the cutter is told the
    // outfit, whose id came along as `obj`, and resets its materials.
    ChangeFashionColorEachMaterial(material);
    mCutter->ChangeMaterial(obj.As<int>());
    mCutter->ResetMaterials();
  } else {
    // The nodes share this one copy, so a change to matFashionColor shows on all of them and the
    // loaded asset stays untouched.
    matFashionColor = material->Copy();
    ChangeFashionColor(matFashionColor);
  }
}

void FashionAvatarUtil::ChangeFashionColor(const Own<Material>& newMat) {
  PATCHABLE(this, newMat);
  Mounter::ForColoredNodes(mFashionID, mJob, [&](const std::string& path) { SetNewMaterial(path, newMat); });
}

// Copies anew for each node, so that a change to one node's material leaves the others alone, as a
// cutter needs.
void FashionAvatarUtil::ChangeFashionColorEachMaterial(const Own<Material>& newMat) {
  PATCHABLE(this, newMat);
  Mounter::ForColoredNodes(mFashionID, mJob,
                           [&](const std::string& path) { SetNewMaterial(path, newMat->Copy()); });
}

void FashionAvatarUtil::SetNewMaterial(const std::string& path, const Own<Material>& newMat) {
  PATCHABLE(this, path, newMat);
  // A path that leads to no renderer on this model is skipped.
  if (Renderer* renderer = Mounter::NodeRenderer(mModel.Get(), path)) renderer->SetSharedMaterial(newMat);
}

}  // namespace game
