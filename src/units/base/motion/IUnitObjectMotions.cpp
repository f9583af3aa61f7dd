/*
 * Carries out motion orders on one unit: a mode, a facing, a destination and speeds become a move,
 * a pose and a state. OnMoving drops the orders that do not concern the unit, stores the speed,
 * and lets PlayMotion choose by mode among helpers such as WalkTo, StopAt and Slide. The helpers
 * read the speed from MoveSpeed and leave the mode in mCurrentMotionMode for later code.
 * PlayMotion's result tells OnMoving whether a delayed stop, armed by StopAt through
 * mPlayerCheckStop, is to be dropped. The role moves by itself, so many orders pass him by.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/FlyComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "actions/states/FSMComponent.h"
#include "app/tools/GameTools.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/runtime/CPVEHurtComponent.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

// Neither an archer's shots, for which he has other steps, nor a dodge.
bool StrikesOrCasts(const IUnitObject& unit) {
  const AnimatorComponent* body = unit.AnimatorComponent.Get();
  // Without an animator the unit counts as doing neither. Roll and dash are asked first, so they
  // win even when the tests below would hold as well.
  if (!body || body->isRoll() || body->isDash()) return false;
  // A skill counts for an archer too; mIsArrow takes out only the plain attack.
  return body->isSkill() || (body->isAttack() && !unit.mIsArrow);
}

}  // namespace

// Applies one motion order. An order that comes before the scene is ready is dropped here and not
// kept for later.
void IUnitObject::OnMoving(int imode, float orient, const Vector3& vecDest, float speed, float jumpSpeed) {
  PATCHABLE(this, imode, orient, vecDest, speed, jumpSpeed);
  using enum ClientConstDefine::MOTION_MODE;
  constexpr int kLowByte = 0xFF;       // no part of the modes above it
  constexpr float kRoleLeeway = 1.5f;  // by which the server's stop may miss the role, which moves by itself
  if (!GameSceneManager::Instance->SceneReady()) return;
  // A mode above 255 loses its low byte, a smaller one stays as it is: 0x0203 becomes 0x0200,
  // while 0x0005 stays 5.
  auto mode = MOTION_MODE(imode > kLowByte ? imode & ~kLowByte : imode);

  // There is no return in this branch. The stop goes on through the checks below and, unless one
  // of them ends it, reaches PlayMotion too.
  if (mode == MMODE_STOP && FlyComponent && moveType == MoveType::FLY) {
    FlyComponent->StopFly();
    OnLocation(vecDest, orient);
  }
  // At zero speed the role obeys little. A stop 2 units away puts him there, one 1.2 away is
  // ignored as within the leeway, and of the other modes only the compelled stop and the rotation
  // go on. Orders with a speed skip this block.
  if (AsRole() && IsNearlyZero(speed)) {
    if (mode == MMODE_STOP && GameTools::Distance2D(Position(), vecDest) >= kRoleLeeway)
      return OnLocation(vecDest, orient);
    if (mode != MMODE_MOTION_COMPEL_STOP && mode != MMODE_MOTION_ROTATION) return;
  }
  if (AsPlayer() && AnimatorComponent && AnimatorComponent->isBorn()) return;
  // Has to be stored before PlayMotion, whose helpers take the speed from this field and not from
  // a parameter.
  MoveSpeed = speed;
  // Cleared before PlayMotion, because StopAt, WalkToStop and the attack stop set it again for a
  // walk that is to end at its point.
  mIsStop2Motion = false;
  // The stop modes return false. Otherwise the check that StopAt has just armed would be switched
  // off here at once.
  if (PlayMotion(mode, orient, vecDest, jumpSpeed)) mPlayerCheckStop = false;
}

// Whether the motion calls off a delayed stop.
bool IUnitObject::PlayMotion(MOTION_MODE mode, float orient, const Vector3& vecDest, float jumpSpeed) {
  using enum ClientConstDefine::MOTION_MODE;
  // The gap between two neighbouring attack-run modes. All eight must lie evenly spaced for the
  // action number below to come out right.
  constexpr int kModeStep = MMODE_MOTION_ATKMOVE2 - MMODE_MOTION_ATKMOVE1;
  // Relies on the eight modes rising from the first to the last with no other mode between them.
  bool isAttackRun = mode >= MMODE_MOTION_ATKMOVE1 && mode <= MMODE_MOTION_ATKMOVE8;
  // The role has played these itself before the server tells of them.
  if (AsRole() &&
      (isAttackRun || mode == MMODE_MOTION_ATKSTOP || mode == MMODE_MOTION_SPRINT || mode == MMODE_LOCATE))
    return false;
  if (isAttackRun) {
    // The first mode gives AtkRun_1; a mode two steps above it gives 2 + 1, that is AtkRun_3.
    ForceAction(*this, fmt::format("AtkRun_{}", (mode - MMODE_MOTION_ATKMOVE1) / kModeStep + 1), false);
    Slide(mode, orient, vecDest);
    return true;
  }

  // Null for a unit that is no NPC; the cases below use this to tell the two apart.
  NpcObject* npc = AsNpc();
  switch (mode) {
    case MMODE_STOP:
    case MMODE_MOTION_CARRYSTOP:
      StopAt(mode, orient, vecDest);
      return false;
    case MMODE_MOTION:
    case MMODE_MOTION_CARRYMOVE:
    case MMODE_MOTION_EMBRACE:
      return WalkTo(mode, vecDest);
    case MMODE_JUMP:
      // The role's own jump is not played a second time. The result is still true for him, so his
      // delayed stop is dropped as well.
      if (MoveComponent && !AsRole()) MoveComponent->OtherJump(vecDest, MoveSpeed, jumpSpeed);
      return bool(MoveComponent);
    case MMODE_JUMPTO:
      if (MoveComponent && !AsRole()) MoveComponent->SetOtherJumpTo(vecDest);
      return bool(MoveComponent);
    case MMODE_SINK:
      if (MoveComponent && AsPlayer()) MoveComponent->FallFromLedgeTo(vecDest);
      return false;
    case MMODE_LOCATE:
      mCurrentMotionMode = mode;
      OnLocation(vecDest, orient);
      return true;
    case MMODE_MOTION_HITBACK:
    case MMODE_MOTION_HITAIR:
    case MMODE_MOTION_HITGROUND:
      mCurrentMotionMode = mode;
      // The unit turns to the given facing first and then moves without changing it, so it can be
      // thrown backwards while it still looks at whoever struck it.
      RotateAroundY(orient, true);
      EnterState("FSMSTATE_HURT");
      Move(vecDest, MoveSpeed, false, false);
      return true;
    // The role comes here only for a dash; his sprint was turned away above.
    case MMODE_MOTION_SPRINT:
    case MMODE_MOTION_DASH:
      Slide(mode, orient, vecDest);
      return true;
    case MMODE_MOTION_SPURT:
      mCurrentMotionMode = mode;
      EnterState("FSMSTATE_SKILL");
      Slide(mode, orient, vecDest);
      return true;
    case MMODE_MOTION_DEAD:
      mCurrentMotionMode = mode;
      FallDead(vecDest);
      return true;
    case MMODE_MOTION_MOVE_NO_ROTATION:
      // Other units ignore the move, but the true result still drops their delayed stop.
      if (!npc) return true;
      mCurrentMotionMode = mode;
      npc->TargetDest = vecDest;
      Move(vecDest, MoveSpeed, true, false);
      return true;
    case MMODE_MOTION_ROTATION:
      // An NPC passes false here and true under MMODE_MOTION_ROTATION_IMA. Other units turn under
      // this mode only and just record the other one.
      RotateAroundY(orient, !npc);
      mCurrentMotionMode = mode;
      return true;
    case MMODE_MOTION_ROTATION_IMA:
      if (npc) RotateAroundY(orient, true);
      mCurrentMotionMode = mode;
      return true;
    case MMODE_MOTION_PASSIVE:
      ForceAction(*this, MoveAni);
      mCurrentMotionMode = mode;
      RotateAroundY(orient, true);
      Move(vecDest, MoveSpeed, true, true);
      // While this is set the role is being driven. CheckCantMove clears it once nothing holds him
      // any longer.
      if (AsRole()) RoleControlManager::Instance->mPassiveMove = true;
      return true;
    case MMODE_MOTION_DRAG:
      if (npc) npc->TargetDest = vecDest;
      mCurrentMotionMode = mode;
      Move(vecDest, MoveSpeed, false, false);
      return true;
    case MMODE_MOTION_ATKSTOP:
      mCurrentMotionMode = mode;
      RotateAroundY(orient, true);
      // A unit at rest can take the idle pose at once. One on its way keeps walking and ends at
      // the point, marked by mIsStop2Motion.
      if (!mIsMoving || !MoveComponent) {
        ForceAction(*this, "Idle");
      } else {
        mIsStop2Motion = true;
        MoveComponent->EndWalkAt(vecDest);
      }
      return true;
    case MMODE_MOTION_FIGHT_HOVER:
      // Plays the walk but keeps the facing, so the unit can circle with its eyes on something
      // else.
      mCurrentMotionMode = mode;
      Move(vecDest, MoveSpeed, true, false);
      return true;
    case MMODE_MOTION_STRIKE_SKILL_STOP:
    case MMODE_MOTION_COMPEL_STOP:
      OnLocation(vecDest, orient);
      SkillStop();
      return false;
    case MMODE_MOTION_SNATCH:
      if (FlyComponent) FlyComponent->StartFly(vecDest, MoveSpeed);
      return bool(FlyComponent);
    case MMODE_MOTION_HANDSTAND_FOLLOW:
    case MMODE_MOTION_HANDSTAND_FOLLOW_STOP:
      // Only the mode is noted; no move or pose starts here.
      mCurrentMotionMode = mode;
      return false;
    default:
      return false;
  }
}

// Starts a walk and tells whether a delayed stop is to be dropped. For the role it only records
// the mode. A unit that is neither NPC nor player skips the state change and just turns and moves.
bool IUnitObject::WalkTo(MOTION_MODE mode, const Vector3& vecDest) {
  constexpr float kLeastWalk = 0.08f;
  mCurrentMotionMode = mode;
  if (AsRole()) return false;
  if (NpcObject* npc = AsNpc()) {
    EnterState("FSMSTATE_RUN");
    npc->TargetDest = vecDest;
    npc->CancelInvokeDelay();
  } else if (PlayerObject* player = AsPlayer()) {
    // Steps under 0.08 are not worth a run: one of 0.05 returns here and leaves the delayed stop
    // armed. The distance counts height as well.
    if (glm::distance(Position(), vecDest) < kLeastWalk) return false;
    if (StrikesOrCasts(*player)) {  // and looks at its foe
      // Leaves before FSMSTATE_RUN is entered, so the strike is not replaced by a run, and moves
      // without turning to the destination.
      Move(vecDest, MoveSpeed, false, false);
      return true;
    }
    EnterState("FSMSTATE_RUN");
    // WalkToStop reads this back as mLastSpeed(), since by then the stop order has overwritten
    // MoveSpeed with its own speed.
    if (MoveComponent) MoveComponent->SetmLastSpeed(MoveSpeed);
    player->CancelInvokeDelay();
  }
  mIsCarrier ? CarrierTurn2Target(vecDest) : Turn2Target(vecDest);
  Move(vecDest, MoveSpeed, true, true);
  return true;
}

// The client shows a unit a little behind the server, so a stop usually finds it short of the point.
void IUnitObject::StopAt(MOTION_MODE mode, float orient, const Vector3& vecDest) {
  // A stop 0.5 away ends on the spot, one 2.5 away is walked to, and one 6 away puts the unit
  // there directly.
  constexpr float kTooFarToWalk = 4, kNearEnough = 1;
  if (AsNpc() && mDataObject->QueryPropByte("CurState") == ClientConstDefine::AI_STATE_BORN) return;
  // A patrol NPC that is no LocalUnitObject counts as already at the point, however far off it is,
  // so it is neither walked nor put there by the distance rule.
  bool isServerPatrol =
      AsNpc() && Script() == GameDefine::NPC_SCRIPT::PatrolNpc && !dynamic_cast<LocalUnitObject*>(this);
  bool lagsBehind = AsPlayer() || AsNpc();
  float distance = lagsBehind && !isServerPatrol ? GameTools::Distance2D(Position(), vecDest) : 0;
  if (distance >= kNearEnough) {
    // A check still armed by an earlier stop would call Stop in the middle of the walk that begins
    // here.
    mPlayerCheckStop = false;
    if (distance < kTooFarToWalk) return WalkToStop(orient, vecDest);
    mCurrentMotionMode = mode;
    return OnLocation(vecDest, orient);
  }

  // From here on the unit is near enough, and a carrying stop is recorded as a plain one too.
  mCurrentMotionMode = ClientConstDefine::MMODE_STOP;
  RotateAroundY(orient, true);
  if (!lagsBehind) return Stop();
  // Arms PlayerCheckStop, which calls Stop some frames later unless another motion calls it off
  // first.
  ResetPlayerCheckStop();
  if (MoveComponent && MoveComponent->mIsFly) MoveComponent->EndFlightAt(vecDest);
  const bool lands = MoveComponent && AnimatorComponent && AnimatorComponent->isJumpEnd();
  // CloseUpTo is asked only of a unit that is just landing. If it takes the point, the walk is not
  // ended a second time.
  if (!(lands && MoveComponent->CloseUpTo(vecDest)) && mIsMoving && MoveComponent) {
    mIsStop2Motion = true;
    MoveComponent->EndWalkAt(vecDest);
  }
  if (AsNpc() && Script() == GameDefine::NPC_SCRIPT::ConvoyNpc) {
    // Puts the NPC on the exact point with the yaw it has now. ToEuler gives degrees while
    // OnLocation wants radians.
    OnLocation(vecDest, glm::radians(ToEuler(Rotation()).y));
    Stop();
  }
}

// Covers the last stretch, between 1 and 4 units, on foot if the pose, the height and the speed
// allow it, and otherwise puts the unit on the point.
void IUnitObject::WalkToStop(float orient, const Vector3& vecDest) {
  constexpr float kTooFastToWalk = 5, kTooHighToWalk = 1.5f;
  // The unit is still under way, so the mode has to be one of moving; OnLocation below sets it
  // back to a stop.
  SetCurMoveMotion();
  mIsStop2Motion = true;
  game::AnimatorComponent* body = AnimatorComponent.Get();
  // Only a rise counts. From height 10 a point at 12 is too high to walk to, one at 7 is not.
  const bool isAbove = vecDest.y - Position().y > kTooHighToWalk;
  if (!isAbove && body && (body->isIdle() || body->isFightIdle() || body->isRun())) {
    Turn2Target(vecDest);
    if (!MoveComponent) return;
    // MoveSpeed is here the speed that came with the stop order. The walk itself uses the speed of
    // the last walk.
    if (!body->isRoll() && !body->isDash() && MoveSpeed < kTooFastToWalk)
      return Move(vecDest, MoveComponent->mLastSpeed(), true, true);
  }
  OnLocation(vecDest, orient);
}

// Moves the unit without the walking animation. It turns to orient first and Move leaves the
// facing alone, so the slide may go in another direction than the unit looks.
void IUnitObject::Slide(MOTION_MODE mode, float orient, const Vector3& vecDest) {
  mCurrentMotionMode = mode;
  RotateAroundY(orient, true);
  Move(vecDest, MoveSpeed, false, false);
}

// Ends what the unit was doing before the death motion starts, so that the two do not pull it in
// different directions. A boss gets no death motion.
void IUnitObject::FallDead(const Vector3& vecDest) {
  Stop();
  if (CPVEHurtComponent) CPVEHurtComponent->Stop();
  if (ScriptAnimCompnent && !IsBoss) ScriptAnimCompnent->PlayDeadMotion(Position(), vecDest, MoveSpeed);
  if (MoveComponent) MoveComponent->SetStepOffset(0);
}

// A unit without a state machine skips the change, so callers need not test for one.
void IUnitObject::EnterState(const std::string& state) {
  if (FSMComponent) FSMComponent->EnterState(state);
}

}  // namespace game
