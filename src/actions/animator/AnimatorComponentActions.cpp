/*
 * Starts the actions that a unit performs in the world or with another unit, and answers the
 * events at their key frames. A play may go through ForcePlaySocialAction or Force, or just set a
 * bool parameter and leave the change of state to the controller. Climbing shows how the steps
 * join: PlayClimbTree plays "Quit", OnEndQuitAction hangs the unit upside down, PlayClimbOffTree
 * plays "Born" and OnEndBornAction turns the unit upright. Both turns use the same half turn, so
 * the second one first checks which way up the unit is.
 */
#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/timing/TimerManager.h"
#include "camera/CameraManager.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr float kLookSeconds = 2;

// The half turn is added to the present rotation, so a second call undoes the first. Callers must
// know which way up the unit is.
void TurnUpsideDown(IUnitObject& unit) {
  if (Ref<Transform> place = unit.Transform())
    place->SetLocalRotation(place->LocalRotation() * FromEuler({0, 0, 180}));
}

// Covers the parameters that RandomClimbAction raises for idx 1 to 3; one raised for another idx
// would stay set.
void EndHangingActions(Animator* animator) {
  if (!animator) return;
  for (const char* action : {"DownIdle1", "DownIdle2", "DownIdle3"}) animator->SetBool(action, false);
}

}  // namespace

// The list included below expands to one method for each entry. The header includes the same list
// for the declarations, so a new entry there gives both.
#define SOCIAL_PLAY(operation, action)  \
  void AnimatorComponent::operation() { \
    PATCHABLE(this);                    \
    ForcePlaySocialAction(action);      \
  }
#define FORCED_PLAY(operation, action)  \
  void AnimatorComponent::operation() { \
    PATCHABLE(this);                    \
    Force(action);                      \
  }
#include "actions/animator/AnimatorPlays.def"

void AnimatorComponent::PlaySocialAction(const std::string& action) {
  PATCHABLE(this, action);
  if (HasController()) ForcePlaySocialAction(action);
}

void AnimatorComponent::PlaySendPower() {
  PATCHABLE(this);
  if (HasController()) ForcePlaySocialAction("SendPower");
}

void AnimatorComponent::PlayGetPower() {
  PATCHABLE(this);
  if (HasController()) ForcePlaySocialAction("GetPower");
}

// Ends any social action first and then plays through Force, unlike the two plays above, which are
// social actions themselves.
void AnimatorComponent::PlayCS() {
  PATCHABLE(this);
  if (!HasController()) return;
  OnSocialActionEnd();
  Force("CS");
}

// The ending depends on what the body plays now: the last collecting state goes straight to idle,
// the three fishing states lead to the fishing end, and anything else gets the general end.
void AnimatorComponent::PlayEndGather() {
  PATCHABLE(this);
  if (!mAnimator) return;
  AnimatorStateInfo state = mAnimator->CurrentState(kBodyLayer);
  if (state.IsName(ActionDefine::GatherCollect4)) return Force(ActionDefine::Idle);
  bool fishes = state.IsName(ActionDefine::GatherFishingStart) ||
                state.IsName(ActionDefine::GatherFishingLoop) || state.IsName(ActionDefine::GatherFishingEnd);
  PlaySocialAction(fishes ? ActionDefine::GatherFishingEnd : ActionDefine::GatherEnd);
}

void AnimatorComponent::PlayClimbTree() {
  PATCHABLE(this);
  if (!IsRoleOrPlayer()) return;
  // Lowers the flags of an earlier climb, which could otherwise pull the unit into a random action
  // as soon as it hangs.
  ResetRandomAction();
  ForcePlaySocialAction("Quit");
}

void AnimatorComponent::PlayClimbOffTree() {
  PATCHABLE(this);
  if (IsRoleOrPlayer()) ForcePlaySocialAction("Born");
}

void AnimatorComponent::RandomClimbAction(int idx) {
  PATCHABLE(this, idx);
  SetFlag(fmt::format("DownIdle{}", idx), true);
}

void AnimatorComponent::ResetRandomAction() {
  PATCHABLE(this);
  EndHangingActions(mAnimator.Get());
}

void AnimatorComponent::OnClimbRandomActionEnd() {
  PATCHABLE(this);
  EndHangingActions(mAnimator.Get());
}

void AnimatorComponent::OnEndQuitAction() {
  PATCHABLE(this);
  // The climb may have been called off while "Quit" was playing; the unit then stays where it is
  // and upright.
  if (!IsRoleOrPlayer() || !UnitObject->IsClimbing()) return;
  IUnitObject& unit = *UnitObject;
  ForcePlaySocialAction("downidle");
  unit.OnLocation(unit.mClimbingPos, unit.mClimbingAngle);
  unit.PlayFeetEffect();
  // The camera follows the own role alone, so another player's climb must not change it.
  if (unit.AsRole()) {
    CameraManager::Instance->SetHang(true);
    CameraManager::Instance->mLockRotation = true;
  }
  // Comes after OnLocation, so that the half turn is added to the rotation the unit has at its
  // hanging place.
  TurnUpsideDown(unit);
  unit.ShowRandomClimbTalk();
}

