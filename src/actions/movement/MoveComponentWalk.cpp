/*
 * Moves a unit frame by frame along one straight segment. Move with a target lays the segment out:
 * start, distance and the waypoints in mMovePosList, with mCurMovePosIndex at the next one.
 * UpdateMove runs each frame, hands a unit in the air to the jump code and otherwise calls Move
 * without arguments, which takes a step towards the waypoint, reports it for the own role, looks
 * for a ledge and moves the index on. At the end FinishSegment asks the path for its next corner
 * or stops the unit. All lengths along the segment are measured without height.
 */
#include "actions/movement/MoveComponent.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/Status.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "engine/core/math/Motion.h"
#include "engine/physics/Physics.h"
#include "engine/render/Layers.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/kinds/npcs/TrajactoryNpcObject.h"
#include "units/shared/Surroundings.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

using Motion = ClientConstDefine::MOTION_MODE;

constexpr float kArrival = 0.3f;         // this near to a waypoint, the unit has reached it
constexpr float kNegligible = 0.1f;      // a way this short neither turns the unit nor gets a waypoint
constexpr float kLongestSegment = 2000;  // that follows the ground
constexpr float kReportedStep = 0.025f;
constexpr float kLedgeHeight = 0.7f;
constexpr float kOvershootingSpeed = 30;
constexpr int kPathCheckFrames = 5;
const Vector3 kNowhere(std::numeric_limits<float>::infinity());

bool HasCovered(float walked, float length) {
  // With a length of 5 the unit is there once it has walked more than 4.7. A segment shorter than
  // 0.3 counts as covered before the first step.
  return walked > length - kArrival;
}

bool IsInLogicState(const IUnitObject& unit, const std::string& state) {
  return unit.FSMComponent && unit.FSMComponent->InState(state);
}

Quaternion Facing(const Vector3& from, const Vector3& to) {
  // atan2 counts from the x axis towards z, a yaw from the z axis towards x, hence the 90 minus. A
  // goal straight along z gives 90 - 90 = 0, one along x gives 90 - 0 = 90.
  return FromEuler({0, 90 - glm::degrees(std::atan2(to.z - from.z, to.x - from.x)), 0});
}

}  // namespace

// The modes in which something other than the unit's own will moves it. They let Move go on for a
// unit that can't act, and keep ReportStep silent.
bool MoveComponent::IsPushed() const {
  const Motion mode = UnitObject->CurrentMotionMode();
  return mode == Motion::MMODE_MOTION_PASSIVE || mode == Motion::MMODE_MOTION_DRAG ||
         mode == Motion::MMODE_MOTION_HITBACK || mode == Motion::MMODE_MOTION_HITAIR ||
         mode == Motion::MMODE_MOTION_HITGROUND || mode == Motion::MMODE_MOTION_DEAD;
}

void MoveComponent::Move(const Vector3& target, float speed, bool bPlayMove, bool bChangeOrient) {
  PATCHABLE(this, target, speed, bPlayMove, bChangeOrient);
  IUnitObject& unit = *UnitObject;
  // Only a unit that can neither move nor turn is stopped. One that can still turn gets its
  // segment and its new direction; PrepareRoleStep then holds back the own role's step.
  if (unit.CantMove() && unit.CantRotate() && !IsPushed()) return unit.Stop();

  unit.SetmMoveType(GameDefine::MoveType::MOVE);
  if (!IsMoving()) unit.mVertifyLastPos = kNowhere;  // or it may be stopped before its first step
  SetIsMoving(true);
  bool hasOwnSpeed = unit.Script() == GameDefine::NPC_SCRIPT::ConvoyNpc && unit.DataObject();
  SetmSpeed(hasOwnSpeed ? unit.DataObject()->QueryPropFloat("MoveSpeed") : speed);

  // The parameter is a reference and may point to a field that is overwritten below or changed by
  // a listener, so the copy is used from here on.
  const Vector3 from = unit.Position(), to = target;
  this->target = to;
  // Start gets the height of the goal, which leaves the height out of the distance: from (0, 0, 0)
  // to (3, 5, 4) it is 5, not 7.07.
  start = {from.x, to.y, from.z};
  distance = glm::distance(start, to);
  GetTowPosSectionPoint(start, to, distance);
  // Entry 0 of the list is the start itself, so the first waypoint to walk to is entry 1.
  mCurMovePosIndex = 1;

  if (!unit.AsRole() || (unit.FSMComponent && !IsInLogicState(unit, FSMDefine::FSMSTATE_HURT)))
    moveListener(bPlayMove);
  // A way this short gives no reliable direction, and a cart isn't turned by its goal but in
  // TurnRole.
  if (!bChangeOrient || unit.mIsCarrier || distance <= kNegligible) return;
  unit.SettargetRotation(Facing(from, to));
  if (TurnsAtOnce()) unit.SetRotation(unit.targetRotation());
}

