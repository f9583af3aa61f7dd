/*
 * Turns changes of a unit's mirrored properties into gestures, effects and delayed returns to an
 * idle pose. A nonzero ActionState starts a social action and zero ends it, with saStatus
 * remembering the id so that the end can look up the same action and set a one-second timer.
 * ChuangongStatus drives a similar course with its own effect and two timers. Effects arrive
 * through completion callbacks and are held in mSaEffect and mCgEffect until they go back to the
 * pool.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "engine/scene/SceneObject.h"
#include "features/social/relations/ApprenticeData.h"
#include "features/social/relations/SocialactionsData.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr const char* kCastAction = "CS";
constexpr int kSendsPower = 1, kReceivesPower = 2;

}  // namespace

void IUnitObject::OnSocialActionChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (!mDataObject || !AnimatorComponent) return;
  mSocialActionId = mDataObject->QueryPropInt("SnsActivity");
  mSocialActStep = mDataObject->QueryPropInt("SnsActStep");
  RaiseEvent(ClientEventDefine::SocialActionChangeEvent, ToValue(mIdent));
}

void IUnitObject::OnSocialActionChange(const std::string& propName) {
  PATCHABLE(this, propName);
  if (!AnimatorComponent) return;
  int state = mDataObject->QueryPropInt("ActionState");
  state != 0 ? BeginSocialAction(state) : EndSocialAction();
}

void IUnitObject::BeginSocialAction(int id) {
  saStatus = id;
  SocialactionData* action = SocialactionsData::GetSocialactionData(id);
  if (!action) return LogManager::LogError(" saStatus ", id, " Data is Null");
  if (AsPlayer() && mIsMoving) {  // he stands there already, and the end of this walk would end the gesture
    const GameSceneObj& data = *mDataObject;
    OnLocation({data.GetDestX(), data.GetDestY(), data.GetDestZ()}, data.GetDestOrient());
    Stop();
  }
  EffectManager& effects = *EffectManager::Instance;
  GameObjectDelegate keep(this, &IUnitObject::SaEffectComplete);

  // The cast gesture takes its effect from CastEffectPath rather than from the action's data, and
  // returns before the general path below.
  if (action->ActionName == kCastAction) {
    if (!AsPlayer()) return;  // the role shows its own cast by IsTransfer
    if (mTransform) PlayEffectFile(*this, CastEffectPath(), /*loop=*/false, keep);
    return ForceAction(*this, kCastAction);
  }
  AnimatorComponent->PlaySocialAction(action->ActionName);
  if (action->EffectName == 0) return;
  // With IsLocal 0 the position is worked out here: a unit at (10, 0, 5) with an offset of (0, 2,
  // 0) gives (10, 2, 5). Otherwise the bare offset is handed over.
  if (action->IsLocal == 0) {
    effects.PlayEffect(this, this, Position() + action->EffectOffect, action->EffectName, keep, false);
  } else {
    effects.PlayEffect(action->EffectOffect, action->EffectName, this, this, true, true, keep);
  }
}

// Has to read the action before saStatus is zeroed, since the timer's name and arguments come from
// it. The animator is told to leave its pose at once, and OnChangeRoleState settles what is left a
// second later.
void IUnitObject::EndSocialAction() {
  constexpr float kSecondsToIdle = 1;
  if (SocialactionData* action = saStatus != 0 ? SocialactionsData::GetSocialactionData(saStatus) : nullptr) {
    std::string timer = GuidTimer(action->ActionName);
    TimerManager::Instance->AddOnceTimer(timer, kSecondsToIdle, {this, &IUnitObject::OnChangeRoleState},
                                         {timer, action->OverState});
  }
  saStatus = 0;
  if (AnimatorComponent->isSocialActions()) {
    AnimatorComponent->MoveStateIdle();
  } else if (AnimatorComponent->isSealIng()) {
    AnimatorComponent->PlaySealEnd();
  }
}

// Runs a second after a social action ends and sends the unit to idle if nothing else has claimed
// it.
void IUnitObject::OnChangeRoleState(const ValueList& args) {
  PATCHABLE(this, args);
  if (args.size() < 2) return;
  TimerManager::Instance->RemoveTimer(args[0].ToText());
  // A new action may have begun during that second; leaving before the effect goes to the pool
  // keeps the new action's effect alive.
  if (mDataObject->QueryPropInt("ActionState") != 0 || !AnimatorComponent) return;
  GiveToPool(mSaEffect);
  // What it has begun since the action goes on, and who has fallen stays down.
  const bool isBusy = IsHurtOrCasting(*this) || cgStatus != 0 || IsGathering || (AsPlayer() && mIsMoving);
  if (Occupations() & kKeepsItsPose || IsDead() || isBusy) return;
  if (!AsRole()) {
    ForceAction(*this, "NormalIdle");
  } else if (!mIsFindingPath) {
    AnimatorComponent->MoveStateIdle();
  }
}

