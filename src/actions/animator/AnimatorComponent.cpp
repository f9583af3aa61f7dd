/*
 * Turns action names into states playing on the model's animator, from the time Init finds that
 * animator until Clear gives it up. ForcePlayAction first settles which controller holds the
 * action, loading it if need be, and RealForcePlayAction then updates the unit's logic state,
 * swaps the name where an NPC needs it and plays the state. OnUpdate carries the effects that last
 * longer than a call: the hit-stop, the get-up hold and the return to idle after a revival. Clear
 * undoes whatever needs the unit or the animator before it drops both.
 */
#include "actions/animator/AnimatorComponent.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/PlayerAnimatorData.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/SkillComponent.h"
#include "units/base/IUnitObject.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

// Clear puts RUN_TIME_STOP back to this, so a value changed during one use does not reach the
// next.
constexpr float kRunTimeBeforeStop = 3;
constexpr float kCounterRollTime = 1.5f;
constexpr int kGetUpFrames = 30;

// Whole names are compared, so "GetFlyHit2" needs its own entry beside "GetFlyHit". IsAnyHurt adds
// GetAirHigh for units other than NPCs, whose name for it NpcAction does not swap.
bool IsHurtOrFly(std::string_view action) {
  static constexpr std::string_view kActions[] = {"GetHitRight",  "GetHitLeft", "GetHitForward",
                                                  "GetHitGround", "GetAir",     "GetFly",
                                                  "GetFlyHit",    "GetFlyHit2"};
  return Contains(kActions, action);
}

bool IsAnyHurt(const std::string& action) {
  return IsHurtOrFly(action) || action == ActionDefine::GetAirHigh;
}

void EnterLogicState(IUnitObject& unit, const std::string& state) {
  if (unit.FSMComponent) unit.FSMComponent->EnterState(state);
}

}  // namespace

// The animator may sit on the model itself or on one of its children. Without one Init leaves
// early, and the methods below that use mAnimator find it empty and do nothing.
void AnimatorComponent::Init() {
  PATCHABLE(this);
  SceneObject& model = GetSceneObject();
  mAnimator = model.Get<Animator>();
  if (!mAnimator) mAnimator = model.GetInChildren<Animator>();
  if (!mAnimator) return;
  if (AnimatorController* base = mAnimator->Controller()) {
    // The model's own controller is kept as the one that ForcePlayAction returns to. It is cached
    // under its bare name, whereas ForcePlayAction looks controllers up by their path.
    mBRAnimatorController = Own<AnimatorController>(base);
    mCachedController.try_emplace(base->Name(), mBRAnimatorController);
    mAnimatorStateInfo = mAnimator->CurrentState(kBodyLayer);
    mAnimator->logWarnings = GlobalData::mDebug;
    mLastRunTime = float(Time::SinceStart());
    SetAnimatorSpeed(1);
  }
  ResetCounters();
  isFirst = true;
  mAttackCrossing4 = true;
  mDelayMax = 10;
  mLastArrowAttack4Time = 0;
}

void AnimatorComponent::Clear() {
  PATCHABLE(this);
  // Must come while mAnimator is still set, as it puts the speed of the pooled model's animator
  // back to 1.
  EndHitStop();
  ReleaseControllers();
  // TimerKey reads the unit's identity, so the timers have to go before UnitObject is emptied.
  if (UnitObject && TimerManager::Instance)
    for (const char* timer : {kInvisibleTimer, kLookAtTimer, kBornJumpTimer})
      TimerManager::Instance->RemoveTimer(TimerKey(timer), true);
  if (UnitObject) UnitObject->NoteHiding(HiddenBy::Clip, false);  // for its next model
  // The time scale belongs to the whole game, so only a component that has changed it puts it
  // back. The exchange lowers the flag, and a second Clear leaves the scale alone.
  if (std::exchange(mSetTimeScale, false)) GameTools::SetTimeScale(1);
  EndCameraClip();

  ResetCounters();
  mLastRunTime = 0;
  RUN_TIME_STOP = kRunTimeBeforeStop;
  mAttackCrossing4 = false;
  mDelayMax = 0;
  // An index equal to the maximum means that no hold is running, so HoldGetFlyStatus starts the
  // next use as false.
  mGetHitGroundUpHoldIndex = mGetHitGroundUpHoldMax = kGetUpFrames;
  mAnimator = nullptr;
  UnitObject = nullptr;
  DestroyEffect();
  DestroySocialEffect();
}

void AnimatorComponent::ResetCounters() {
  mLastRollBackTime = 0;
  mInRollBackTime = kCounterRollTime;
  mLastRemoteSoundTime = 0;
  mRomteSoundMinTime = 0.4f;
  randomSoundDic.clear();
  mArrowNormalizedTime = 0;
  mLastAttackEffectTime = mLastPlayHurtEffectTime = 0;
  mIdleIndex = mNormalIdleIndex = 0;
}