bool MoveComponent::TurnsAtOnce() {
  static constexpr std::string_view kScripts[] = {"SummonNpc", "MapNpc", "GuideNpc", "QuestFlowNpc"};
  IUnitObject& unit = *UnitObject;
  if (unit.isHandStand != 0) return true;
  return unit.IsNpc &&
         (unit.IsCopy || dynamic_cast<PatrolNpcObject*>(&unit) || Contains(kScripts, unit.Script()));
}

// A unit with a controller gets a waypoint on the ground at each whole unit of length.
void MoveComponent::GetTowPosSectionPoint(const Vector3& start, const Vector3& end, float distance) {
  // A length of 3.05 gives the start, points at 1 and 2, and the end: at 3 only 0.05 would be
  // left, so the last piece is 1.05 long. A segment of 2001 or more gets just its start and end.
  // The test of moveDistance keeps the loop from running forever when the direction has no length.
  PATCHABLE(this, start, end, distance);
  mMovePosList.assign(1, start);
  if (mCharacterCtrl) {
    normalStep = Normalized(end - start);
    moveDistance = normalDistance = glm::length(normalStep);
    nextPos = start + normalStep;
    while (moveDistance > 0 && distance - moveDistance > kNegligible &&
           distance - moveDistance < kLongestSegment) {
      nextPoint = OnGround(nextPos);
      mMovePosList.push_back(nextPoint);
      nextPos += normalStep;
      moveDistance += normalDistance;
    }
  }
  mMovePosList.push_back(end);
}

void MoveComponent::UpdateMove() {
  PATCHABLE(this);
  if (!UnitObject) return;
  // Dropping the waypoints, and not just skipping the frame, keeps the role from walking on to its
  // old goal after the scene.
  if (UnitObject->AsRole() && InCutscene()) return DropWaypoints();  // the others walk on
  if (UnitObject->mMoveType() == GameDefine::MoveType::FLY) return;
  // Comes before the choice between air and ground, so a path that begins here takes its first
  // step in the same frame.
  if (EveryFrames(kPathCheckFrames)) ResumePathMove();
  if (!UnitObject) return;  // a story's copy ends with its path

  IUnitObject& unit = *UnitObject;
  if (unit.CurrentMotionMode() == Motion::MMODE_MOTION && !mMovePosList.empty() && unit.AsNpc() &&
      Animation() && Animation()->isIdle() && IsPartner(&unit) && unit.MasterRole())
    Animation()->PartnerNpcObjectMoveRun();
  const bool isInTheAir = mCharacterCtrl && mIsFly;
  if (!isInTheAir) unit.VertifyMove();  // at the top of a jump he hardly gets on

  if (unit.AsRole() && GameTools::TimeScale() < 1) return;
  // Until the ground can carry a unit, one with a controller neither walks nor falls.
  if (mCharacterCtrl && !NavMeshDataManager::Instance->ApplyGravity()) return;
  // While it flies, the jump code alone moves the unit. Its segment stays as it is.
  if (isInTheAir) return unit.AsRole() ? UpdateJump() : UpdateOtherJump();
  if (unit.IsMoving() || unit.IsFindingPath()) {
    Move();
  } else if (RoleObject* role = unit.AsRole()) {
    TurnRole(*role);  // after a flick of the stick he finishes his turn in his last strides
  }
}

