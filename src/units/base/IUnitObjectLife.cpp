/*
 * Drives a unit from frame to frame, through death and revival, to its teardown. OnUpdate does
 * nothing until the unit has had a model and has a data object, then steps movement, the optional
 * components and the model check in a fixed order. OnDeadChange compares the "Dead" property with
 * mIsDead, so Die and Revive run on a change of state and not on a repeated notice, and
 * ShowDeathOnLabel then brings the label in line. DestroyObject ends the unit once, with
 * IsDestroyed as its guard, and releases what it holds in an order where later steps rely on
 * earlier ones.
 */
#include "actions/aim/ArrowAIMComponent.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/gear/AttachmentComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "actions/movement/FlyComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "actions/states/FSMComponent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/tables/ChangeRoleData.h"
#include "ui/hud/HUDRole.h"
#include "units/base/IUnitObject.h"
#include "units/base/VisualObjectManager.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcItem.h"
#include "world/drops/DropJumpOut.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

void IUnitObject::OnUpdate() {
  PATCHABLE(this);
  if (!HasHadModel() || !mDataObject) return;
  // Writes the unit's own position back through SetPosition once, on the first frame where
  // ApplyGravity() holds. Until then the flag stays down and the test is repeated.
  if (!mLoadSampled && NavMeshDataManager::Instance->ApplyGravity()) {
    SetPosition(Position());
    mLoadSampled = true;
  }
  if (!mIsMoving && AsNpc() && TurnsWhileIdle()) Rotate();
  if (mIsCarrier) CarrierRotate();
  WillAdd();
  // Components are optional, so each pointer is tested. Movement goes first, so the state machine,
  // animator and skills run after this frame's step.
  if (MoveComponent) MoveComponent->UpdateMove();
  if (FlyComponent) FlyComponent->UpdateFly();
  OnShowSpeakUITimer();
  if (FSMComponent) FSMComponent->OnUpdate();
  if (AnimatorComponent) AnimatorComponent->OnUpdate();
  if (SkillComponent) SkillComponent->OnUpdate();
  // The type needs game:: because the member of the same name hides the class here.
  if (Own<game::BuffComponent> buffs = BuffComponent) buffs->OnUpdate();
  if (AttachmentComponent) AttachmentComponent->OnUpdate();
  if (ArrowAIMComponent) ArrowAIMComponent->OnUpdate();
  if (AutoFightComponent) AutoFightComponent->OnUpdate();
  if (ScriptAnimCompnent) ScriptAnimCompnent->OnUpdate();
  UpdateStoryCopyNpc();
  CheckModelChange();
}

// Six NPC types turn whatever their state; others turn only as a guide or while alert. The default
// branch reads mDataObject, so the caller must have tested it, as OnUpdate does.
bool IUnitObject::TurnsWhileIdle() {
  switch (NpcType) {
    case GameDefine::NPC_TYPE_ELITE:
    case GameDefine::NPC_TYPE_S_BOSS:
    case GameDefine::NPC_TYPE_BOSS:
    case GameDefine::NPC_TYPE_NORMAL_BOSS:
    case GameDefine::NPC_TYPE_WORLD_BOSS:
    case GameDefine::NPC_TYPE_SUMMON:
      return true;
    default:
      return Script() == GameDefine::NPC_SCRIPT::GuideNpc ||
             mDataObject->QueryPropByte("CurState") == ClientConstDefine::AI_STATE_ALERT;
  }
}

