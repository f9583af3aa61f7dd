/*
 * Offers two buttons at an npc of the world war, one to seal it and one to charge it, each with a
 * fill for the points gained. SetWarUnitVisible asks GetSealStatus and GetChargeStatus whether
 * each applies, and one that newly appears gets its order, fill and glow. The limits come from the
 * npc's row and the points from the owner's mirror. A click changes nothing here and only raises
 * an event with the owner.
 */
#include "ui/hud/HUDFighter.h"

#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

enum WarButton { kSealButton = 1, kChargeButton };
// These are the values of WarSealType in the row, so the numbers must stay as they are.
enum WarSealRule { kSealedAnyTime = 1, kSealedWhenDead };
constexpr int kSealingSquad = 3;

float ShareOfPoints(int points, int most) {
  // 30 points of 120 fill a quarter; a most of 0 gives an empty fill instead of a division by
  // zero.
  return most != 0 ? float(points) / float(most) : 0;
}

}  // namespace

void HUDFighter::SetWarUnitVisible(bool status) {
  PATCHABLE(this, status);
  if (status) {
    SetSealImageStatus();
    SetChargeImageStatus();
    SetWarUnitPosition();  // else a button that appears stands at the head for a frame
  } else {
    ShowWarButton(mSealUnit, false);
    ShowWarButton(mChargeUnit, false);
  }
}

void HUDFighter::ShowWarButton(const Ref<RectTransform>& button, bool shown) {
  Activate(button, shown);
  // SetWarUnitPosition relies on this flag each frame, so the buttons must be switched through
  // here and not by Activate alone.
  mHasWarButton = IsActivated(mSealUnit) || IsActivated(mChargeUnit);
}

bool HUDFighter::GetSealStatus() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || role->mWorldWarTeamStatus != kSealingSquad || !OwnersMirror() || role->IsDead()) return false;
  const std::string& script = ownerUnit->Script();
  if (script != GameDefine::NPC_SCRIPT::WorldWarBattleNpc && script != GameDefine::NPC_SCRIPT::WorldWarCannon)
    return false;
  NpcItem* row = NpcData::GetNpcItem(ownerUnit->ConfigId());
  // Sealing is for the other camp, whereas charging in GetChargeStatus is for the role's own; a
  // WorldWarSealStatus of 1 also rules it out.
  if (ownerUnit->mWorldWarCamp == role->mWorldWarCamp || !row ||
      MirrorOf(*ownerUnit).QueryPropByte("WorldWarSealStatus") == 1)
    return false;
  return row->WarSealType == kSealedAnyTime || (row->WarSealType == kSealedWhenDead && ownerUnit->IsDead());
}

bool HUDFighter::GetChargeStatus() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  return role && OwnersMirror() && ownerUnit->Script() == GameDefine::NPC_SCRIPT::WorldWarCannon &&
         !role->IsDead() && ownerUnit->mWorldWarCamp == role->mWorldWarCamp && !ownerUnit->mChargeStatus;
}

void HUDFighter::SetSealImageStatus() {
  PATCHABLE(this);
  bool applies = GetSealStatus();
  // Goes on only when the answer changes; a button that stays keeps its fill and glow until
  // SetSeal or SetSealEffect is called on its own.
  if (applies == IsActivated(mSealUnit)) return;
  ShowWarButton(mSealUnit, applies);
  if (!applies) return;
  SetWarUnitSortOrder();
  SetSeal();
  SetSealEffect();
}

void HUDFighter::SetChargeImageStatus() {
  PATCHABLE(this);
  bool applies = GetChargeStatus();
  if (applies == IsActivated(mChargeUnit)) return;
  ShowWarButton(mChargeUnit, applies);
  if (!applies) return;
  SetWarUnitSortOrder();
  SetCharge();
  SetChargeEffect();
}

void HUDFighter::SetSeal() {
  PATCHABLE(this);
  NpcItem* row = OwnersMirror() ? NpcData::GetNpcItem(ownerUnit->ConfigId()) : nullptr;
  // Without a row, or with a maximum of 0, the fill stays as it was.
  if (row && row->WarSealMaxNum != 0)
    SetSealRate(MirrorOf(*ownerUnit).QueryPropInt("WorldWarSealPoints"), row->WarSealMaxNum);
}