// Begins a path move that waits, and sets a unit walking again that has fallen idle on its path.
void MoveComponent::ResumePathMove() {
  IUnitObject& unit = *UnitObject;
  if (!unit.AsRole() && !(unit.IsNpc && unit.IsCopy) && !dynamic_cast<LocalUnitObject*>(&unit)) return;
  CheckFindPathMove();
  const Ref animation = Animation();
  // A path that wasn't found ends with the next step, and would leave the unit running on the spot.
  if (!animation || !unit.IsFindingPath() || (mFindingPaths.empty() && !unit.IsMoving())) return;
  if (unit.AsRole()) {
    if (animation->isIdle() || animation->isFightIdle() || animation->isJumpEnd() || animation->isHandstand())
      unit.isHandStand != 0 ? animation->PlayerHandstandWalk() : animation->PlayRun();
  } else if (dynamic_cast<PatrolNpcObject*>(&unit) && animation->isIdle()) {
    animation->Force("Patrol");
  }
}

void MoveComponent::Move() {
  PATCHABLE(this);
  if (!UnitObject) return;
  IUnitObject& unit = *UnitObject;
  if (!unit.IsEmptyRes() && !unit.AnimatorComponent) return;
  RoleObject* role = unit.AsRole();
  // The role is prepared before the list is tested, so it turns towards its direction even when it
  // has no waypoints.
  if ((role && !PrepareRoleStep(*role)) || !mMovePosList.IsThere()) return;

  const Vector3 from = unit.Position();
  mCurMovePosIndex = std::max(mCurMovePosIndex, 1);
  // Start follows the unit's height, so that climbing a slope doesn't count as progress along the
  // segment.
  start.y = from.y;
  moveDistance = glm::distance(start, from);
  if (HasCovered(moveDistance, distance) || !HasWaypoint()) return FinishSegment();

  const Vector3& waypoint = mMovePosList[mCurMovePosIndex];
  // The direction is taken anew from the present place in each step, so a unit that was pushed
  // aside heads back to its waypoint.
  normalStep = Normalized({waypoint.x - from.x, 0, waypoint.z - from.z});
  if (role && !NavMeshDataManager::Instance->ApplyGravity())
    return Log::Information("scene is not loaded! do not move!==========================");
  // After a false the path and its request are gone, and there is nothing left to report or to
  // pass.
  if (!TakeStep()) return;
  if (role) {
    ReportStep(*role, from);
    // From here on the fall moves the role, so the waypoints are left alone.
    if (FallFromLedge(from.y)) return;
  }
  PassWaypoints();
}

bool MoveComponent::HasWaypoint() const {
  return mCurMovePosIndex >= 1 && mCurMovePosIndex < int(mMovePosList.size());
}

// Whether the own role takes its step.
bool MoveComponent::PrepareRoleStep(RoleObject& role) {
  // The role stands idle with nothing to walk to, yet would go on stepping through old waypoints.
  if (!role.IsMoving() && !role.IsFindingPath() && IsInLogicState(role, FSMDefine::FSMSTATE_IDLE) &&
      role.CurrentMotionMode() == Motion::MMODE_STOP) {
    role.Stop();
    return false;
  }
  if (role.mIsInCollision()) {
    RaiseEvent(ClientEventDefine::BreakAutoPath);
    return false;
  }
  // A buff's pose holds him up on his path. On a run it has ended his step.
  if (role.IsFindingPath() && IsInLogicState(role, FSMDefine::FSMSTATE_BUFF) && !IsPushed()) return false;
  // Turning comes before the test of CantMove, so a role that is held in place can still turn.
  TurnRole(role);
  // CanBeMove lets a role take its step although it can't move by itself.
  if (!role.CantMove() || role.CanBeMove()) return true;
  // Otherwise it would go on running on the spot while it is held.
  if (IsInLogicState(role, FSMDefine::FSMSTATE_RUN) && !RoleControlManager::Instance->mPassiveMove &&
      Animation())
    Animation()->Force(ActionDefine::Idle);
  return false;
}

void MoveComponent::TurnRole(RoleObject& role) {
  const Ref animation = Animation();
  bool walks = animation && (animation->isRun() || animation->isBackSkill() || animation->isCarryWalk() ||
                             animation->isLiftWalk() || animation->isEmbraceWalk());
  if (!walks && !role.mIsCarrier) return;

  if (!role.mIsCarrier || role.isLiftState || role.isLinkHideStatus)
    return role.SetRotation(role.NextRotation());
  // Without a press the cart's wanted direction becomes its present one, or it would go on turning
  // after the release.
  if (!RoleControlManager::Instance->mIsPress) return role.SettargetRotation(role.Rotation());
  const float share = float(Time::Delta()) * role.mCarrierRotateSpeed;
  role.SetRotation(motion::Turn(role.Rotation(), role.targetRotation(), share));
}