// Walks a copied story NPC to CopyMovePos and fades it out on the way. A zero vector means that
// there is no destination.
void IUnitObject::UpdateStoryCopyNpc() {
  PATCHABLE(this);
  if (!IsCopy || !mDataObject || CopyMovePos == Vector3(0)) return;
  CopyMovePos.y = NavMeshDataManager::Instance->GetGroundHeight(CopyMovePos);
  // Asks for a path only when none is under way, or the walk would start afresh on each frame.
  if (!mIsFindingPath)
    SetFindPathMove(CopyMovePos, mDataObject->QueryPropFloat("MoveSpeed"), true, true, true);

  float distance = glm::distance(CopyMovePos, Position());
  float fadeDistance = GameTools::FloatParse(GameData::GetGameData("StoryNpcAlphaDistance"));
  // A distance of zero or less turns the fade off, which also keeps the division below from
  // dividing by zero.
  if (!ModelObject || fadeDistance <= 0 || distance > fadeDistance) return;
  for (SkinnedMeshRenderer* renderer : ModelObject->GetAll<SkinnedMeshRenderer>())
    for (const Own<Material>& material : renderer->OwnMaterials())
      if (material && material->Has("_Alpha")) material->SetFloat("_Alpha", distance / fadeDistance);
}

void IUnitObject::OnVisiable() {
  PATCHABLE(this);
}
void IUnitObject::OnInvisiable() {
  PATCHABLE(this);
}
void IUnitObject::PlayDeadEffect() {
  PATCHABLE(this);
}

bool IUnitObject::IsDead() const {
  PATCHABLE(this);
  // A unit without a data object counts as dead, whatever mIsDead holds.
  return !mDataObject || mIsDead;
}

void IUnitObject::OnDeadChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject) {
    mIsDead = true;
    return;
  }
  int dead = mDataObject->QueryPropInt("Dead");
  if (dead == 0 && mIsDead) Revive();
  if (dead == 1 && !mIsDead) Die();
  // Stored after Revive and Die, so both still see the old value, while the label code below sees
  // the new one.
  mIsDead = dead == 1;
  if (WeaponComponent) WeaponComponent->SetFMEffectShow(mIsDead);
  if (HudComponent) ShowDeathOnLabel();
}

void IUnitObject::Revive() {
  if (AnimatorComponent) {
    StopAutoMove(true, true);
    ForceAction(*this, "Idle");
  }
  if (AsRole()) {
    CameraManager::Instance->CloseColorGray();
    CameraManager::Instance->ResetCamera();
  }
  if (AsNpc() && Script() == GameDefine::NPC_SCRIPT::WorldWarBattleNpc) AsNpc()->ClearSealEffect();
}

void IUnitObject::Die() {
  // An NPC is stopped only in MMODE_MOTION; units of other kinds are stopped in any motion mode.
  if (MoveComponent && (!AsNpc() || mCurrentMotionMode == ClientConstDefine::MMODE_MOTION))
    MoveComponent->StopAutoMoveDead();
  if (AnimatorComponent && (AsRole() || AsNpc())) CameraManager::Instance->EndCamera(mIdent.ToString());
  if (RoleObject* role = AsRole()) {
    CameraManager::Instance->StartColorGray(INT32_MAX);  // until the revival
    role->EndEveryLock();
    if (mIsTransfer) SetIsTransfer(false);
    TimerManager::Instance->RemoveTimer(kTransferWaitTimer, true);
  }
  ClearCurLockTarget();
  if (MoveComponent) MoveComponent->mIsFly = false;
  if (FightComponent) FightComponent->ResetRim();
  UnitObjectManager::Instance->SetRemoveWorldNpc(*this);
}

void IUnitObject::ShowDeathOnLabel() {
  // Applies to NPCs only: one with RGuid 9 keeps its label after death, one with 10 loses it.
  constexpr int64_t kLeastGuidToLoseLabel = 10;
  HUDRole* playerLabel = LabelOf<HUDRole>(*this);
  if (playerLabel && AsPlayer()) playerLabel->SetPlayerCureTeamIcon();
  if (Script() == GameDefine::NPC_SCRIPT::GuideNpc) {
    if (playerLabel) playerLabel->HideHpUnit();
    return;
  }
  if (!mIsDead) return;
  HudComponent->UpdateHp(0);
  bool keepsLabel =
      IsRoleOrPlayer() ||
      (AsNpc() && (Script() == GameDefine::NPC_SCRIPT::WorldWarBattleNpc || RGuid < kLeastGuidToLoseLabel));
  if (!keepsLabel) FreeHUD();
}

