/*
 * Tells what a unit is held back from and acts when that changes. Most restrictions are sums of
 * two properties in the mirrored data, and a unit without data counts as held. When either half of
 * the movement restriction changes, CheckCantMove works out the sum anew and ends or frees the
 * movement. The climbing questions answer from mSMoveType, a copy that OnChangeMoveType refreshes
 * from the data.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/FlyComponent.h"
#include "actions/states/FSMComponent.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/SkillComponent.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// The server counts a restriction in two properties: a base, and what buffs add to it.
int64_t RestrictionCount(const GameSceneObj& data, const std::string& base, const std::string& added) {
  // Widened before adding, so two large ints cannot overflow. A base of 1 with -1 added gives 0,
  // and the restriction is off.
  return int64_t(data.QueryPropInt(base)) + data.QueryPropInt(added);
}

}  // namespace

// Held without data, so nothing moves before the server has said that it may.
bool IUnitObject::CantMove() const {
  PATCHABLE(this);
  return !mDataObject || RestrictionCount(*mDataObject, "CantMove", "CantMoveAdd") > 0;
}

// Counts the other way round than the name suggests: a sum of 1 or more forbids it, and 0 allows
// it. Without data it is allowed.
bool IUnitObject::CanBeMove() const {
  PATCHABLE(this);
  return !mDataObject || RestrictionCount(*mDataObject, "CanBeMove", "CanBeMoveAdd") < 1;
}

bool IUnitObject::CantRotate() const {
  PATCHABLE(this);
  return !mDataObject || RestrictionCount(*mDataObject, "CantRotate", "CantRotateAdd") > 0;
}

bool IUnitObject::CantUseSkill() const {
  PATCHABLE(this);
  return !mDataObject || RestrictionCount(*mDataObject, "CantUseSkill", "CantUseSkillAdd") > 0;
}

bool IUnitObject::CantUseItem() const {
  PATCHABLE(this);
  return !mDataObject || RestrictionCount(*mDataObject, "CantUseItem", "CantUseItemAdd") > 0;
}

// True when base and addition cancel out exactly, such as 5 and -5. Unlike its neighbours it needs
// mDataObject to be set.
bool IUnitObject::CantMoveSpeed() const {
  PATCHABLE(this);
  return mDataObject->QueryPropFloat("RunSpeed") + mDataObject->QueryPropFloat("RunSpeedAdd") == 0;
}

// Without data the answer is no. Otherwise both counts must be below 1, so either alone is enough
// to keep the unit in place.
bool IUnitObject::CPVEHurtMove() const {
  PATCHABLE(this);
  return mDataObject && mDataObject->QueryPropInt("Will") < 1 &&
         mDataObject->QueryPropInt("CantBeLtdHitMove") < 1;
}

// Does not use the object it is given. The sum is read anew from both properties, so it makes no
// difference which of them changed first.
void IUnitObject::OnCantMove(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  CheckCantMove();
}

void IUnitObject::OnCantMoveAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  CheckCantMove();
}

void IUnitObject::OnCanBeMove(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
}
void IUnitObject::OnCanBeMoveAdd(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
}

// Brings the unit in line with CantMove. Once freed, only the role has something to do; once held,
// the run, the path, an NPC's walk and any flight are ended.
void IUnitObject::CheckCantMove() {
  PATCHABLE(this);
  if (!CantMove()) {
    if (!AsRole()) return;
    // A dead role who is freed is laid on the ground; otherwise he could be left in the pose in
    // which he was held.
    if (IsDead()) {
      Stop();
      ForceAction(*this, "GetHitGroundLay");
    }
    // The counterpart to the passive motion in PlayMotion, which sets this.
    RoleControlManager::Instance->mPassiveMove = false;
    // He may still be on the way on which he was driven, at a wall perhaps. From now on he reports his steps.
    if (CurrentMotionMode() == ClientConstDefine::MMODE_MOTION_PASSIVE)
      SetCurrentMotionMode(ClientConstDefine::MMODE_STOP);
    return;
  }
  // What holds a player also drives him, and another may begin or end meanwhile.
  const bool isDriven = IsRoleOrPlayer() && CurrentMotionMode() == ClientConstDefine::MMODE_MOTION_PASSIVE;
  // Only a running unit is put to idle. A dead one would get up again, and a driven one would
  // stand still while it slides on.
  if (FSMComponent && FSMComponent->InState("FSMSTATE_RUN") && !IsDead() && !isDriven) {
    ForceAction(*this, "Idle");
    // On a path the halt is not reported here; the path is broken off just below.
    if (AsRole() && !mIsFindingPath) RoleControlManager::Instance->ReportHalt();
  }
  if (AsRole()) {
    if (mIsFindingPath) StopAutoMove(true, true);
    if (SkillComponent) SkillComponent->OnSkillMovementCompleteCallback();
  }
  if (AsNpc() && mIsMoving) Stop();
  if (moveType == MoveType::FLY && FlyComponent) FlyComponent->StopFly();
}

// Without data the last known value stays.
void IUnitObject::OnChangeMoveType(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (mDataObject) mSMoveType = mDataObject->QueryPropInt("MoveType");
}

// Reads the data before it answers, where IsClimbing alone would give the value of the last
// change.
bool IUnitObject::QuickGetCompClimbing() {
  PATCHABLE(this);
  OnChangeMoveType(mDataObject.Get());
  return IsClimbing();
}

bool IUnitObject::IsClimbing() const {
  PATCHABLE(this);
  return mSMoveType == ClientConstDefine::MMODE_MOTION_CLIMBING_TREE;
}

bool IUnitObject::IsClimbOff() const {
  PATCHABLE(this);
  return mSMoveType == ClientConstDefine::MMODE_MOTION_CLIMBINGOff_TREE;
}

// Not the same as IsClimbOff: that one asks for a certain move type, while this one is true for
// every unit that neither climbs, jumps nor flies.
bool IUnitObject::IsClimbingOff() const {
  PATCHABLE(this);
  return !IsClimbing() && moveType != MoveType::JUMP && moveType != MoveType::FLY;
}

// Gives no answer in spite of its name, but starts the handstand if the move type asks for it.
void IUnitObject::IsHandStand() {
  PATCHABLE(this);
  if (mSMoveType == ClientConstDefine::MMODE_MOTION_HANDSTAND_FOLLOW) ToHandstand();
}

}  // namespace game
