/*
 * Changes the unit's materials for the hurt rim, stone, invisibility and the fading of the outer
 * clothes. InitRenderer records the renderers with their materials, and the effects walk those
 * records, from which ResetMat puts the materials back. The rim goes from BeHurtRim through a
 * timer to FadeRim, which counts down frame by frame. The outer clothes fade by two flags, one for
 * out and one for in, on one shared material.
 */
#include "actions/fighting/FightComponent.h"
#include "actions/fighting/OuterClothes.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "render/materials/MaterialUtil.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

using Skins = Nullable<std::vector<FightComponent::Skin>>;

constexpr float kRimHoldSeconds = 0.3f;
constexpr float kRimPowerOn = 2, kRimPowerOff = 0.6f;

Skins SkinsOf(const IUnitObject& unit) {
  std::vector<FightComponent::Skin> skins;
  for (SkinnedMeshRenderer* renderer : unit.Transform()->GetSceneObject().GetAll<SkinnedMeshRenderer>())
    skins.push_back({renderer, renderer->OwnMaterials()});
  return skins;
}

// A script may change the list meanwhile.
void ForEachSkin(const Skins& skins, auto action) {
  // The copied skin stays valid while the action runs, and reading the size on each pass ends the
  // loop in time if the list has shrunk.
  for (size_t i = 0; i < skins.size(); ++i)
    if (FightComponent::Skin skin = skins[i]; skin.renderer) action(*skin.renderer, skin.materials);
}

void ForEachMaterial(const Skins& skins, auto action) {
  ForEachSkin(skins, [&](SkinnedMeshRenderer&, const std::vector<Own<Material>>& materials) {
    for (const Own<Material>& material : materials)
      if (material) action(*material);
  });
}

void LightRim(Material& material, bool on) {
  MaterialUtil::SetRimIntensity(&material, on ? 1 : 0);
  MaterialUtil::SetRimPower(&material, on ? kRimPowerOn : kRimPowerOff);
}

}  // namespace

// Once Init has run these values hold, not the header's: the intensity then loses 0.48 a frame
// instead of 0.3.
void FightComponent::ResetCounters() {
  mRimIntensity = 0;
  mRimIntensityMax = 1;
  mRimIntensityIndex = 0.48f;
  mRimPower = kRimPowerOff;
  mRimPowerMax = kRimPowerOn;
  mRimPowerIndex = 0.15f;
  mRimFading = mWeiyi_Playing = mWeiyi_Showing = false;
  mWeiyi_Speed = 0.015f;
  mWeiyi_Alpha = mWeiyi_AlphaShow = 0;
}

void FightComponent::InitRenderer() {
  PATCHABLE(this);
  if (!UnitObject || !UnitObject->Transform()) return;
  mwyTrans = GetTransform().FindChild("WaiyiModel");
  // A list that is there stays, so a material put on later by an effect is not recorded as the
  // original.
  if (UnitObject->AsNpc() && !mNpcRenderers.IsThere()) mNpcRenderers = SkinsOf(*UnitObject);
  if (UnitObject->IsRoleOrPlayer() && !mRoleRenderers.IsThere()) mRoleRenderers = SkinsOf(*UnitObject);
}

// Replaces the list even if there is one; the materials worn at this moment become those that
// ResetMat restores.
void FightComponent::InitRoleRendererOnPutCloth() {
  PATCHABLE(this);
  if (UnitObject && UnitObject->IsRoleOrPlayer() && UnitObject->Transform())
    mRoleRenderers = SkinsOf(*UnitObject);
}

void FightComponent::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
  InitRenderer();
}

std::string FightComponent::RimTimerKey() const {
  return "BeHurtRim" + UnitObject->Ident().ToString();
}

void FightComponent::BeHurtRim() {
  PATCHABLE(this);
  if (mWeiyi_Showing || !UnitObject || UnitObject->IsRoleOrPlayer() || !UnitObject->DataObject()) return;
  if (UnitObject->Script() == GameDefine::NPC_SCRIPT::EventNpc || QualityIs("Low")) return;
  InitRenderer();
  if (!mNpcRenderers.IsThere()) return;
  mRimIntensity = mRimIntensityMax;
  mRimPower = mRimPowerMax;
  SetRimValue(true);
  mRimFading = false;  // that of the blow before
  // The key is the same for each blow to this unit, so a new blow restarts the hold: after hits at
  // 0 and 0.2 seconds the fading begins at 0.5.
  TimerManager::Instance->RestartOnceTimer(RimTimerKey(), kRimHoldSeconds,
                                           {this, &FightComponent::BeHurtRimComplete});
}

void FightComponent::BeHurtRimComplete(const ValueList& args) {
  PATCHABLE(this, args);
  mRimFading = true;
}

// Skips the outer clothes, whose material is left to the alpha fade. Turning the rim off also ends
// the fading, whichever caller asks.
void FightComponent::SetRimValue(bool rim) {
  PATCHABLE(this, rim);
  if (!rim) mRimFading = false;
  ForEachMaterial(mNpcRenderers, [rim](Material& material) {
    if (OuterClothes::IsOf(material)) return;
    if (rim) MaterialUtil::SetRimColor(&material, {1, 1, 1, 1});
    LightRim(material, rim);
  });
}

