/*
 * Finds the parts of an outfit on the first frame, then hides, highlights and pulses them through
 * their materials. SetFashionID has to come before that frame, since the parts are looked up by
 * its id. One index stands for the same part in mColliders, mPartTransform, mMaterials,
 * mFashionPartItems and mHighLightFlags, so these lists must grow together. Changes that start
 * from a sub-part's id go through ForChain, which turns it into indexes and applies Show or
 * Highlight to each. OnFrame moves the shader's values only while mShowCutting is set.
 */
#include "features/character/viewer/ModelCutter.h"

#include "app/defines/GameDefine.h"
#include "app/helpers/StringParseUntil.h"
#include "engine/physics/Collider.h"
#include "engine/render/Layers.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "features/character/FashionData.h"
#include "features/character/FashionPartData.h"
#include "features/character/dressing/Mounter.h"
#include "features/character/viewer/Staging.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

constexpr const char *kFront = "_FrontV", *kRimPower = "_RimPower", *kRimIntensity = "_RimIntensity",
                     *kSpecRange = "_SpecRange";

// Null for a missing node or one without a skinned renderer. The callers store that null as well,
// which keeps the indexes of mMaterials in step with the other lists.
Own<Material> ClothOf(Transform* node) {
  auto* renderer = node ? node->GetSceneObject().Get<SkinnedMeshRenderer>() : nullptr;
  return Own(renderer ? renderer->OwnMaterial() : nullptr);
}

// No value means that there is no role to ask, and the parts stay as they are; an empty string is
// an answer, and makes UpdateFashionParts show them all.
std::optional<std::string> RolesCuts() {
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !role->DataObject()) return std::nullopt;
  return role->DataObject()->QueryPropString("tailor");
}

// Turns on the first step past a bound.
void Pulse(float& value, bool& rising, float step, float low, float high) {
  value += rising ? step : -step;
  // With bounds 0 and 1 and a step of 0.5, a value rising from 1 reaches 1.5 and turns, then falls
  // through 0 to -0.5 and turns again. So it can leave its bounds by up to a step.
  rising = rising ? value <= high : value < low;
}

}  // namespace

ModelCutter::ModelCutter() = default;
ModelCutter::~ModelCutter() = default;

void ModelCutter::OnCreated() {
  PATCHABLE(this);
  mSelfTF = &GetTransform();
}

void ModelCutter::OnDestroyed() {
  PATCHABLE(this);
  mSelfTF = nullptr;
  mMaterials.clear();
  mColliders.clear();
  mPartTransform.clear();
  mHighLightFlags.clear();
}

void ModelCutter::SetFashionID(int fashionID) {
  PATCHABLE(this, fashionID);
  mFashionID = fashionID;
}

void ModelCutter::OnFirstFrame() {
  PATCHABLE(this);
  const std::vector<std::vector<int>>* groups = FashionData::GetAllSubParts(mFashionID);
  if (!groups) return;
  // Walks a copy of the groups, which stays valid whatever the calls inside do to the table.
  for (const std::vector<int>& group : std::vector(*groups))
    for (int id : group)
      if (FashionPartItem* row = FashionPartData::GetPartItemByID(id)) AddPart(*row);
}

void ModelCutter::AddPart(FashionPartItem& row) {
  Transform* node = mSelfTF->FindChild(row.path);
  // A part whose node is missing enters none of the lists, so the indexes still agree.
  if (!node) return;
  // The box bears the node's name: a tap reports the name of the object it hit, and GetIndex finds
  // the part by it.
  SceneObject& box = SceneObject::Create(node->GetSceneObject().Name(), node);
  box.SetLayer(Layers::Number(GameDefine::LayerMask_ModelView));
  box.Add<Shape>().SetEnabled(false);
  Staging::Place(box.GetTransform(), row.colliderOff, row.colliderRot, row.colliderSize);
  mColliders.push_back(&box.Add<BoxCollider>());

  Own<Material> cloth = ClothOf(node);
  // The first cloth found sets the resting values for all the parts; -1 says that none has been
  // read yet.
  if (cloth && mDefaultFrontVVal == -1) {
    mFrontVCurrVal = mDefaultFrontVVal = cloth->GetFloat(kFront);
    ReadRim(*cloth);
    mSpecRange = cloth->GetFloat(kSpecRange);
  }
  mMaterials.push_back(cloth);
  mPartTransform.push_back(node);
  mFashionPartItems.emplace_back(&row);
  mHighLightFlags.push_back(0);
}