void AnimatorComponent::OnEndBornAction() {
  PATCHABLE(this);
  // The end of a climb has set the unit down upright already.
  if (IsRoleOrPlayer() && (UnitObject->Rotation() * kUp).y < 0) TurnUpsideDown(*UnitObject);
}

// Sets the flag on this unit's animator and passes the change on through the unit.
// PlayBEmbraceWalk sets the same flag without passing anything on.
void AnimatorComponent::PlayerEmbraceWalk() {
  PATCHABLE(this);
  if (!mAnimator || !UnitObject) return;
  UnitObject->CheckEmbraceSexStatus();
  SetFlag("EmbraceWalk", true);
  UnitObject->PlayBEmbraceMoceStatus(true);
}

void AnimatorComponent::PlayEmbraceIdle() {
  PATCHABLE(this);
  if (!mAnimator || !UnitObject) return;
  UnitObject->CheckEmbraceSexStatus();
  SetFlag("EmbraceWalk", false);
  UnitObject->PlayBEmbraceMoceStatus(false);
}

void AnimatorComponent::PlayBEmbraceWalk() {
  PATCHABLE(this);
  SetFlag("EmbraceWalk", true);
}

void AnimatorComponent::PlayBEmbraceIdle() {
  PATCHABLE(this);
  SetFlag("EmbraceWalk", false);
}

// Lowers the patrol flag before the walk is played, as PlayerHandstandIdle leaves it raised.
void AnimatorComponent::PlayerHandstandWalk() {
  PATCHABLE(this);
  SetFlag("HandstandPatrol", false);
  ForcePlaySocialAction("HandstandWalk");
}

void AnimatorComponent::PlayerHandstandIdle() {
  PATCHABLE(this);
  SetFlag("HandstandWalk", false);
  SetFlag("HandstandPatrol", true);
}

void AnimatorComponent::PlayerHandstandEnd() {
  PATCHABLE(this);
  SetFlag("HandstandTo", true);
}

void AnimatorComponent::PlayBossReadyIdle(bool val) {
  PATCHABLE(this, val);
  SetFlag(ActionDefine::BossReadyIdle, val);
}

// Played directly on the animator: the controller stays as it is, a pending load is not cancelled
// and the logic state does not change.
void AnimatorComponent::PlayBossLoss() {
  PATCHABLE(this);
  if (mAnimator) mAnimator->Play(ActionDefine::BossLoss);
}

void AnimatorComponent::SetTalkIdleState(bool state) {
  PATCHABLE(this, state);
  // The parameter is looked up first because the active controller may not have it.
  if (IsHaveParam("TalkIdle")) SetFlag("TalkIdle", state);
}

void AnimatorComponent::CarryStartCallback() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->SetPickUpObj();
}

void AnimatorComponent::PutDownObjCallback() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->SetPubDown();
}

void AnimatorComponent::EmbraceStartCallback() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->EmbranceActionCallBack();
}

void AnimatorComponent::EmbraceEndCallBack() {
  PATCHABLE(this);
  if (UnitObject) UnitObject->EndEmbrace();
}

void AnimatorComponent::StandUpSetPalyerPosCallback() {
  PATCHABLE(this);
  if (UnitObject && UnitObject->Transform()) UnitObject->SetPosition(OnGround(UnitObject->Position()));
}

void AnimatorComponent::ShadowCircleStatus(int flag) {
  PATCHABLE(this, flag);
  if (UnitObject && (UnitObject->IsRole || UnitObject->IsPlayer || UnitObject->IsNpc))
    UnitObject->SetShadowCirleStatus(flag);
}

// Only 1 shows the target effect; any other value hides it.
void AnimatorComponent::NpcChangeLockState(int state) {
  PATCHABLE(this, state);
  if (NpcObject* npc = UnitObject ? UnitObject->AsNpc() : nullptr) npc->SetTargetEffectShow(state == 1);
}

// A value of 1 turns the look on for kLookSeconds, and a further 1 starts the time again: events
// at 0 s and 1.5 s end the look at 3.5 s. Other values turn it off at once and leave the timer,
// which later just turns it off again.
void AnimatorComponent::OnLookAtChange(int i) {
  PATCHABLE(this, i);
  if (!IsOwnRole() || !UnitObject->IsRole) return;
  UnitObject->AsRole()->ChangeLookAt(i == 1);
  if (i != 1) return;
  TimerManager::Instance->RestartOnceTimer(TimerKey(kLookAtTimer), kLookSeconds,
                                           {this, &AnimatorComponent::OnLookAtChangeComplete});
}

void AnimatorComponent::OnLookAtChangeComplete(const ValueList& args) {
  PATCHABLE(this, args);
  // Without the unit there is no identity to build the timer's key from.
  if (!UnitObject) return;
  TimerManager::Instance->RemoveTimer(TimerKey(kLookAtTimer));
  if (RoleObject* role = UnitObject->AsRole()) role->ChangeLookAt(false);
}

void AnimatorComponent::ClearActionToIdle() {
  PATCHABLE(this);
}

void AnimatorComponent::OnAnimatorTransEffect(int effectID) {
  PATCHABLE(this, effectID);
}

}  // namespace game
