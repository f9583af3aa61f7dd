/*
 * Reacts to the animator entering, playing and leaving the states of attacks, skills, buffs,
 * warnings and hits. On entry the unit behaviours look up their unit and most move its logic state
 * along with the clip; updates and exits then work on that same unit through its driver. Attack
 * states also zero the attack integer as they end. Several conditions use UnitObject straight
 * after Driver() or IsOwnRole(), so they rely on both being false when there is no unit, and the
 * order of those tests matters.
 */
#include "actions/behaviours/FightBehaviours.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

// An animator integer keeps its value until it is set again, so without this the finished attack's
// request would still stand and could start it once more.
void EndAttackRequest(Animator& animator) {
  animator.SetInteger(ActionDefine::Action_Attack, 0);
}

// Without a ratio "SpeedAdd" keeps its last value; a ratio of 1.2 is written as it is.
void SetRunAttackSpeed(Animator& animator, std::optional<float> ratio) {
  if (ratio) animator.SetFloat("SpeedAdd", *ratio);
}

}  // namespace

void AttackController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  TakeOver(animator, FSMDefine::FSMSTATE_ATTACK);
  // An archer whose ChangeResource is unset may go on moving while it shoots. For the own role in
  // any other case the halt is reported, as this attack is made standing.
  const bool shoots = UnitObject && UnitObject->mIsArrow && !UnitObject->ChangeResource;  // also on the run
  if (IsOwnRole() && !shoots) RoleControlManager::Instance->ReportHalt();
}

void AttackController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Checked on every update and not just on entry, because a run can also begin while the attack
  // is already playing.
  if (IsOwnRole() && Driver() && Driver()->isRun()) Driver()->MoveStateIdle();
}

void AttackController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  EndAttackRequest(animator);
}

void AttackRunController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  TakeOver(animator, FSMDefine::FSMSTATE_ATTACK);
}

void AttackRunController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  SetRunAttackSpeed(animator, SpeedRatio(ClientConstDefine::RunSpeed, ClientConstDefine::RunSpeedAdd,
                                         {"NormalNpc", "SkillNpc"}));
}

void AttackRunController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  EndAttackRequest(animator);
}

void AttackRunBackController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  TakeOver(animator, FSMDefine::FSMSTATE_ATTACK);
}

void AttackRunBackController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Differs from the forward attack only in its base: the walk constants take the place of the run
  // constants, since the unit moves backward at another pace.
  SetRunAttackSpeed(animator, SpeedRatio(ClientConstDefine::WalkSpeed, ClientConstDefine::WalkSpeedAdd,
                                         {"NormalNpc", "SkillNpc"}));
}

void AttackRunBackController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  EndAttackRequest(animator);
}

void ArrowAttackController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  DropQueuedShot();
  EnterLogicState(FSMDefine::FSMSTATE_ATTACK);
  if (const Ref driver = Driver()) {
    // The shot's clock starts at 0 here, OnStateUpdate advances it, and OnStateExit puts it back
    // to 0, so one shot's time never counts towards the next.
    if (IsOwnRole() && UnitObject->FSMComponent) driver->SetArrowNormalizedTime(0);
    // Another player who shoots standing is put into the fight idle; in a running attack that
    // would break off the movement of the legs.
    if (IsOtherPlayer() && !driver->isRunAttack()) driver->Force(ActionDefine::FightIdle);
  }
  ClearFlags(animator, Locomotion::kAll);
}

// The clock adds up frame times and doesn't read the state's own progress: at 0.02 a frame, 50
// frames bring it to 1.0, whatever the clip's length.
void ArrowAttackController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  if (IsOwnRole() && Driver())
    Driver()->SetArrowNormalizedTime(Driver()->ArrowNormalizedTime() + float(Time::Delta()));
}

void ArrowAttackController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  EndAttackRequest(animator);
  // The next state means something only during a transition, hence both tests. Passing into
  // another shot keeps the aim value for it; passing into "Empty", or leaving with no transition,
  // sets the aim back to 0.
  const AnimatorStateInfo next = animator.NextState(layer);
  const bool shootsOn = animator.IsInTransition(layer) && !next.IsName("Empty");  // and has aimed by now
  if (!shootsOn) animator.SetFloat(ActionDefine::Action_ATK_UD, 0);
  if (IsOwnRole() && Driver()) Driver()->SetArrowNormalizedTime(0);
}

void SkillController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  EnterLogicState(FSMDefine::FSMSTATE_SKILL);
  if (Driver()) Driver()->SetSkillAnimatorSpeed(1);  // unless the step says otherwise
  ClearFlags(animator, Locomotion::kAll);
  // Or he slides on in the skill's pose. A roll and a dash end the step themselves.
  const bool moves = Driver() && (Driver()->isRoll() || Driver()->isDash());
  if (IsOwnRole() && !moves) RoleControlManager::Instance->ReportHalt();
}

void BackSkillController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  // For a role the logic state is idle while the clip still plays out; other units keep the logic
  // state they had.
  if (UnitObject && UnitObject->IsRole) EnterLogicState(FSMDefine::FSMSTATE_IDLE);
}

void HurtController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  TakeOver(animator, FSMDefine::FSMSTATE_HURT);
  // A run sets the animator's speed to its own ratio, so after a run at 1.3 the hurt clip would
  // otherwise play at 1.3 as well.
  if (Driver() && UnitObject->DataObject()) Driver()->SetAnimatorSpeed(1);
  EndOwnRun();
}

void BuffController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
  DropQueuedShot();
  EnterLogicState(FSMDefine::FSMSTATE_BUFF);
  if (Driver()) ClearFlags(animator, Locomotion::kAll);
  EndOwnRun();
}

void WarningController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Zeroed on entry so that the request can't lead here again, and once more on exit to drop one
  // that came in meanwhile.
  animator.SetInteger(ActionDefine::Action_Warning, 0);
}

void WarningController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  animator.SetInteger(ActionDefine::Action_Warning, 0);
}

void AnimatorStopController::OnStateEnter(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  FindUnit(animator);
}

void AnimatorStopController::OnStateUpdate(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  const Ref driver = Driver();
  if (!driver) return;
  if (UnitObject->AsPlayer()) driver->OnAnimatorScale();  // the others' runs by itself, in every state
  // Copies the driver's count for this behaviour; the driver's own value is the one that runs on.
  mIndex = driver->mAnimatorScaleIndex;
}

void AnimatorStopController::OnStateExit(Animator& animator, const AnimatorStateInfo& state, int layer) {
  PATCHABLE(this, animator, state, layer);
  // Set directly on the animator, so that a stop which is cut short leaves no slowed clip behind
  // even if there is no driver. EndHitStop then closes the stop on the driver's side.
  animator.speed = 1;
  if (const Ref driver = Driver()) driver->EndHitStop();
}

}  // namespace game