void HUDFighter::SetCharge() {
  PATCHABLE(this);
  NpcItem* row = OwnersMirror() ? NpcData::GetNpcItem(ownerUnit->ConfigId()) : nullptr;
  if (row && row->WarChargeMaxNum != 0)
    SetChargeRate(MirrorOf(*ownerUnit).QueryPropInt("WorldWarChargePoints"), row->WarChargeMaxNum);
}

void HUDFighter::SetSealRate(int seal, int maxSeal) {
  PATCHABLE(this, seal, maxSeal);
  mSealRateImage->SetFillAmount(ShareOfPoints(seal, maxSeal));
}

void HUDFighter::SetChargeRate(int charge, int maxCharge) {
  PATCHABLE(this, charge, maxCharge);
  mChargeRateImage->SetFillAmount(ShareOfPoints(charge, maxCharge));
}

void HUDFighter::SetSealEffect() {
  PATCHABLE(this);
  if (GetSealStatus()) ShowMembers("WorldWarSealMemberRec", mSealEffect, kSealButton);
}

void HUDFighter::SetChargeEffect() {
  PATCHABLE(this);
  if (GetChargeStatus()) ShowMembers("WorldWarChargeMemberRec", mChargeEffect, kChargeButton);
}

// A button glows while any player is at work on it.
void HUDFighter::ShowMembers(const std::string& record, const Ref<SceneObject>& effect, int type) {
  // A mirror without the record leaves the glow alone; with it, one row or more turns the glow on.
  if (const GameSceneObj& npc = MirrorOf(*ownerUnit); npc.FindRecord(record))
    SetWorldEffect(effect.Get(), npc.GetRecordRows(record) > 0, type);
}

void HUDFighter::SetWorldEffect(SceneObject* effect, bool status, int type) {
  PATCHABLE(this, effect, status, type);
  if (effect) return effect->SetActive(status);
  // Nothing is loaded just to be hidden.
  if (!status) return;
  IResManager::Instance->LoadUIAsset(ResourcesDefine::mUIEffectPath + mWorldEffectName,
                                     {this, &HUDFighter::LoadEffectComplete}, type, IResExtend::Prefab, true,
                                     false);
}

void HUDFighter::LoadEffectComplete(const Own<Object>& asset, const Value& type) {
  PATCHABLE(this, asset, type);
  SceneObject* effect = CopyTemplate(asset.Get());
  if (!effect) return;
  // The type sent along with the request comes back here and tells which button the effect belongs
  // to.
  bool isSeal = type.AsInt() == kSealButton;
  (isSeal ? mSealEffect : mChargeEffect) = effect;
  // As a child of its button, the glow vanishes when the button is switched off.
  AttachTo(effect, (isSeal ? mSealUnit : mChargeUnit).Get());
}

void HUDFighter::SetWarUnitSortOrder() {
  PATCHABLE(this);
  SortAboveJoystick(*mWarCanvas);
}

void HUDFighter::SetWarUnitPosition() {
  PATCHABLE(this);
  // Runs every frame, so it leaves at once when no button shows.
  if (!mHasWarButton || !mOwner || !mOwner->HitPoint || !mOwner->HeadPoint) return;
  Camera* camera = CameraNow();
  if (!camera || !mCanvasIns) return;
  Vector2 onScreen = camera->WorldToScreen(mOwner->HitPoint->Position());
  // A point that can't be mapped puts the buttons at the local origin, (0, 0).
  currPos = mTransform->ScreenToLocal(onScreen, mCanvasIns->camera.Get()).value_or(Vector2(0));
  mWarUnit->SetAnchoredPosition(currPos);
}

void HUDFighter::OnClickSealHandler(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("VantorBattleSealNpc", ownerUnit.Get());
}

void HUDFighter::OnClickChargeHandler(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("VantorBattleChargeNpc", ownerUnit.Get());
}

}  // namespace game
