/*
 * Drives an NPC frame by frame and turns its movement into animations. OnUpdate lets the base
 * class move first, then handles fighting state, blocked grid cells, the line from a boss to its
 * target and the camera, and leaves talk and interaction to a slower beat at the end. MoveState is
 * the entry for animations: it starts a gait through PlayWalk or brings the NPC back to standing,
 * with partners taking their own way through DelayStand.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/animator/InteractActionComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "skills/effects/EffectManager.h"
#include "skills/effects/IEffect.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"

namespace game {

namespace {

// The order gives the numbers that PlayWalk compares with the property, so new gaits belong at the
// end. A number outside the list starts no animation.
enum NpcGait { kRunning, kPatrolling, kSideways };  // the property "MoveType"

void WalkSideways(NpcObject& npc) {
  bool left =
      GameTools::PointOnVectorLeft(npc.Rotation() * Vector3(1, 0, 0), npc.TargetDest - npc.Position());
  const char* walk = left ? "Lwalk" : "Rwalk";
  bool goesLeft = npc.AnimatorComponent->isLeftWalk(), goesRight = npc.AnimatorComponent->isRightWalk();
  // An NPC already walking sideways is forced only when the side is wrong: walking left with the
  // target on the right starts Rwalk, while the right side is left alone so that the animation
  // does not start over. From any other animation the NPC must first have the action.
  if (goesLeft || goesRight ? goesLeft != left : HasAction(npc, walk)) ForceAction(npc, walk, false);
}

}  // namespace

void NpcObject::OnUpdate() {
  PATCHABLE(this);
  constexpr int kTalkFrames = 10;
  constexpr float kBossZoomDistance = 15;
  IUnitObject::OnUpdate();
  if (IsDestroyed) return;  // a copy at the end of its walk
  if (mIsNormalNpc) {
    CheckNpcState();
    if (IsComputeCollision && mCurrentGrids.IsThere() && Transform()) {
      CancelOldGrid();
      // Asked again because CancelOldGrid has just aged the grids, and blocking goes on only if
      // there still is a current one.
      if (mCurrentGrids.IsThere()) BlockedCells{mCurrentGrids, mLastGrids}.BlockAround(*this);
    }
  }
  BossLineConter();

  if (IsBoss && CameraPoint) ReturnToCamera();

  // Once mBossZoomOut is set the role is not even looked up, so coming nearer or going away again
  // does not ask for the camera act a second time.
  RoleObject* role = mIsBoss && !mBossZoomOut ? UnitObjectManager::Role() : nullptr;
  if (role && distance(role->Position(), Position()) <= kBossZoomDistance) {
    mBossZoomOut = true;
    CameraManager::Instance->SetCameraAct(CameraAction::CameraAction_Boss);
  }
  // What follows runs on every tenth frame. Work that is needed on each frame has to stand above
  // this line.
  if (!EveryFrames(kTalkFrames)) return;
  UpdateRangeTalk();
  if (mIsFuncNpc && mInterActAction) mInterActAction->OnUpdate();
}

// The fall of the role or of another boss has ended the fight that the camera was in.
void NpcObject::ReturnToCamera() {
  const IUnitObject* boss = CameraManager::Instance->mBoss.Get();
  const RoleObject* role = UnitObjectManager::Role();
  if ((!boss || boss->IsDead()) && !IsDead() && role && !role->IsDead()) PresentToCamera();
}

void NpcObject::CheckNpcState() {
  PATCHABLE(this);
  constexpr int kStateFrames = 3, kFighting = 2, kFacingItsTarget = 2;
  if (!EveryFrames(kStateFrames) || !DataObject()) return;
  bool fights = DataObject()->QueryPropByte("CurState") == kFighting;
  if (fights || IsDead()) SetAlertEffect(false);
  // Turning needs a living NPC that is both fighting and in the substate for facing its target.
  // The target may have left the scene, so its id can lead to nothing.
  if (!fights || IsDead() || DataObject()->QueryPropByte("SubState") != kFacingItsTarget) return;
  ObjID last = DataObject()->QueryPropObject("LastObject");
  IUnitObject* target = last.IsNull() ? nullptr : UnitObjectManager::Instance->FindUnitObject(last);
  if (target) Turn2Target(target);
}

void NpcObject::CancelOldGrid() {
  PATCHABLE(this);
  if (mCurrentGrids.IsThere()) BlockedCells{mCurrentGrids, mLastGrids}.Age();
}

void NpcObject::BossLineConter() {
  PATCHABLE(this);
  constexpr int kBossLine = 65385022;
  if (IsKillBoss && bossState != GameDefine::ShowingStep::FIGHTING) return RemoveBossLine();
  if ((!IsBoss && !IsFuBenBoss) || !SelfVisible()) return;
  const ObjID target = IsDead() ? ObjID::zero : GetLastObject();
  // The line is drawn anew only when the target changes or one of the two flags asks for it. A
  // dead boss has the zero id as target. That id is remembered in LastIdent as well, so a return
  // to the earlier target counts as a change and brings the line back.
  if (target != LastIdent || isChangeTeam || isActive) {
    RemoveBossLine();
    effect = EffectManager::Instance->PlayServerEffect(GameDefine::SERVER_EFFECT_TYPE::LINE_EFFECT1,
                                                       kBossLine, Ident(), target, true, 0);
    LastIdent = target;
    isChangeTeam = isActive = false;
  }
  if (target.IsNull()) RemoveBossLine();
}

void NpcObject::RemoveBossLine() {
  if (effect) EffectManager::Instance->RemoveSpecailEffect(effect.Get());
  effect = nullptr;
}

void NpcObject::isChangeModel(const Value& arg) {
  PATCHABLE(this, arg);
  // Only a change to the unit at the other end of the line matters; the flag makes BossLineConter
  // redraw it on its next pass.
  if (LastIdent.Equals(arg)) isChangeTeam = true;
}

void NpcObject::OnLocation(Vector3 target, float orient) {
  PATCHABLE(this, target, orient);
  IUnitObject::OnLocation(target, orient);
}

void NpcObject::MoveState(bool move) {
  PATCHABLE(this, move);
  if (IsDead() || !AnimatorComponent) return;
  if (move) return PlayWalk();
  const game::AnimatorComponent& plays = *AnimatorComponent;
  // Standing replaces nothing but the four walking animations, so an alert or another action plays
  // on, and a hurt or casting NPC is not interrupted.
  if (!FSMComponent || IsHurtOrCasting(*this) ||
      !(plays.isRun() || plays.isPatrol() || plays.isLeftWalk() || plays.isRightWalk()))
    return;
  IsPartner(this) ? DelayStand() : ForceAction(*this, "Idle", false);
}

void NpcObject::PlayWalk() {
  bool partner = IsPartner(this);
  switch (MirrorOf(*this).QueryPropInt("MoveType")) {
    case kSideways:
      WalkSideways(*this);
      break;
    case kPatrolling:
      ForceAction(*this, HasAction(*this, "Patrol") ? "Patrol" : "Run", false);
      break;
    case kRunning:
      if (partner && MasterRole()) {
        AnimatorComponent->PartnerNpcObjectMoveRun();
      } else {
        ForceAction(*this, MoveAni, false);
      }
      break;
  }
  if (partner) CancelInvokeDelay();
}

void NpcObject::DelayStand() {
  PATCHABLE(this);
  // The partner stands only if its state machine is still in the run state.
  if (!AnimatorComponent || !FSMComponent || !FSMComponent->InState(FSMDefine::FSMSTATE_RUN)) return;
  MasterRole() ? AnimatorComponent->PartnerNpcObjectMoveIdle() : ForceAction(*this, "Idle", false);
}

void NpcObject::CancelInvokeDelay() {
  PATCHABLE(this);
}

void NpcObject::PlayAction(const std::string& animName) {
  PATCHABLE(this, animName);
  // This goes straight to the model's Animator, past AnimatorComponent, and does nothing while the
  // model or its controller is not there.
  Animator* animator = ModelObject ? ModelObject->Get<Animator>() : nullptr;
  if (animator && animator->Controller()) animator->Play(animName);
}

void NpcObject::ForcePlayAction(const std::string& animName) {
  PATCHABLE(this, animName);
  ForceAction(*this, animName);
}

}  // namespace game
