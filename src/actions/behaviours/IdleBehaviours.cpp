/*
 * Keeps a unit's logic state, locomotion flags and playback speed in step with its standing and
 * running clips, and tidies up when an archer's upper layer falls empty. Entry finds the unit
 * first, since the later steps and the exits work on it. The idle states leave the run flags alone
 * where a run may follow at once, and clear them where it may not. For the own role, entering an
 * idle state also sends events, and in one case tells the server that it has stopped.
 */
#include "actions/behaviours/IdleBehaviours.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "session/commands/GameCommand.h"
#include "skills/runtime/SkillComponent.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// A run already asked for has to survive the clearing on entry, or the unit would stop in idle
// instead of running on.
constexpr Locomotion::Flags kAllButRuns = Locomotion::kAll & ~Locomotion::kRuns;

// The own role is set running again by its MoveComponent.
void RunOnAlongPath(IUnitObject& unit) {
  if (!unit.AsRole() && unit.IsFindingPath() && unit.AnimatorComponent) unit.AnimatorComponent->PlayRun();
}

void EndRequests(Animator& animator, std::initializer_list<int32_t> requests) {
  for (int32_t request : requests) animator.SetInteger(request, 0);
}

}  // namespace

void IdleController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  if (!UnitObject) return;
  // Here the idle logic state needs both components; FightIdleController asks for them only before
  // the arrow command and enters the state regardless.
  if (UnitObject->FSMComponent && UnitObject->SkillComponent) {
    UnitObject->SkillComponent->OnArrowAttackCommandEvent();
    EnterLogicState(FSMDefine::FSMSTATE_IDLE);
  }
  ClearFlags(animator, kAllButRuns);
  // Fills both fields that the last step of this method uses to put the marker back at its stored
  // height.
  FindMarker(TargetEffect, TargetOffset);
  RunOnAlongPath(*UnitObject);
  if (IsOwnRole()) {
    GameCommand::SendActionName(ActionDefine::Idle, layer);
    RoleControlManager::Instance->SendStop2Server();
    RaiseEvent(ClientEventDefine::Role_BeHurt, false);
  }
  ResetHeadPoint();
  if (TargetEffect) TargetEffect->GetTransform().SetLocalPosition({0, TargetOffset.y, 0});
}

void IdleController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Also clears the flag when no unit was found. A unit that fails IsNoNpc() keeps its idle flag
  // and its idle index.
  if (!UnitObject || IsNoNpc()) Locomotion::ClearWithState(animator, Locomotion::kIdle);
  if (IsNoNpc() && Driver()) Driver()->ResetIdleIndex();
}

void FightIdleController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  if (!UnitObject) return;
  if (UnitObject->FSMComponent && UnitObject->SkillComponent)
    UnitObject->SkillComponent->OnArrowAttackCommandEvent();
  EnterLogicState(FSMDefine::FSMSTATE_IDLE);
  ClearFlags(animator, kAllButRuns);
  RunOnAlongPath(*UnitObject);
  ResetHeadPoint();
}

void NormalIdleController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  EnterLogicState(FSMDefine::FSMSTATE_IDLE);
  // Clears the run flags too, unlike the other two idles, and no run along a path is resumed here.
  ClearFlags(animator, Locomotion::kAll);
  ResetRemoteStep();
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::Role_BeHurt, false);
  ResetHeadPoint();
}

void NormalIdleController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  Locomotion::ClearWithState(animator, Locomotion::kNormalIdle);
}

void RunController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  EnterLogicState(FSMDefine::FSMSTATE_RUN);
  ClearFlags(animator, kAllButRuns);
  // Only the own archer's upper layer is emptied, and only with ChangeResource unset; other units'
  // upper layers are left as they are.
  if (IsOwnRole() && UnitObject->mIsArrow && !UnitObject->ChangeResource) {
    animator.Play("Empty", AnimatorComponent::kUpperLayer);  // ends its shot
    ResetRemoteStep();
  }
}

void RunController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  auto ratio = SpeedRatio(ClientConstDefine::RunSpeed, ClientConstDefine::RunSpeedAdd,
                          {"NormalNpc", "EventNpc", "SkillNpc"});
  // A ratio of 1.25 plays the clip a quarter faster. Without a ratio the speed stays as last set.
  if (ratio && Driver()) Driver()->SetAnimatorSpeed(*ratio);
}

void RunController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Units that fail this test keep both their run flags and the playback speed of the run.
  if (!IsNoNpc()) return;
  Locomotion::ClearWithState(animator, Locomotion::kRuns);
  if (UnitObject->DataObject() && Driver()) Driver()->SetAnimatorSpeed(1);
}

void EmptyController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  const Ref driver = Driver();
  if (!driver || !UnitObject->FSMComponent || !UnitObject->mIsArrow) return;
  using A = ActionDefine;
  // What was left of the shots on the run would be fired with the next.
  EndRequests(animator, {A::Action_Lean, A::Action_Lean2Attack, A::Action_Attack2Lean});
  // The attack goes on in the legs, so its requests and the logic state must stay.
  if (driver->isRunAttack()) return;
  // Running, a skill and a roll have a logic state of their own, which idle would overwrite while
  // they still play.
  if (!driver->isOnlyRun() && !driver->isSkill() && !driver->isRoll())
    EnterLogicState(FSMDefine::FSMSTATE_IDLE);
  EndRequests(animator, {A::Action_Attack, A::Action_AttackUp, A::Action_AttackDown});
}

void EmptyController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  if (!IsOtherPlayer() || !Driver() || !Driver()->isRunAttack()) return;
  mCurrentTime += float(Time::Delta());
  // The limit must be passed, not just reached: with mMaxTime 1 and frames of 0.25 the fourth
  // gives 1.0 and the fifth forces the idle. The time isn't reset here, so the idle is forced
  // again on each update until the running attack ends.
  if (mCurrentTime > mMaxTime) Driver()->Force(ActionDefine::Idle);
}

void EmptyController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Time counts per stay in this state, so a later stay starts from 0.
  mCurrentTime = 0;
}

}  // namespace game