void IUnitObject::CheckPlayerBornDead() {
  PATCHABLE(this);
  if (mDataObject && mDataObject->QueryPropInt("Dead") == 1) ForceAction(*this, "GetHitGroundLay");
}

void IUnitObject::PlayDestroyEffect() {
  PATCHABLE(this);
  if (!AsNpc() || QualityIs(GameDefine::GameQuality::Low)) return;
  int effect = 0;
  // The trait is asked first, so a trap NPC that has it takes its effect from the ordinary table
  // and not from the trap table.
  if (IsNpcWith(NpcTrait::DestroyEffect) || dynamic_cast<LocalUnitObject*>(this)) {
    if (NpcItem* row = NpcData::GetNpcItem(mConfig)) effect = row->DestroyEffect;
  } else if (Script() == GameDefine::NPC_SCRIPT::TrapNpc) {
    if (auto* row = NpcData::GetTrapNpcItem(mConfig)) effect = row->DestroyEffect;
  }
  if (effect != 0) PlayEffectAt(*this, effect);
}

void IUnitObject::DestroyObject() {
  PATCHABLE(this);
  if (IsDestroyed) return;  // its holder may be another unit's by now
  auto end = [](Ref<SceneObject> object) {
    if (object) object->Destroy();
  };

  ShowSpeakUI(false, "", -1);
  ShowEmoji(false, "");
  // Null when this unit is the role itself, so the two lock checks below concern only another
  // unit's leaving.
  RoleObject* role = AsRole() ? nullptr : UnitObjectManager::Role();
  if (role && role->mLockTarget() && role->mLockTarget()->Ident() == mIdent) role->LockTargetClear();
  if (role && role->mLastLockUnit.Get() == this) role->EndLockByHand();
  // At once, or it would go to the pool with the model.
  if (mSuperEffect) mSuperEffect->GetSceneObject().DestroyNow();
  if (dropJumpOutCom) SceneObject::Destroy(*dropJumpOutCom);
  // The exchange empties the member before the object is destroyed, so nothing can reach the dying
  // object through it.
  end(std::exchange(mPkFlagEffect, nullptr));
  mPropChangeDicts.clear();
  // Has to come before mTransform is cleared, since the effect is placed at this unit.
  PlayDestroyEffect();

  IsDestroyed = true;
  EndRegistrations();
  RemoveLinkData();
  // The write also breaks off the role's progress bar, which a bystander's leaving must not.
  if (mIsTransfer || AsRole()) SetIsTransfer(false);
  mTransform = nullptr;
  HeadPoint = HitPoint = BossHurtPoint = TalkCameraPoint = nullptr;
  WorldBossHitPoint.Drop();
  ChangeRoleData = nullptr;
  CollectQuickRunEffect();
  DestroyComponent(true);
  mModelParked = false;
  mFashionParts.Drop();
  mJewelryParts.Drop();
  matFashionColor = nullptr;
  GiveToPool(mCgEffect);

  // The point in use may be a bone or another unit's. The own goes at once, or the holder's next unit would
  // find it.
  if (mLookAt) mLookAt->GetSceneObject().DestroyNow();
  mLookAtTransform = nullptr;
  VisualObjectManager::Instance->DeleteVisualObject(Index);
  TimerManager::Instance->RemoveTimer(LabelRetryTimer());
  TimerManager::Instance->RemoveTimer(SwapTimer(), true);
  // The key is one constant and not one per unit, so another unit's leaving must not remove the
  // role's timer.
  if (AsRole()) TimerManager::Instance->RemoveTimer(kTransferWaitTimer, true);
  end(std::exchange(mJoyLockGo, nullptr));
  mRoleChangeModeling = false;
  mRoleChangeModelList.clear();
}

}  // namespace game