void FightComponent::FadeRim() {
  PATCHABLE(this);
  if (!mRimFading || mwyTrans || !mNpcRenderers.IsThere()) return;
  const auto passed = float(Time::UsualFramesPassed());
  // The counters start at 1 and 2. With one usual frame per call they read 0.52 and 1.85, then
  // 0.04 and 1.7; in the third the intensity falls below 0 and the rim goes out. Until then the
  // materials keep the full rim, as the counters are not written to them.
  mRimIntensity -= mRimIntensityIndex * passed;
  mRimPower -= mRimPowerIndex * passed;
  if (mRimIntensity < 0) {
    mRimIntensity = 0;
  } else if (mRimPower < kRimPowerOff) {
    mRimPower = kRimPowerOff;
  } else {
    return ForEachMaterial(mNpcRenderers, [](Material& material) { LightRim(material, true); });
  }
  SetRimValue(false);
}

void FightComponent::ResetRim() {
  PATCHABLE(this);
  if (UnitObject && UnitObject->AsNpc()) SetRimValue(false);
}

void FightComponent::SetEffectStone(bool stone) {
  PATCHABLE(this, stone);
  // Records the present materials before stone replaces any, so there is something to go back to.
  InitRenderer();
  if (!stone) return ResetMat();
  mStoneLoad.Load(this, &FightComponent::LoadStoneMatComplate, ResourcesDefine::mCharacterMatEffectStone,
                  IResExtend::Mat);
}

void FightComponent::LoadStoneMatComplate(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<Material> stone(dynamic_cast<Material*>(o.Get()));
  if (!stone) return;
  // Only the first material of each renderer changes; with three, the second and third stay. The
  // recorded list is separate and keeps the original.
  ForEachSkin(mRoleRenderers, [&](SkinnedMeshRenderer& renderer, const auto&) {
    if (!renderer.materials.empty()) renderer.materials.front() = stone;
  });
}

void FightComponent::ResetMat() {
  PATCHABLE(this);
  // Without this, a stone material still loading could be put on after the reset.
  mStoneLoad.Cancel();
  ForEachSkin(UnitObject && UnitObject->AsNpc() ? mNpcRenderers : mRoleRenderers,
              [](SkinnedMeshRenderer& renderer, const auto& materials) { renderer.materials = materials; });
}

void FightComponent::SetInvisible(bool visible) {
  PATCHABLE(this, visible);
}

void FightComponent::LoadInvisibleMatComplate(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  Own<Material> invisible(dynamic_cast<Material*>(o.Get()));
  if (!invisible) return;
  // The whole list is replaced, so only renderers with exactly one material qualify; one with none
  // or several is logged and left alone.
  ForEachSkin(mRoleRenderers, [&](SkinnedMeshRenderer& renderer, const auto&) {
    if (renderer.materials.size() != 1) {
      LogManager::LogError(renderer.GetSceneObject().Name(), "->材质错误，每个蒙皮对应一个材质");
    } else if (EqualsMat(renderer, obj.As<GameDefine::InvisibleMatType>())) {
      renderer.materials = {invisible};
    }
  });
}

bool FightComponent::EqualsMat(SkinnedMeshRenderer& renderer, GameDefine::InvisibleMatType type) const {
  PATCHABLE(this, renderer, type);
  return renderer.GetSceneObject().Name() == (type == GameDefine::InvisibleMatType::MODEL ? "Model" : "WQ");
}

void FightComponent::FindOuterClothes(Transform* model) {
  if (mWaiyiSmr || !model) return;
  mWaiyiSmr = model->GetSceneObject().GetInChildren<SkinnedMeshRenderer>(true);
  mWeiyi_mat = OuterClothes::MaterialOf(mWaiyiSmr.Get());
}

void FightComponent::OnPlayWYEffect() {
  PATCHABLE(this);
  mWeiyi_Alpha = 1;
  // Stops a fade in still under way, which would otherwise write its own alpha to the same
  // material each frame.
  mWeiyi_Showing = false;
  OuterClothes::SetAlpha(mWeiyi_mat, mWeiyi_Alpha);
  FindOuterClothes(GetTransform().FindChild("WaiyiModel"));
  mWeiyi_Playing = true;
}

void FightComponent::OnShowWYEffect() {
  PATCHABLE(this);
  mWeiyi_AlphaShow = 0;
  OuterClothes::SetAlpha(mWeiyi_mat, mWeiyi_AlphaShow);
  FindOuterClothes(mwyTrans.Get());
  mWeiyi_Showing = true;
}

void FightComponent::OnUpdateWYHide() {
  PATCHABLE(this);
  if (!mWeiyi_Playing || !mWeiyi_mat) return;
  // At 0.015 a usual frame, 1 reaches 0 in 67 frames; the clamp makes the last step land on
  // exactly 0, which ends the fade.
  mWeiyi_Alpha = std::max(mWeiyi_Alpha - mWeiyi_Speed * float(Time::UsualFramesPassed()), 0.f);
  mWeiyi_Playing = mWeiyi_Alpha > 0;
  OuterClothes::SetAlpha(mWeiyi_mat, mWeiyi_Alpha);
}

void FightComponent::OnUpdateWYShow() {
  PATCHABLE(this);
  if (!mWeiyi_Showing || !mWeiyi_mat) return;
  // Twice the speed of the fade out: 0.03 a frame, so 34 frames from 0 to 1.
  mWeiyi_AlphaShow = std::min(mWeiyi_AlphaShow + 2 * mWeiyi_Speed * float(Time::UsualFramesPassed()), 1.f);
  mWeiyi_Showing = mWeiyi_AlphaShow < 1;
  OuterClothes::SetAlpha(mWeiyi_mat, mWeiyi_AlphaShow);
}

void FightComponent::ResetWaiyi() {
  PATCHABLE(this);
  if (mWaiyiSmr) OuterClothes::SetAlpha(mWeiyi_mat, 1);
}

}  // namespace game