// False when a wall has ended the unit's path.
bool MoveComponent::TakeStep() {
  IUnitObject& unit = *UnitObject;
  // Move has to have measured moveDistance just before. With 0.4 left of the segment, a frame of
  // 0.5 s at speed 5 moves the unit by 0.4 and not by 2.5.
  const float seconds = 1 / Status::FPS();
  // However long the frame, it doesn't go past the segment's end.
  step = normalStep * std::min(seconds * mSpeed(), distance - moveDistance);
  if (!CharacterEnabled()) {
    Vector3 from = unit.Position(), to = from + step;
    // The height of a living unit is taken from the place it leaves and so trails by one step; a
    // dead one takes it from the place it gets to.
    to.y = (unit.IsDead() ? OnGround(to) : OnGround(from, 1)).y;
    unit.SetPosition(to);
    return true;
  }

  // The pull downwards keeps the controller in touch with the ground. Without it a walk on level
  // ground could report no contact, which FallFromLedge takes for a ledge.
  step.y = std::min(seconds, float(Time::kUsualFrame)) * gravity;  // a slow frame's would reach below a ledge
  mCFlag = mCharacterCtrl->Move(step);
  // Only a wall met while standing on the ground ends a path. Touching a side alone doesn't, and
  // neither does a wall met by a unit without a path.
  if (!unit.IsFindingPath() || mCFlag != (kCollidedSides | kCollidedBelow)) return true;
  ClearPathPoint();
  StopAutoMoveAndClearData(true, true);
  if (unit.mFollowGuid == 0) ShowTip(TextData::GetText("UI_goto_02"));
  return false;
}

// The server knows of the moves that it has ordered.
void MoveComponent::ReportStep(RoleObject& role, const Vector3& from) {
  Motion mode = role.CurrentMotionMode();
  if (IsPushed() || mode == Motion::MMODE_MOTION_DASH || mode == Motion::MMODE_MOTION_SPURT) return;
  if (Animation() && Animation()->isRunAttack()) return;  // RoleControlManager reports where it also shoots
  if (role.mQteType == RoleObject::kQteWalking || glm::distance(from, role.Position()) <= kReportedStep)
    return;
  RoleControlManager::Instance->SendPosition2Server(from, role.Position(), mSpeed(),
                                                    role.mCarrierRotateSpeed);
}

// From the height before the step, which has pressed the role down.
bool MoveComponent::FallFromLedge(float height) {
  IUnitObject& role = *UnitObject;
  // Only the server's orders set the mode, so a role that the player steers may have none.
  const Motion mode = role.CurrentMotionMode();
  const bool isSteered = JoystickMoves() && (mode == Motion::MMODE_MOTION || mode == Motion::MMODE_STOP);
  if (!isSteered && !(role.IsFindingPath() && mode == Motion::MMODE_MOTION)) return false;
  // An enabled controller that touched something isn't over a ledge. Without a controller there
  // are no contacts, so the height below decides alone.
  if (CharacterEnabled() && mCFlag != kCollidedNowhere) return false;
  // Ground 0.5 lower is simply walked down to; ground 1 lower starts a fall.
  if (height - OnGround(role.Position()).y <= kLedgeHeight) return false;

  if (!CharacterEnabled()) SetCharacterEnabled(true);
  mGravity = mGravityConf;
  const float seconds = 1 / Status::FPS(), fallen = DistanceS(0, seconds, mGravity);
  // Replaces the downward press of the step by the first frame of a real fall. With mGravity at
  // -10 and a frame of 0.1 s the role ends 0.05 below its old height, and mJumpSpeed becomes -1.
  mCharacterCtrl->Move(kUp * (height + fallen - role.Position().y));
  mJumpSpeed = SpeedVt(0, seconds, mGravity);
  mIsFly = mIsDown = true;
  // Set before ReportFall, which sends it. With mIsDown set, UpdateJump goes straight to the fall
  // in the next frame.
  mIsJump = ClientConstDefine::STEP_1;
  ReportFall();
  if (Animation()) Animation()->PlayJumpDown(true);
  return true;
}

