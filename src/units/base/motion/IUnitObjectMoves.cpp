/*
 * Keeps the movement state of a unit and hands its moves, paths and stops to MoveComponent.
 * OnMoving() and OnLocation() take destination and place from the mirrored data; the first queues
 * an order in MoveComponent, the second puts the unit in place. Stop and SkillStop share
 * ComeToRest, which resets mode, flags and facing. PlayerCheckStop and VertifyMove are called
 * again and again to end a run that has gone on too long or gets nowhere. The requests that are
 * merely passed on do nothing while there is no MoveComponent.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/movement/HangComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "ui/panels/GUIManager.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

bool IUnitObject::IsMoving() const {
  PATCHABLE(this);
  return mIsMoving;
}

void IUnitObject::SetIsMoving(bool value) {
  PATCHABLE(this, value);
  mIsMoving = value;
  // A new start clears the role's collision mark; coming to rest leaves it as it was.
  if (value && AsRole()) AsRole()->SetmIsInCollision(false);
}

bool IUnitObject::IsFindingPath() const {
  PATCHABLE(this);
  return mIsFindingPath;
}

void IUnitObject::SetIsFindingPath(bool value) {
  PATCHABLE(this, value);
  // Compared before the field is overwritten, so setting the same value twice sends one message
  // and not two.
  if (value != mIsFindingPath)
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_AUTO_FINDPATH_STATE, int32_t(value));
  mIsFindingPath = value;
}

// Hands out the list itself and not a copy, so what a caller changes is changed for the unit.
std::vector<Vector3>& IUnitObject::FindingPaths() {
  PATCHABLE(this);
  return mFindingPaths;
}

void IUnitObject::SetMoveAni(const std::string& ani) {
  PATCHABLE(this, ani);
  MoveAni = ani;
}

// Plays the motion that the data already holds for an NPC, once it has both components to show it
// with.
void IUnitObject::CheckFirstMove() {
  PATCHABLE(this);
  if (MoveComponent && AnimatorComponent && AsNpc()) OnMoving();
}

// Makes an order of the mirrored data and queues it in MoveComponent. It is skipped without data,
// after destruction, while the unit is embraced, and for a role that follows a path of his own.
void IUnitObject::OnMoving() {
  PATCHABLE(this);
  constexpr float kJumpSpeed = 15;
  // The bits of both modes in one number; the test below compares the whole number.
  constexpr int kDeadWalk = ClientConstDefine::MMODE_MOTION_DEAD | ClientConstDefine::MMODE_MOTION;
  if (!mDataObject || IsDestroyed || (AsRole() && mIsFindingPath) || mBeEmbrace) return;
  const GameSceneObj& data = *mDataObject;
  bool takesOwnHit = GlobalData::CPVE && AsNpc() && CPVEHurtComponent && CPVEHurtComponent->CPVEHurtState();
  // An NPC that plays its own hit reaction would be torn out of it by other orders, so only the
  // deadly one gets through.
  if (takesOwnHit && data.GetMode() != kDeadWalk) return;

  Vector3 destination(data.GetDestX(), data.GetDestY(), data.GetDestZ());
  // The height from the data is used only for the search; the ground found there replaces it.
  destination.y = NavMeshDataManager::Instance->GetGroundHeight(destination);
  // The component is made when the first motion needs it. Its unit is set before Initialize runs,
  // so that Initialize can already use it.
  if (!MoveComponent) {
    MoveComponent = &GetSceneObject().GetOrAdd<game::MoveComponent>();
    MoveComponent->SetEnabled(true);
    MoveComponent->UnitObject = this;
    MoveComponent->Initialize();
  }
  // Mode, facing, place and speed come from the data, but the jump speed is the constant above.
  MoveComponent->PustMotion(data.GetMode(), data.GetDestOrient(), destination, data.GetMoveSpeed(),
                            kJumpSpeed);
}

// Puts the unit where the mirrored data says it is. Without a transform only the mode is reset.
void IUnitObject::OnLocation() {
  PATCHABLE(this);
  if (!mDataObject || mBeEmbrace) return;
  Vector3 place(mDataObject->GetPosiX(), mDataObject->GetPosiY(), mDataObject->GetPosiZ());
  float orient = mDataObject->GetOrient();
  if (mTransform) {
    // Who climbs or hangs is not put on the ground. Place and angle are kept aside, the hang
    // starts or ends, and the return leaves the current mode untouched.
    if (IsRoleOrPlayer() && Occupations() & (Climbs | Hangs)) {
      mClimbingPos = place;
      mClimbingAngle = orient;
      if (HangComponent) IsClimbing() ? HangComponent->StartHang() : HangComponent->StopHang();
      return;
    }
    // Comes before the call of OnLocation below, which looks at moveType to decide whether to
    // search for the ground.
    if (moveType == MoveType::HANG && HangComponent) HangComponent->StopHang();
    // The role is set down without a Stop; only his automatic walk ends, and only during auto
    // fight. The others stop where they are first.
    if (AsRole()) {
      mTransform->SetPosition(place);
      if (AutoFightComponent && AutoFightComponent->AutoFight()) StopAutoMove(false, true);
    } else {
      Stop();
    }
    // A role on a path keeps the facing that the path gives him.
    if (!AsRole() || !mIsFindingPath) RotateAroundY(orient, true);
    OnLocation(place, orient);
  }
  mCurrentMotionMode = ClientConstDefine::MMODE_STOP;
}

// Puts the unit at the target at once and ends its movement. The target is taken by value because
// its height is replaced.
void IUnitObject::OnLocation(Vector3 target, float orient) {
  PATCHABLE(this, target, orient);
  constexpr float kGroundSearchHeight = 2;
  // A hanging unit keeps the given height; the ground below would pull it down.
  if (moveType != MoveType::HANG)
    target.y = NavMeshDataManager::Instance->GetGroundHeight(target, kGroundSearchHeight);
  mClimbingPos = target;
  mClimbingAngle = orient;
  if (AsRole()) {
    RoleControlManager::Instance->mRolePrePos = target;
    if (MoveComponent && MoveComponent->mIsFly) MoveComponent->StopJump();
  }
  SetIsMoving(false);
  if (!AsRole() || !mIsFindingPath) {
    // The angle is in radians around the up axis: half of pi is a quarter turn. Both fields get
    // the same rotation, so no earlier turn is left to finish.
    mtargetRotation = glm::angleAxis(orient, kUp);
    SetRotation(mtargetRotation);
  }
  SetPosition(target);
  mCurrentMotionMode = ClientConstDefine::MMODE_STOP;
  // Comes last, because the facing above depends on whether a path was still being followed.
  if (mIsFindingPath) StopAutoMove(true, true);
}

// Nothing to do for a unit in general; NpcObject, PlayerObject, PartnerNpcObject and others define
// their own.
void IUnitObject::MoveState(bool move) {
  PATCHABLE(this, move);
}
void IUnitObject::Move() {
  PATCHABLE(this);
}

// With bPlayMove off the walking animation is left out, and with bChangeOrient off the unit keeps
// its facing; a slide uses both.
void IUnitObject::Move(const Vector3& target, float speed, bool bPlayMove, bool bChangeOrient) {
  PATCHABLE(this, target, speed, bPlayMove, bChangeOrient);
  if (MoveComponent) MoveComponent->Move(target, speed, bPlayMove, bChangeOrient);
}

void IUnitObject::SetFindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool stopLast,
                                  bool includeFindPath) {
  PATCHABLE(this, pTarget, speed, sysInvoke, stopLast, includeFindPath);
  if (MoveComponent) MoveComponent->SetFindPathMove(pTarget, speed, sysInvoke, stopLast, includeFindPath);
}

// SetFindPathMove with stopLast and includeFindPath both on.
void IUnitObject::FindPathMove(const Vector3& pTarget, float speed, bool sysInvoke) {
  PATCHABLE(this, pTarget, speed, sysInvoke);
  if (MoveComponent) MoveComponent->SetFindPathMove(pTarget, speed, sysInvoke, true, true);
}

void IUnitObject::StopAutoMove(bool stop, bool callPathEnd) {
  PATCHABLE(this, stop, callPathEnd);
  if (MoveComponent) MoveComponent->StopAutoMove(stop, callPathEnd);
}

void IUnitObject::StopAutoMoveAndClearData(bool stop, bool callPathEnd) {
  PATCHABLE(this, stop, callPathEnd);
  if (MoveComponent) MoveComponent->StopAutoMoveAndClearData(stop, callPathEnd);
}

// The full stop: mode, flags, path and moveType. It is refused while the unit is embraced or moved
// by its animation, for a wedding NPC, and while QtePanel is open, so callers cannot count on the
// unit being at rest afterwards.
void IUnitObject::Stop() {
  PATCHABLE(this);
  if (mBeEmbrace || IsAnimatorMoving || (AsNpc() && NpcType == GameDefine::NPC_TYPE_MARRYNPC)) return;
  if (GUIManager::Instance && GUIManager::Instance->HasView("QtePanel")) return;
  ComeToRest();
  if (MoveComponent) MoveComponent->ClearPath(true);
  // Who hangs goes on until the server ends it. The last stop of a run may come right after a tap on "Climb".
  if (!(Occupations() & (Flies | Hangs))) moveType = MoveType::NONE;
}

// The smaller stop after a skill. Only movement by the animation holds it back; it passes false to
// ClearPath and leaves moveType alone.
void IUnitObject::SkillStop() {
  PATCHABLE(this);
  if (IsAnimatorMoving) return;
  ComeToRest();
  if (MoveComponent) MoveComponent->ClearPath(false);
}

// What Stop and SkillStop have in common; the conditions are checked by them and not here.
void IUnitObject::ComeToRest() {
  mCurrentMotionMode =
      mIsCarryState ? ClientConstDefine::MMODE_MOTION_CARRYSTOP : ClientConstDefine::MMODE_STOP;
  SetIsMoving(false);
  mIsStop2Motion = false;
  // Only a player with data gets the facing from the server; others keep theirs.
  if (!AsPlayer() || !mDataObject) return;
  // A move names the facing of the stop before it. A walker's next step turns him again; a cart that backs up
  // would be seen to go on the wrong way round.
  const bool drivesOn = mIsCarrier && mDataObject->GetMode() == ClientConstDefine::MMODE_MOTION;
  if (!drivesOn) RotateAroundY(mDataObject->GetDestOrient(), true);
}

// Carrying goes before embracing: a unit that does both is recorded as carrying.
void IUnitObject::SetCurMoveMotion() {
  PATCHABLE(this);
  mCurrentMotionMode = mIsCarryState ? ClientConstDefine::MMODE_MOTION_CARRYMOVE
                       : mEmbrace    ? ClientConstDefine::MMODE_MOTION_EMBRACE
                                     : ClientConstDefine::MMODE_MOTION;
}

// The count starts over, so each further stop puts off the check.
void IUnitObject::ResetPlayerCheckStop() {
  PATCHABLE(this);
  mPlayerCheckStop = true;
  mPlayerCheckStopIndex = 0;
}

// Waits until the count is past the limit and then stops the unit once. Were the limit 10 and each
// call worth one frame, the count would reach 11 after eleven calls and the twelfth would stop it.
void IUnitObject::PlayerCheckStop() {
  PATCHABLE(this);
  if (!mPlayerCheckStop) return;
  if (mPlayerCheckStopIndex <= mPlayerCheckStopMax) {
    // Counts the frames that Time reports and not the calls.
    mPlayerCheckStopIndex += Time::UsualFramesPassed();
    return;
  }
  mPlayerCheckStop = false;
  // During a skill the stop is given up and not put off: the mark is already cleared, and only
  // another stop order sets it again.
  if (!AnimatorComponent || AnimatorComponent->isSkill()) return;
  mPlayerCheckStopIndex = 0;
  Stop();
}

// Stops a unit that shows a running pose but has hardly moved since the last look.
void IUnitObject::VertifyMove() {
  PATCHABLE(this);
  constexpr int kPartnerFrames = 3, kFrames = 6;
  constexpr float kLeastProgress = 0.01f;
  // A partner is looked at twice as often as the rest. The others have to pass both gates, so
  // kFrames must stay a multiple of kPartnerFrames.
  if (!EveryFrames(kPartnerFrames) || !mTransform) return;
  if (!EveryFrames(kFrames) && !IsPartner(this)) return;
  // The role is looked at only while he follows a team member; at other times he may well run
  // against a wall.
  if (AsRole() && (!mDataObject || mDataObject->QueryPropInt64("TeamFollowRGUID") <= 0)) return;
  if (!IsRoleOrPlayer() && !IsNpc) return;
  // A change of 0.02 since the last look is progress and becomes the new mark. One of 0.006 counts
  // as standing still and leaves the mark where it was.
  if (glm::distance(Position(), mVertifyLastPos) > kLeastProgress) {
    mVertifyLastPos = Position();
    return;
  }
  if (!AnimatorComponent) return;
  const game::AnimatorComponent& body = *AnimatorComponent;
  bool runs = body.isRun() || body.isPatrol();
  // Roles and players have more poses that count as running. A run attack counts without question
  // if there is a state machine, and otherwise only when no attack is being played.
  if (!runs && IsRoleOrPlayer())
    runs = body.isCarryWalk() || body.isLiftWalk() || body.isEmbraceWalk() ||
           (body.isRunAttack() && (FSMComponent || !body.isAttack()));
  if (runs) Stop();
}

}  // namespace game