void ModelCutter::ReadRim(const Material& material) {
  mRmMinPower = material.GetFloat(kRimPower);
  mRimIntensityVal = mRimIntensityMinVal = material.GetFloat(kRimIntensity);
}

void ModelCutter::ChangeMaterial(int fashionID) {
  PATCHABLE(this, fashionID);
  FashionItem* outfit = FashionData::GetFashionItem(fashionID);
  if (!outfit) return;
  // This lower bound lasts until ResetMaterials reads it from the cloth; the upper bounds and the
  // step stay as set here.
  mFrontVMinVal = outfit->FrontVMin;
  mFrontVMaxVal = outfit->FrontV;
  mRimMaxPrower = outfit->RimPower;
  mRimIntensityMaxVal = outfit->RimIntensity;
  mDeltaVal = outfit->flash;
}

void ModelCutter::ResetMaterials() {
  PATCHABLE(this);
  mMaterials.clear();
  // The nodes are still the same, only their materials are fetched anew. A null keeps its place
  // for the sake of the indexes.
  for (const Ref<Transform>& node : mPartTransform) mMaterials.push_back(ClothOf(node.Get()));
  // Also ends the highlight's pulse: until the next Highlight these parts pulse like the rest.
  mHighLightFlags.assign(mMaterials.size(), 0);
  auto first = std::ranges::find_if(mMaterials, [](const Own<Material>& cloth) { return bool(cloth); });
  if (first == mMaterials.end()) return;
  mFrontVCurrVal = mFrontVMinVal = (*first)->GetFloat(kFront);
  ReadRim(**first);
}

bool ModelCutter::ShowCutting() const {
  PATCHABLE(this);
  return mShowCutting;
}

void ModelCutter::SetShowCutting(bool value) {
  PATCHABLE(this, value);
  mShowCutting = value;
  for (const Own<Material>& cloth : mMaterials) {
    if (!cloth) continue;
    cloth->SetFloat(kSpecRange, value ? 0 : mSpecRange);
    // Starting needs no more, as OnFrame writes the pulsing values. Stopping puts the resting ones
    // back, or the cloth would keep whatever the last frame gave it.
    if (value) continue;
    cloth->SetFloat(kFront, mDefaultFrontVVal);
    cloth->SetFloat(kRimPower, mRmMinPower);
    cloth->SetFloat(kRimIntensity, mRimIntensityMinVal);
  }
}

void ModelCutter::OnFrame() {
  PATCHABLE(this);
  constexpr float kRimStep = 0.5f;
  if (!mShowCutting) return;
  // Steps once for each usual frame that has passed, so a slow frame worth three takes three steps
  // and the pulse keeps its pace. The materials are written only once, after the loop.
  for (int left = Time::UsualFramesPassed(); left > 0; --left) {
    Pulse(mFrontVCurrVal, mAdder, mDeltaVal, mFrontVMinVal, mFrontVMaxVal);
    Pulse(mRimIntensityVal, mHighLightAdd, kRimStep, mRimIntensityMinVal, mRimIntensityMaxVal);
  }
  for (size_t part = 0; part < mMaterials.size(); ++part) {
    if (!mMaterials[part]) continue;
    // A highlighted part pulses by its rim while its front value stays where Highlight put it; the
    // others pulse by the front value.
    if (mHighLightFlags.at(part) == 1) {
      mMaterials[part]->SetFloat(kRimIntensity, mRimIntensityVal);
    } else {
      mMaterials[part]->SetFloat(kFront, mFrontVCurrVal);
    }
  }
}