void MoveComponent::PassWaypoints() {
  IUnitObject& unit = *UnitObject;
  const Vector3 position = unit.Position();
  // With waypoints 1 apart and the index at 1, a unit at 0.8 moves the index to 2 and leaves the
  // loop. One that a long step took to 2.5 passes the waypoints at 1 and 2, and the index stops at
  // 3, as 0.5 of that piece isn't enough.
  while (HasWaypoint()) {
    const Vector3 passed = mMovePosList[mCurMovePosIndex - 1], next = mMovePosList[mCurMovePosIndex];
    pieceDistance = GameTools::Distance2D(passed, next);
    moveDistance = GameTools::Distance2D(passed, position);
    if (!HasCovered(moveDistance, pieceDistance)) break;
    ++mCurMovePosIndex;
    if (moveDistance <= pieceDistance) break;  // only a long step passes several
  }
  if (mSpeed() <= kOvershootingSpeed) return;
  start.y = position.y;
  // A very fast unit may be beyond its goal by now and is put back on it, unless more corners
  // follow.
  if (glm::distance(start, position) <= distance || !mFindingPaths.empty()) return;
  unit.SetPosition(target);
  unit.SetCurrentMotionMode(Motion::MMODE_STOP);
}

void MoveComponent::FinishSegment() {
  IUnitObject& unit = *UnitObject;
  unit.SetCurrentMotionMode(Motion::MMODE_STOP);
  // The path decides what comes next, so the unit isn't stopped between two corners.
  if (unit.IsFindingPath()) return WalkOnPath();
  if (unit.mIsStop2Motion && !unit.AsRole() && !dynamic_cast<TrajactoryNpcObject*>(&unit)) unit.Stop();
}

// Here nextPos is a way to add to the present place, not a place.
void MoveComponent::Move(const Vector3& nextPos) {
  PATCHABLE(this, nextPos);
  const Vector3 from = UnitObject->Position();
  if (!CharacterEnabled()) return UnitObject->SetPosition(from + nextPos);
  mCFlag = mCharacterCtrl->Move(nextPos);
  // Against a wall alone, the unit returns to where it was, raised by a step's height, so that the
  // next call may get over a low edge.
  if (mCFlag == kCollidedSides) UnitObject->SetPosition(from + kUp * mCharacterCtrl->stepOffset);
}

// Takes a way, too, and returns where the unit ends up: its old place if the mesh refuses the new
// one.
Vector3 MoveComponent::DirectMove(const Vector3& nextPos) {
  PATCHABLE(this, nextPos);
  IUnitObject& unit = *UnitObject;
  const Vector3 from = unit.Position(), to = OnGround(from + nextPos);
  if (!NavMeshDataManager::Instance->ValidPointForAutoFight(from, to)) return from;
  if (!CharacterEnabled()) {
    unit.SetPosition(to);
    return to;
  }

  static const uint32_t kObstacles = Layers::Mask({"Default", "Build", "Ground", "AirWall"});
  Vector3 way = to - from;
  // The line is cast at the height of a step, so that what the controller can climb doesn't count
  // as an obstacle.
  Vector3 knee = from + kUp * mCharacterCtrl->stepOffset;
  if (auto hit = Physics::CastLine(knee, knee + way, kObstacles)) {
    Vector3 level = GameTools::GetPosXZ(hit->point - knee);
    // Stops 0.1 before the obstacle: a hit 0.5 ahead leaves a way of 0.4, and one 0.05 ahead
    // leaves none instead of a way back.
    way = Normalized(level) * std::max(glm::length(level) - kNegligible, 0.f);
  }
  mCharacterCtrl->Move(way);
  // Read back from the unit, since the controller may have got less far than the way asked for.
  return unit.Position();
}

Vector3 MoveComponent::TryMove(const Vector3& target, bool& isBlocked, bool doneAvoid,
                               bool doDynamicCollision, bool isAbsHeight) {
  PATCHABLE(this, target, isBlocked, doneAvoid, doDynamicCollision, isAbsHeight);
  // Set in any case, so the caller needn't initialise it. Unless a script replaces the method, the
  // answer is the target itself.
  isBlocked = false;
  return target;
}

}  // namespace game