void AnimatorComponent::OnUpdate() {
  PATCHABLE(this);
  IUnitObject* unit = UnitObject.Get();
  if (!unit) return;
  if (unit->AsRole() || unit->AsNpc()) OnAnimatorScale();
  if (mGetHitGroundUpHoldIndex < mGetHitGroundUpHoldMax)
    mGetHitGroundUpHoldIndex += Time::UsualFramesPassed();
  // For a role or player, mCheckRelive stays raised while the data object is absent or "Dead" is
  // not 0, so the test repeats on each update until the revival. Idle is then forced only if a
  // lying or airborne state still plays; any other action is left to run.
  if (unit->AsNpc() || !mCheckRelive) return;

  if (!unit->DataObject() || unit->DataObject()->QueryPropInt("Dead") != 0) return;
  mCheckRelive = false;
  if (isGetHitGround() || isGetHitGroundLay() || isGetAir() || isGetAirHigh() || isGetFlyDown())
    Force(ActionDefine::Idle);
}

// Only sets the values; OnAnimatorScale applies them on the next updates. With seconds = 0.3 and
// updates of 0.125 s the index goes 0.125, 0.25, 0.375, and the third update ends the stop.
void AnimatorComponent::StartHitStop(float speed, float seconds) {
  AnimatorScaleing = true;
  SetAnimatorScale(speed);
  AnimatorScaleFrame = seconds;
  mAnimatorScaleIndex = 0;
}

void AnimatorComponent::EndHitStop() {
  mAnimatorScaleIndex = 0;
  SetAnimatorScale(1);
  AnimatorScaleing = false;
  // Written here directly, because OnAnimatorScale no longer touches the speed once
  // AnimatorScaleing is false.
  if (mAnimator) mAnimator->speed = 1;
}

void AnimatorComponent::OnAnimatorScale() {
  PATCHABLE(this);
  if (!mAnimator || !AnimatorScaleing) return;
  mAnimator->speed = AnimatorScale();
  mAnimatorScaleIndex += float(Time::Delta());
  if (mAnimatorScaleIndex > AnimatorScaleFrame) EndHitStop();
}

void AnimatorComponent::ForcePlayAction(const std::string& actionName, bool replay, bool roledead,
                                        int layer) {
  PATCHABLE(this, actionName, replay, roledead, layer);
  if (!HasController() || actionName.empty()) return;
  // Another player's shots on the run never cut its skill short.
  if (UnitObject && UnitObject->AsPlayer() && isSkill() && actionName.find("AtkRun") != std::string::npos)
    return;

  // An earlier play may still be waiting for its controller, and on completion it would replace
  // this newer action. The returns above come first, so a rejected call leaves that load running.
  mControllerLoad.Cancel();
  std::optional<std::string> controller;
  if (UnitObject)
    controller = PlayerAnimatorData::GetClipAnimator(GetActionRAControllerModel(*UnitObject), actionName);
  if (!controller || controller->empty()) {
    // A former action may have left its own controller active, so a role or player goes back to
    // the base one. Other units keep the controller they have.
    if (IsRoleOrPlayer()) Activate(mBRAnimatorController);
  } else if (std::string path = ResourcesDefine::mAnimatorPath + *controller;
             const auto* cached = Lookup(mCachedController, path)) {
    Activate(*cached);
  } else {
    // Nothing plays yet. The arguments travel with the request, in this order, for the completion
    // handler to read.
    mControllerLoad.Load(this, &AnimatorComponent::LoadRuntimeAnimatorComplete, path, IResExtend::Animator,
                         ValueList{path, replay, roledead, layer, actionName});
    return;
  }
  RealForcePlayAction(actionName, replay, roledead, layer);
}

void AnimatorComponent::RealForcePlayAction(const std::string& actionName, bool replay, bool roledead,
                                            int layer) {
  PATCHABLE(this, actionName, replay, roledead, layer);
  if (!HasController() || actionName.empty()) return;
  if (IsOwnRole()) {
    // The logic state changes before the animator does, and even if the state turns out not to
    // exist in the controller.
    if (Contains(ActionDefine::Skills, actionName)) EnterLogicState(*UnitObject, FSMDefine::FSMSTATE_SKILL);
    RaiseEvent(ClientEventDefine::StopSocialAction);
  }
  const std::string action = UnitObject && UnitObject->AsNpc() ? NpcAction(actionName) : actionName;
  if (IsOwnRole()) {
    if (action == "Run" || action == "FightRun") mLastRunTime = float(Time::SinceStart());
    if (IsAnyHurt(action) || action.starts_with("Skill")) {
      if (UnitObject->SkillComponent) UnitObject->SkillComponent->OnSkillMovementCompleteCallback();
      UnitObject->SetIsTransfer(false);
    }
  }
  if (!HasController()) return;  // the end of its path has ended the unit
  // A blow during the born state is not shown, but the calls above have already been made for it.
  if (isBorn() && IsAnyHurt(action)) return;

  // A restart needs the start time 0, and Update(0) applies it at once instead of on the
  // animator's next update. If the body layer is not in this state, replay makes no difference and
  // the branch below plays it. That branch skips a name that the body layer lacks, whatever layer
  // was asked for.
  if (replay && mAnimator->CurrentState(kBodyLayer).IsName(action)) {
    mAnimator->Play(action, layer, 0.f);
    mAnimator->Update(0);
  } else if (mAnimator->HasState(kBodyLayer, Animator::Hash(action))) {
    mAnimator->Play(action, layer);
    // The server's next order for it may come in the same frame.
    if (UnitObject && UnitObject->AsPlayer()) mAnimator->Update(0);
  }
}

