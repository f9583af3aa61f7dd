/*
 * Turns movement, idling, jumping, flight and guided walks into changes of animator state, either
 * by raising named flags or by playing a state outright. The logic state picks between two
 * standing poses: "Idle" goes with LS_FIGHTING and "NormalIdle" with the rest, while mIdleIndex
 * and mNormalIdleIndex count idle events until the pose follows a changed logic state. PlayRun
 * stamps mLastRunTime, which StopOwnRole reads later to tell a long run from a short one. Idling
 * and running on a carrier are also passed on to its driver's animator.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/FlyComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "engine/scene/Time.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "units/kinds/RoleObject.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

constexpr float kFightRunSpeed = 7;
constexpr int kFlightEffect = 6559943;
constexpr const char* kQteWalks[] = {"QTEWalk", "QTELeftWalk", "QTERightWalk"};

int LogicStateOf(IUnitObject& unit) {
  // A unit without a data object counts as LS_NORMAL, so callers needn't test for null themselves.
  return unit.DataObject() ? unit.DataObject()->QueryPropInt("LogicState") : GameDefine::LS_NORMAL;
}

bool IsFrightened(IUnitObject& unit) {
  // HasBuff answers -1 for a buff that is absent, so the result can't serve as a bool: -1 would
  // read as true.
  return unit.BuffComponent && unit.BuffComponent->HasBuff(BuffType_10) != -1;
}

bool HasQueuedShot(IUnitObject& unit) {
  return unit.SkillComponent && unit.SkillComponent->ArrowAttackCommand;
}

// The driver of the vehicle that the unit rides; null when it rides none.
AnimatorComponent* CarrierAnimation(IUnitObject* unit) {
  if (!unit || !unit->mIsCarrier) return nullptr;
  LinkNpcManager* link = unit->GetTargetLinkObj(unit->Ident());
  return link && link->self ? link->self->AnimatorComponent.Get() : nullptr;
}

}  // namespace

void AnimatorComponent::PlayerPlayIdle() {
  PATCHABLE(this);
  if (!HasController() || !UnitObject || IsFrightened(*UnitObject)) return;
  if (isLiftWalk()) {
    mAnimator->Play(ActionDefine::Action_LiftIdle);
  } else if (isCarryWalk()) {
    mAnimator->Play(ActionDefine::Action_CarryIdle);
  } else if (isEmbraceWalk()) {
    PlayEmbraceIdle();
  } else {
    bool fighting = LogicStateOf(*UnitObject) == GameDefine::LS_FIGHTING;
    OnSocialActionEnd();
    (fighting ? mIdleIndex : mNormalIdleIndex) = 0;
    // Outside FSMSTATE_RUN the social action ends and the counter restarts, but no pose is forced.
    if (UnitObject->FSMComponent && UnitObject->FSMComponent->InState(FSMDefine::FSMSTATE_RUN))
      Force(fighting ? "Idle" : "NormalIdle");
  }
  CarrierPlayIdle();
}

void AnimatorComponent::CarrierPlayIdle() {
  PATCHABLE(this);
  if (AnimatorComponent* carrier = CarrierAnimation(UnitObject.Get())) carrier->Force("RunStop");
}

void AnimatorComponent::PlayRun() {
  PATCHABLE(this);
  if (!HasController() || !UnitObject) return;
  // Stamped on the way into a run and not while one goes on, so repeated calls keep the start time
  // that StopOwnRole measures from. It comes before the early returns, so a unit that can't move
  // gets its stamp too.
  if (!isRun()) mLastRunTime = float(Time::SinceStart());
  // A unit with mIsArrow that is in its run attack is already moving in that state, so raising a
  // run flag here would compete with it.
  if ((UnitObject->mIsArrow && isRunAttack()) || UnitObject->CantMove()) return;
  if (RoleObject* role = UnitObject->AsRole(); role && role->mQteType == RoleObject::kQteWalking)
    return mAnimator->SetBool(ActionDefine::Action_QTEWalk, true);

  OnSocialActionEnd();
  int32_t run =
      GameSceneManager::Instance->IsFightScene ? ActionDefine::Action_FightRun : ActionDefine::Action_Run;
  mAnimator->SetBool(run, true);
  SetCarrierRun(run);
}

void AnimatorComponent::SetCarrierRun(int action) {
  PATCHABLE(this, action);
  AnimatorComponent* carrier = CarrierAnimation(UnitObject.Get());
  if (carrier && carrier->mAnimator) carrier->mAnimator->SetBool(action, true);
}

void AnimatorComponent::PlayerPlayRun() {
  PATCHABLE(this);
  if (!UnitObject) return;
  // Speed alone is enough for the fight run: at a MoveSpeed of 7 it plays outside fight scenes
  // too, while 6.9 gives "Run" there.
  bool fast = GameSceneManager::Instance->IsFightScene || UnitObject->MoveSpeed >= kFightRunSpeed;
  ForcePlayAction(fast ? "FightRun" : "Run", false, false, kBodyLayer);
}

void AnimatorComponent::MoveStateIdle() {
  PATCHABLE(this);
  if (!HasController() || !UnitObject || IsFrightened(*UnitObject)) return;
  if (IsOwnRole()) {
    // True means that a stop was played or the held pose stays, so neither the flags below nor the
    // carrier are touched.
    if (StopOwnRole()) return;
    CarrierPlayIdle();
    UnitObject->CollectQuickRunEffect();
  }
  // With an arrow attack waiting, the body layer jumps straight to the idle state instead of
  // waiting for a transition to take up a flag.
  if (HasQueuedShot(*UnitObject)) {
    OnSocialActionEnd();
    return mAnimator->Play(ActionDefine::Action_Idle, kBodyLayer);
  }
  if (LogicStateOf(*UnitObject) == GameDefine::LS_FIGHTING) {
    mIdleIndex = 0;
    OnSocialActionEnd();
    SetFlag("Idle", true);
  } else {
    OnSocialActionEnd();
    mNormalIdleIndex = 0;
    SetFlag("NormalIdle", true);
  }
}

// The stops that only the own role has: with something in its arms, and after a long run. False for none.
bool AnimatorComponent::StopOwnRole() {
  // Already standing with its load, or busy picking up or putting down: reporting true keeps
  // MoveStateIdle from overriding that pose.
  if (isCarryIdle() || isLiftIdle() || isEmbraceIdle() || isPickUp() || isPutDown()) return true;
  if (isCarryWalk() || isLiftWalk() || isEmbraceWalk()) {
    isLiftWalk()    ? ForcePlaySocialAction("LiftIdle")
    : isCarryWalk() ? ForcePlaySocialAction("CarryIdle")
                    : PlayEmbraceIdle();
    return true;
  }

  Ref<GameSceneObj> data = UnitObject->DataObject();
  bool follows = data && data->QueryPropInt64(ClientConstDefine::Follow) != 0;
  // The long stop needs a run longer than RUN_TIME_STOP; one of exactly that length still gets the
  // plain idle. A role that follows someone skips it as well.
  if (follows || !isRun() || HasQueuedShot(*UnitObject) || Time::SinceStart() - mLastRunTime <= RUN_TIME_STOP)
    return false;
  if (isFightRun()) {
    mIdleIndex = 0;
    OnSocialActionEnd();
    SetFlag("FightRunStop", true);
    return true;
  }
  // The guided walks are tested before the plain stop, so they end in "NormalIdle" rather than
  // "RunStop". The walk's own flag has to be lowered as well, since StartQteWalk left it raised.
  for (const char* walk : kQteWalks) {
    if (!mAnimatorStateInfo.IsName(walk)) continue;
    SetFlag("NormalIdle", true);
    SetFlag(walk, false);
    return true;
  }
  OnSocialActionEnd();
  mNormalIdleIndex = 0;
  SetFlag("RunStop", true);
  return true;
}

void AnimatorComponent::RunAtk2Idle() {
  PATCHABLE(this);
  if (!HasController()) return;
  mIdleIndex = mNormalIdleIndex = 0;
  Force(ActionDefine::FightIdle);
}

void AnimatorComponent::PartnerNpcObjectMoveIdle() {
  PATCHABLE(this);
  // Lowered before idle is forced; a flag left raised could draw the animator back into the run.
  SetFlag("Run", false);
  ForcePlayAction(ActionDefine::Idle, false, false, kBodyLayer);
}

void AnimatorComponent::PartnerNpcObjectMoveRun() {
  PATCHABLE(this);
  SetFlag("Run", true);
}

void AnimatorComponent::OnIdleEvent() {
  PATCHABLE(this);
  if (!UnitObject || UnitObject->AsNpc()) return;
  if (IdleCheckDead() || UnitObject->CantMove() || UnitObject->IsFindingPath()) return;
  // Counts idle events spent in the fighting pose after the fight is over. The old value is
  // compared, so with an mDelayMax of 3 the events see 0, 1, 2 and 3, and the fourth switches to
  // "NormalIdle". Another logic state starts the count afresh.
  if (LogicStateOf(*UnitObject) != GameDefine::LS_NORMAL) {
    mIdleIndex = 0;
  } else if (mIdleIndex++ == mDelayMax) {
    mIdleIndex = mNormalIdleIndex = 0;
    SetFlag("NormalIdle", true);
  }
}

void AnimatorComponent::OnNormalIdleEvent() {
  PATCHABLE(this);
  if (!UnitObject || IdleCheckDead() || UnitObject->CantMove()) return;
  // The mirror image of OnIdleEvent: here the unit stands in the normal pose while it is fighting,
  // and the same count leads it to "Idle".
  if (LogicStateOf(*UnitObject) != GameDefine::LS_FIGHTING) {
    mNormalIdleIndex = 0;
  } else if (mNormalIdleIndex++ == mDelayMax) {
    mIdleIndex = mNormalIdleIndex = 0;
    SetFlag("Idle", true);
  }
}

void AnimatorComponent::OnFightIdle2Idle() {
  PATCHABLE(this);
  if (!isAttack()) SetFlag("Idle", true);
}

// More than a test: a dead unit is also forced into GetHitGround, so the idle events that call
// this must stop when it returns true.
bool AnimatorComponent::IdleCheckDead() {
  PATCHABLE(this);
  if (!UnitObject || !UnitObject->IsDead()) return false;
  Force(ActionDefine::GetHitGround);
  return true;
}

void AnimatorComponent::ResetIdleIndex() {
  PATCHABLE(this);
  mIdleIndex = 0;
}

void AnimatorComponent::PlayJumpDown(bool force) {
  PATCHABLE(this, force);
  // A controller that has no jump-down state is left as it is. With force the state plays at once;
  // otherwise the flag leaves the moment to the animator's transitions.
  if (!HasController() || !mAnimator->HasState(kBodyLayer, ActionDefine::Action_JumpDown)) return;
  force ? mAnimator->Play(ActionDefine::Action_JumpDown)
        : mAnimator->SetBool(ActionDefine::Action_JumpDown, true);
}

void AnimatorComponent::PlayJumpUp() {
  PATCHABLE(this);
  SetFlag("JumpUp", true);
}

void AnimatorComponent::SetFlyUpState(bool val) {
  PATCHABLE(this, val);
  SetFlag("SetFlyUp", val);
}

void AnimatorComponent::SetFlyDownState(bool val) {
  PATCHABLE(this, val);
  SetFlag("SetFlyDown", val);
}

void AnimatorComponent::FlyReady() {
  PATCHABLE(this);
  if (!IsRoleOrPlayer()) return;
  ForcePlaySocialAction("NinjaJumpStart");
  // Flags left from an earlier flight are cleared, so the start clip isn't cut short by them.
  // OnFlyReadyEnd then hands over to FlyComponent.
  SetFlag("SetFlyUp", false);
  SetFlag("SetFlyDown", false);
}

void AnimatorComponent::OnFlyReadyEnd() {
  PATCHABLE(this);
  if (IsRoleOrPlayer() && UnitObject->FlyComponent) UnitObject->FlyComponent->FlyUp();
}

void AnimatorComponent::PlayFlyUp() {
  PATCHABLE(this);
  if (IsRoleOrPlayer()) SetFlag("SetFlyUp", true);
}

void AnimatorComponent::PlayFlyDown(bool forceDown) {
  PATCHABLE(this, forceDown);
  if (IsRoleOrPlayer()) forceDown ? ForcePlaySocialAction("NinjaJumpDown") : SetFlag("SetFlyDown", true);
}

void AnimatorComponent::PlayFlyEnd() {
  PATCHABLE(this);
  if (!IsRoleOrPlayer()) return;
  // A dead unit skips the landing clip, but the flight effect is removed in either case.
  if (!UnitObject->IsDead()) ForcePlaySocialAction("NinjaJumpEnd");
  EffectManager::Instance->RemoveSpecailEffect(kFlightEffect, UnitObject->Ident(), UnitObject->Ident());
}

void AnimatorComponent::StartQteWalk(std::string_view walk, bool focus) {
  if (!mAnimator) return;
  AnimatorStateInfo state = mAnimator->CurrentState(kBodyLayer);
  // Without focus the walk is left to the flags, except from the two tilt states, which are broken
  // off at once.
  if ((focus && !state.IsName(walk)) || state.IsName("RightTilt") || state.IsName("LeftTilt"))
    mAnimator->Play(walk);
  // "QTEWalk" is lowered here and may be the very walk that is raised next. In the reverse order
  // the straight walk would end up with its flag down.
  for (const char* flag : {"NormalIdle", "Idle", "QTEWalk"}) SetFlag(flag, false);
  SetFlag(walk, true);
}

void AnimatorComponent::PlayQteWalk(bool focus) {
  PATCHABLE(this, focus);
  StartQteWalk("QTEWalk", focus);
  SetFlag("QTELeftWalk", false);
  SetFlag("QTERightWalk", false);
}

void AnimatorComponent::PlayQteLeftWalk(bool focus) {
  PATCHABLE(this, focus);
  StartQteWalk("QTELeftWalk", focus);
}

void AnimatorComponent::PlayQteRightWalk(bool focus) {
  PATCHABLE(this, focus);
  StartQteWalk("QTERightWalk", focus);
}

void AnimatorComponent::SetQteWalk(bool state) {
  PATCHABLE(this, state);
  SetFlag("QTEWalk", state);
}

void AnimatorComponent::SetQteOver() {
  PATCHABLE(this);
  for (const char* walk : kQteWalks) SetFlag(walk, false);
}

}  // namespace game
