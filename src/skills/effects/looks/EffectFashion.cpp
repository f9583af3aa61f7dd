/*
 * Paints a body copy inside a skill effect in the colour of the sender's outfit and hangs the
 * sender's jewellery on it. UpdateFashion starts both jobs from the sender's "clothing" and
 * "jewelry" properties; material and pieces arrive through load callbacks, which find their nodes
 * under mModel by way of Mounter. Clear, run on disabling and on destruction, ends the colour load
 * and gives the renderers their authored materials back. The jewellery stays on until
 * UpdateFashion next runs with a sender.
 */
#include "skills/effects/looks/EffectFashion.h"

#include "actions/fighting/FightComponent.h"
#include "app/defines/GameDefine.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "features/character/FashionData.h"
#include "features/character/FashionRows.h"
#include "features/character/dressing/Mounter.h"
#include "resources/IResExtend.h"
#include "resources/PoolManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/ISkillEffect.h"
#include "units/base/IUnitObject.h"

namespace game {

void EffectFashion::UpdateFashion(ISkillEffect* ise) {
  PATCHABLE(this, ise);
  mISkillEffect = ise;
  if (!SenderData()) return;
  // A dropped mJewelryParts means that Clear has run since the last dressing, so pieces still
  // hanging here are an earlier sender's. While the list is there, GetJewlryParts works out the
  // difference instead and nothing has to be stripped.
  if (!mJewelryParts.IsThere()) TakeOffLastSendersJewelry();
  // Needed before the two loads start, since their callbacks pick nodes by mJob.
  mJob = ise->Sender()->Job;
  LoadFashionColor();
  LoadJewelry();
}

void EffectFashion::Clear() {
  PATCHABLE(this);
  mISkillEffect = nullptr;
  mFashionColor.clear();
  mColorLoad.Cancel();
  mJewelryLoads.clear();
  mMatFashionColor = nullptr;
  // If a renderer was painted twice, the list holds its authored material first and the first dye
  // second. Walked backwards, the dye is set and then the authored material, which is the one that
  // stays.
  std::ranges::reverse(mAuthoredMaterials);  // one may have been painted twice
  for (const auto& [renderer, material] : mAuthoredMaterials)
    if (renderer) renderer->SetSharedMaterial(material);
  mAuthoredMaterials.clear();
  mFashionID = mJob = 0;
  mJewelryParts.Drop();
}

void EffectFashion::OnDisabled() {
  PATCHABLE(this);
  Clear();
}

void EffectFashion::OnDestroyed() {
  PATCHABLE(this);
  Clear();
}

SceneObject* EffectFashion::Body() const {
  return mModel ? &mModel->GetSceneObject() : nullptr;
}

GameSceneObj* EffectFashion::SenderData() const {
  return mISkillEffect && mISkillEffect->Sender() ? mISkillEffect->Sender()->DataObject().Get() : nullptr;
}

void EffectFashion::LoadFashionColor() {
  PATCHABLE(this);
  std::string color = GetFashionColor();
  if (!color.empty())
    mColorLoad.Load(this, &EffectFashion::OnLoadFashionColor, ResourcesDefine::GetFashionColorPath() + color,
                    IResExtend::Mat);
}

std::string EffectFashion::GetFashionColor() {
  PATCHABLE(this);
  mFashionID = SenderData() ? SenderData()->QueryPropInt("clothing") : 0;
  const FashionItem* outfit = mFashionID > 0 ? FashionData::GetFashionItem(mFashionID) : nullptr;
  // The assignment inside the condition also stores the path in mFashionColor; without an outfit
  // that field keeps its value and the empty result stops LoadFashionColor.
  return outfit ? mFashionColor = outfit->ColorPath : "";
}

void EffectFashion::OnLoadFashionColor(const Own<Object>& o, const Value& args) {
  PATCHABLE(this, o, args);
  auto* material = dynamic_cast<Material*>(o.Get());
  // A non-null SenderData also vouches for mISkillEffect and its Sender, which are dereferenced
  // below.
  if (!material || !SenderData()) return;
  mMatFashionColor = material->Copy();
  ChangeFashionColor(mMatFashionColor);
  if (Ref<FightComponent> fight = mISkillEffect->Sender()->FightComponent)
    fight->InitRoleRendererOnPutCloth();
}

void EffectFashion::ChangeFashionColor(const Own<Material>& newMat) {
  PATCHABLE(this, newMat);
  Mounter::ForColoredNodes(mFashionID, mJob, [&](const std::string& path) { SetNewMaterial(path, newMat); });
}

void EffectFashion::SetNewMaterial(const std::string& path, const Own<Material>& newMat) {
  PATCHABLE(this, path, newMat);
  Renderer* renderer = Mounter::NodeRenderer(Body(), path);
  if (!renderer) return;
  // Has to be noted before the next line replaces it, as Clear restores from this list alone.
  mAuthoredMaterials.emplace_back(renderer, ShareOwnership(renderer->SharedMaterial()));
  renderer->SetSharedMaterial(newMat);
}

void EffectFashion::LoadJewelry() {
  PATCHABLE(this);
  Mounter::Ids putOff;
  Mounter::Ids putOn = GetJewlryParts(putOff);
  // Old pieces go first, so that a part is free before its new piece is mounted.
  for (int id : putOff) Mounter::RemoveJewelry(id, std::bind_front(&EffectFashion::FindSelfBone, this));
  for (int id : putOn)
    Mounter::FetchJewelry(id, mJewelryLoads, *this, std::bind_front(&EffectFashion::PutOnJewelry, this),
                          {this, &EffectFashion::OnLoadJewelryComplete});
}

Mounter::Ids EffectFashion::GetJewlryParts(Mounter::Ids& putOffParts) {
  PATCHABLE(this, putOffParts);
  return Mounter::ChangeJewelry(mJewelryParts, SenderData() ? SenderData()->QueryPropString("jewelry") : "",
                                putOffParts);
}

Transform* EffectFashion::FindSelfBone(int part) const {
  PATCHABLE(this, part);
  return Mounter::JewelryNode(Body(), mJob, part);
}

void EffectFashion::OnLoadJewelryComplete(const Own<Object>& o, const Value& args) {
  PATCHABLE(this, o, args);
  Mounter::TakeJewelry(o, args, std::bind_front(&EffectFashion::PutOnJewelry, this));
}

void EffectFashion::PutOnJewelry(SceneObject& go, const FashionJewelrysItem& item) {
  PATCHABLE(this, go, item);
  Mounter::MountJewelry(go, FindSelfBone(item.Part), item, mJob, GameDefine::LayerMask_Effect);
  mPieces.push_back(&go);
}

// Not in Clear, which runs while the effect is being parked or ended with all its children.
void EffectFashion::TakeOffLastSendersJewelry() {
  // A piece that is gone, or that hangs under another parent by now, is skipped, so the pool isn't
  // handed something that is in use elsewhere.
  for (const Ref<SceneObject>& piece : std::exchange(mPieces, {}))
    if (piece && piece->GetTransform().IsChildOf(GetTransform()))
      PoolManager::Instance->AddPool(piece.Get(), false);
}

}  // namespace game