// What an NPC plays for an action, and what that means for its state.
std::string AnimatorComponent::NpcAction(const std::string& actionName) {
  // RealForcePlayAction has checked that the unit is set and is an NPC.
  IUnitObject& npc = *UnitObject;
  if (IsHurtOrFly(actionName)) {
    const NpcItem* row = NpcData::GetNpcItem(npc.ConfigId());
    // Returns ahead of breakOff, so the dead NPC's path and logic state are not touched.
    if (row && row->DeadCantDisplace && npc.IsDead()) return ActionDefine::GetHitDead;
  }
  // Swapped before breakOff is defined, so that it tests the action that will really play.
  const std::string& action = actionName == ActionDefine::GetAirHigh ? ActionDefine::GetAir : actionName;
  auto breakOff = [&] {
    if (!IsHurtOrFly(action)) return;
    npc.StopAutoMove(true, true);
    EnterLogicState(npc, FSMDefine::FSMSTATE_HURT);
  };
  if (npc.IsBoss) {
    breakOff();
    if (action.find("Skill") != std::string::npos) EnterLogicState(npc, FSMDefine::FSMSTATE_SKILL);
  }
  breakOff();  // again for a boss: the end of its path may have sent it on
  return action;
}

// Ends a social action before the play, and passes replay as true so that a repeated order starts
// the state again.
void AnimatorComponent::ServerPlayAction(const std::string& name, int layer) {
  PATCHABLE(this, name, layer);
  if (IsRoleOrPlayer()) OnSocialActionEnd();
  ForcePlayAction(name, true, false, layer);
}

void AnimatorComponent::Send2ServerAction(const std::string& actionName) {
  PATCHABLE(this, actionName);
  if (IsOwnRole()) GameCommand::SendActionName(actionName, kBodyLayer);
}

// An attack takes the unit's own chain, a skill only sets the integer parameter and leaves the
// change of state to the controller, and a warning builds its state name: id 2 plays "Warning_2".
// Other names are ignored.
void AnimatorComponent::PlayAction(const std::string& actionName, int id) {
  PATCHABLE(this, actionName, id);
  if (!HasController()) return;
  if (actionName == ActionDefine::Attack) {
    IsArcher() ? ArrowUpdate() : AttackUpdate();
  } else if (actionName == "Skill") {
    mAnimator->SetInteger(ActionDefine::Action_Skill, id);
  } else if (actionName == "Warning") {
    Force(fmt::format("Warning_{}", id));
  }
}

float AnimatorComponent::AnimatorSpeed() const {
  PATCHABLE(this);
  return mAnimator ? mAnimator->speed : 1;
}

// Sets a parameter apart from the animator's speed, so a hit-stop, which writes that speed, does
// not lose this value.
void AnimatorComponent::SetAnimatorSpeed(float value) {
  PATCHABLE(this, value);
  static constexpr int32_t kSpeedRatio = AnimatorHash("SpeedRatio");
  if (mAnimator) mAnimator->SetFloat(kSpeedRatio, value);
}

float AnimatorComponent::SkillAnimatorSpeed() const {
  PATCHABLE(this);
  return mAnimator ? mAnimator->GetFloat("SkillSpeedRatio") : 1;
}

void AnimatorComponent::SetSkillAnimatorSpeed(float value) {
  PATCHABLE(this, value);
  if (mAnimator) mAnimator->SetFloat("SkillSpeedRatio", value);
}

float AnimatorComponent::AnimatorScale() const {
  PATCHABLE(this);
  return mAnimatorScale;
}

// Has no effect on the animator by itself: OnAnimatorScale copies it to the speed, and only while
// AnimatorScaleing is true.
void AnimatorComponent::SetAnimatorScale(float value) {
  PATCHABLE(this, value);
  mAnimatorScale = value;
}

bool AnimatorComponent::HoldGetFlyStatus() const {
  PATCHABLE(this);
  return mGetHitGroundUpHoldIndex < mGetHitGroundUpHoldMax;
}

// True implies that UnitObject is set, and callers rely on this to use it without another check.
bool AnimatorComponent::IsOwnRole() const {
  return UnitObject && UnitObject->AsRole();
}

bool AnimatorComponent::IsRoleOrPlayer() const {
  return UnitObject && UnitObject->IsRoleOrPlayer();
}

bool AnimatorComponent::IsArcher() const {
  return UnitObject && UnitObject->mIsArrow && !UnitObject->ChangeResource;
}

// UnitObject must be set, as it is not checked here. The identity keeps units from replacing each
// other's timers.
std::string AnimatorComponent::TimerKey(std::string_view name) const {
  return fmt::format("{}{}", name, UnitObject->Ident().ToString());
}

void AnimatorComponent::SetFlag(std::string_view parameter, bool value) {
  if (mAnimator) mAnimator->SetBool(parameter, value);
}

}  // namespace game