// Goes by saStatus, so it acts only while that id still names the cast action.
void IUnitObject::StopSocialAction(int statusId) {
  PATCHABLE(this, statusId);
  SocialactionData* action = AsRole() ? nullptr : SocialactionsData::GetSocialactionData(saStatus);
  if (!action || action->ActionName != kCastAction) return;
  GiveToPool(mSaEffect);
  ForceAction(*this, "Idle");
}

void IUnitObject::SaEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mSaEffect = go;
  ShowAsSeen(mSaEffect);
  if (go) LogManager::LogError("SaEffectComplete:", go->Name());
}

void IUnitObject::OnChuangongChange(const std::string& propName) {
  PATCHABLE(this, propName);
  constexpr int kPowerEffect = 65320229;
  constexpr float kSecondsToPose = 0.5f;
  if (!AnimatorComponent) return;
  TimerManager& timers = *TimerManager::Instance;
  std::string timer = GuidTimer("Chuangong");
  cgStatus = mDataObject->QueryPropInt("ChuangongStatus");
  // Both timers of the previous status go first; otherwise its pose or its closing idle could
  // strike in the middle of the new one.
  for (const std::string& former : {timer, timer + "Timer"}) timers.RemoveTimer(former, true);

  if (cgStatus == 0) {
    // A load still under way is called off as well, or its effect could turn up after the status
    // has ended.
    mPowerLoad.Cancel();
    GiveToPool(mCgEffect);
    if (!AnimatorComponent->isACT()) return;
    if (mDataObject->QueryPropInt("LogicState") != GameDefine::LS_NORMAL) return ForceAction(*this, "Idle");
    ForceAction(*this, "NormalIdle");
    return LogManager::LogError("player play NormalIdle");
  }
  if (cgStatus == kSendsPower || cgStatus == kReceivesPower) {
    GiveToPool(mCgEffect);  // it loops, so one that is forgotten never ends
    EffectManager::Instance->PlayEffect(
        Position(), kPowerEffect, mTransform.Get(), true,
        mPowerLoad.Newest(this, &IUnitObject::CgEffectComplete, GiveLateToPool));
    // Runs after this method has returned, so the timer name and the direction are captured by
    // value.
    auto pose = [this, timer, sends = cgStatus == kSendsPower](const ValueList&) {
      TimerManager::Instance->RemoveTimer(timer);
      if (AnimatorComponent) sends ? AnimatorComponent->PlaySendPower() : AnimatorComponent->PlayGetPower();
    };
    timers.AddOnceTimer(timer, kSecondsToPose, {this, pose});
  }
  // Integer division drops the fraction: a cg_time of 4500 gives 4 seconds, and absent rules give
  // 0.
  CgCondition* rules = ApprenticeData::GetCgCondition();
  int wholeSeconds = rules ? rules->cg_time / 1000 : 0;
  // Set for any nonzero status, so the pose ends locally even if no zero arrives.
  timers.AddOnceTimer(timer + "Timer", float(wholeSeconds), {this, [this](const ValueList&) {
                                                               if (!IsDead()) ForceAction(*this, "Idle");
                                                             }});
}

void IUnitObject::CgEffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
  mCgEffect = go;
  ShowAsSeen(mCgEffect);
}

void IUnitObject::OnGatheringChange(const std::string& propName) {
  PATCHABLE(this, propName);
  ClientGathering = mDataObject->QueryPropByte("Gathering");
  // Other nonzero values stay readable in ClientGathering but do not count as gathering.
  IsGathering = ClientGathering == 1;
}

void IUnitObject::OnCantBeLtdLockChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (mDataObject->QueryPropInt("CantBeLtdLock") > 0) ClearCurLockTarget();
}

void IUnitObject::OnStopAI(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
}

void IUnitObject::ClearCurLockTarget() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  // The lock is dropped only if the role's target is this very unit, compared by ident.
  if (role && role->mLockTarget() && role->mLockTarget()->Ident() == mIdent) role->LockTargetClear();
}

bool IUnitObject::CheckPlaySocialAction() const {
  PATCHABLE(this);
  return AnimatorComponent && (AnimatorComponent->isBEmbraceAll() || AnimatorComponent->isEmbraceAll() ||
                               AnimatorComponent->isSASitGround());
}

bool IUnitObject::CheckPlayWorldAction() const {
  PATCHABLE(this);
  return AnimatorComponent && (AnimatorComponent->isCarryState() || AnimatorComponent->isLiftState());
}

void IUnitObject::PlayPickUpAction() {
  PATCHABLE(this);
  if (AnimatorComponent) AnimatorComponent->PlayPickUp();
}

}  // namespace game