int ModelCutter::GetIndex(const std::string& path) const {
  PATCHABLE(this, path);
  auto found = std::ranges::find_if(mPartTransform, [&](const Ref<Transform>& node) {
    return node && node->GetSceneObject().Name() == path;
  });
  return found == mPartTransform.end() ? -1 : int(found - mPartTransform.begin());
}

FashionPartItem* ModelCutter::GetPartItem(int idx) const {
  PATCHABLE(this, idx);
  // Takes the -1 of GetIndex and answers null; an index past the end makes at() throw.
  return idx < 0 ? nullptr : mFashionPartItems.at(size_t(idx)).Get();
}

void ModelCutter::ForChain(int subId, void (ModelCutter::*act)(size_t, bool), bool on) {
  const Own first(FashionPartData::GetPartItemByID(subId));
  if (!first) return;
  auto visit = [&](const std::string& path) {
    // A path in the chain that this model has no part for is skipped, and the rest of the chain is
    // still visited.
    if (int part = GetIndex(path); part >= 0) (this->*act)(size_t(part), on);
  };
  visit(first->path);
  Mounter::ForChainOf(*first, visit);
}

void ModelCutter::Show(size_t part, bool shown) {
  // Takes the front value back to rest, so that a part hidden in the middle of a pulse does not
  // come back with a stray one.
  if (mMaterials.at(part)) mMaterials[part]->SetFloat(kFront, mDefaultFrontVVal);
  mPartTransform.at(part)->GetSceneObject().SetActive(shown);
  mColliders.at(part)->SetEnabled(shown);
}

void ModelCutter::ShowAll() {
  if (!FashionData::GetAllSubParts(mFashionID)) return;
  for (size_t part = 0; part < mColliders.size(); ++part)
    if (mMaterials.at(part)) Show(part, true);
}

void ModelCutter::Cut(const std::string& tailor) {
  if (tailor.empty()) return ShowAll();
  if (!FashionData::GetAllSubParts(mFashionID)) return;
  // For "12,15" the chains of 12 and 15 are hidden, and parts that are not named stay as they
  // were.
  for (int id : StringParseUntil::ParseStr2IntList(tailor, ',')) ForChain(id, &ModelCutter::Show, id == 0);
}

void ModelCutter::ResetFashionParts() {
  PATCHABLE(this);
  // Cut with a list does not bring back what an earlier one hid, so everything is shown first.
  ShowAll();
  if (std::optional<std::string> tailor = RolesCuts(); tailor && !tailor->empty()) Cut(*tailor);
}

void ModelCutter::UpdateFashionParts() {
  PATCHABLE(this);
  if (std::optional<std::string> tailor = RolesCuts()) Cut(*tailor);
}

void ModelCutter::SetBoneVisible(const std::string& name, bool val) {
  PATCHABLE(this, name, val);
  if (int part = GetIndex(name); part >= 0)
    ForChain(mFashionPartItems.at(size_t(part))->subId, &ModelCutter::Show, val);
}

void ModelCutter::Highlight(size_t part, bool on) {
  // This flag makes OnFrame choose the rim's pulse for the part; it is set even where there is no
  // cloth.
  mHighLightFlags.at(part) = on;
  Material* cloth = mMaterials.at(part).Get();
  if (!cloth) return;
  cloth->SetFloat(kFront, on ? mFrontVMinVal : mDefaultFrontVVal);
  cloth->SetFloat(kRimPower, on ? mRimMaxPrower : mRmMinPower);
  cloth->SetFloat(kRimIntensity, mRimIntensityMinVal);
}

void ModelCutter::SetHighLightPart(int part) {
  PATCHABLE(this, part);
  // The old chain goes dark before the new one is lit; the other way round, parts that belong to
  // both would end up dark.
  if (mOldPart >= 0) ForChain(mOldPart, &ModelCutter::Highlight, false);
  mOldPart = part;
  ForChain(part, &ModelCutter::Highlight, true);
}

void ModelCutter::ResetHightLight() {
  PATCHABLE(this);
  if (mOldPart >= 0) ForChain(mOldPart, &ModelCutter::Highlight, false);
}

}  // namespace game
