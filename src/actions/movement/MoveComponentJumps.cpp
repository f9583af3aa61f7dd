#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "app/log/Status.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/math/Motion.h"
#include "engine/scene/Time.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

using JumpStep = ClientConstDefine::JUMP_STEP_MODE;

// They report the own role's first and second rise.
const std::string kFirstRiseTimer = "refreshJumpTo1", kSecondRiseTimer = "refreshJumpTo2";

constexpr float kNoHighPoint = -1000;
constexpr float kReportedForwardSpeed = 4.5f;
constexpr float kLongestForecast = 60;
constexpr float kStuck = 1e-6f;
// Another unit is seen up to half a metre behind, and its goal is 1.4 m ahead when it flies forward.
constexpr float kJumpsForward = 0.8f;
constexpr float kNoticedTurn = 0.5f;  // between two directions of length 1; some 30 degrees
constexpr int kSidesAndBelow = kCollidedSides | kCollidedBelow;

bool IsRise(JumpStep step) {
  return step == JumpStep::STEP_1 || step == JumpStep::STEP_2;
}

float LaunchSpeed(const IUnitObject& unit, JumpStep step) {
  return step == JumpStep::STEP_1 ? unit.JumpStep1Speed + unit.JumpStep1SpeedAdd
                                  : unit.JumpStep2Speed + unit.JumpStep2SpeedAdd;
}

// The one integrator of all jumps, falls and forecasts: the way up within the time. It updates the speed.
float Climb(float& speed, float seconds, float gravity) {
  float way = MoveComponent::DistanceS(speed, seconds, gravity);
  speed = MoveComponent::SpeedVt(speed, seconds, gravity);
  return way;
}

}  // namespace

float MoveComponent::DistanceS(float v, float t, float a) {
  PATCHABLE(v, t, a);
  return v * t + t * a * t * 0.5f;
}

float MoveComponent::SpeedVt(float v, float t, float a) {
  PATCHABLE(v, t, a);
  return t * a + v;
}

void MoveComponent::StartJump() {
  PATCHABLE(this);
  IUnitObject& role = *UnitObject;
  const Ref animation = Animation();
  if (mIsDown || (animation && animation->isJumpEnd())) return;
  role.SetmMoveType(GameDefine::MoveType::JUMP);
  SetCharacterEnabled(true);
  if (role.IsDead()) {
    mIsJump = JumpStep::STEP_0;
    return;
  }
  if (mIsJump == JumpStep::STEP_2 || !animation) return;

  const bool isSecond = mIsJump == JumpStep::STEP_1;
  mIsFly = true;
  mIsJump = isSecond ? JumpStep::STEP_2 : JumpStep::STEP_1;
  mJumpSpeed = mToServerJumpSpeed = LaunchSpeed(role, mIsJump);
  mFlySpeed = mToServerFlySpeed = role.JumpSpeed + role.JumpSpeedAdd;
  mGravity = isSecond ? mGravityConf2 : mGravityConf;
  mfallOff = false;
  mHighPoint = kNoHighPoint;
  mStartDownSpeed = 0;
  if (!isSecond) role.StopAutoMove(true, true);
  mReportedFlight = Flight();

  TimerManager& timers = *TimerManager::Instance;
  if (timers.HasTimer(JUMP_STATE_KEY_TIMER)) timers.RemoveTimer(JUMP_STATE_KEY_TIMER);
  auto goOnReporting = [&](const std::string& timer) {
    timers.AddRepeatTimer(timer, deltar, -1, {this, &MoveComponent::sendPosToServer});
  };
  isSecond ? timers.RemoveTimer(kFirstRiseTimer, true) : goOnReporting(kFirstRiseTimer);
  GameCommand::SendJumpToServer(ClientConstDefine::MMODE_JUMP, role.Position(),
                                TryJump(mIsJump, deltar, mJumpSpeed, mGravity, mFlySpeed), mToServerFlySpeed,
                                mToServerJumpSpeed, std::abs(mGravity), mIsJump);
  if (isSecond) {
    goOnReporting(kSecondRiseTimer);
    return animation->PlayTwoJump();
  }
  JoystickMoves() ? animation->PlayJump() : animation->PlayJumpLocal();
}

Vector3 MoveComponent::TryJump(JUMP_STEP_MODE trystate, float spendtime, float tJumpSpeed, float tGravity,
                               float tFlySpeed, float x, float y, float z) {
  PATCHABLE(this, trystate, spendtime, tJumpSpeed, tGravity, tFlySpeed, x, y, z);
  if (!UnitObject) {
    RemoveRiseTimers();
    return Vector3(0);
  }
  Vector3 point = UnitObject->Position(), probe = point;
  for (float left = std::min(spendtime, kLongestForecast); left > 0; left -= perupdate) {
    const float ground = OnGround(probe).y;  // for scripts: the server wants the arc as if there were none
    if (!IsRise(trystate)) continue;
    // By a usual frame's time, not the step's: the server expects that.
    point += Flight() * float(Time::kUsualFrame) * tFlySpeed;
    point.y += Climb(tJumpSpeed, std::min(left, perupdate), tGravity);
    probe = {point.x, std::max(point.y, ground), point.z};
  }
  return point;
}

// Where the own role flies to, straight up or with length 1. As in a run, the body turns there after it. A
// cart flies on along its last step, which may be backwards.
Vector3 MoveComponent::Flight() const {
  if (!JoystickMoves()) return Vector3(0);
  return UnitObject->mIsCarrier ? normalStep : UnitObject->targetRotation() * kForward;
}

void MoveComponent::sendPosToServer(const ValueList& args) {
  PATCHABLE(this, args);
  if (!UnitObject || !IsRise(mIsJump)) return;
  mReportedFlight = Flight();
  GameCommand::SendJumpToServer(ClientConstDefine::MMODE_JUMPTO, UnitObject->Position(),
                                TryJump(mIsJump, deltar, mJumpSpeed, mGravity, kReportedForwardSpeed),
                                mToServerFlySpeed, mToServerJumpSpeed);
}

void MoveComponent::RemoveRiseTimers() {
  if (!TimerManager::Instance) return;
  TimerManager::Instance->RemoveTimer(kFirstRiseTimer, true);
  TimerManager::Instance->RemoveTimer(kSecondRiseTimer, true);
}

void MoveComponent::UpdateJump() {
  PATCHABLE(this);
  IUnitObject& unit = *UnitObject;
  if (unit.IsDead()) {
    mIsJump = JumpStep::STEP_0;
    return;
  }
  if (!Animation() || !mCharacterCtrl) return;
  time = 1 / Status::FPS();
  if (mIsDown) {
    FallStep();
    if (mCFlag != kCollidedBelow) return;
    StopJump();
    mfMoveSpeed = DEFAULT_CLIENT_MOVESPEED;
    ReportLanding();
    return unit.BreakCarryAction();
  }
  if (!IsRise(mIsJump)) return;
  if (JoystickMoves()) TurnInAir();
  const Vector3 flight = Flight();
  RiseStep(flight * mFlySpeed * time, time);
  // Until the next regular report the others would see it fly on.
  if (!mIsDown && glm::distance(flight, mReportedFlight) > kNoticedTurn) sendPosToServer({});
}

void MoveComponent::TurnInAir() {
  const AnimatorComponent& animation = *Animation();
  RoleObject* role = OwnRole();
  if (!role) return;
  if (role->mIsCarrier) {
    if (role->mIsPress()) TurnRole(*role);
  } else if (animation.isRun() || animation.isBackSkill() || animation.isCarryWalk() || animation.isJump() ||
             animation.isLiftWalk()) {
    role->SetRotation(role->mIsArrow ? role->targetRotation() : role->NextRotation());
  }
}

void MoveComponent::UpdateOtherJump() {
  PATCHABLE(this);
  if (!UnitObject || !UnitObject->Transform() || !mCharacterCtrl) return;
  time = 1 / Status::FPS();
  if (!mIsDown) {
    if (!IsRise(mIsJump)) return;
    const float way = mFlySpeed * time;
    const bool fliesOn = changePos;
    RiseStep(fliesOn ? normalStep * way : WayToGoal(way), float(Time::Delta()));
    if (!mIsFly && !fliesOn) CloseUpTo(mOtherJumpGoal);
    return;
  }
  OtherFallStep();
  if (mCFlag != kCollidedBelow) return;
  StopJump();
  UnitObject->BreakCarryAction();
}

void MoveComponent::FallStep() {
  IUnitObject& unit = *UnitObject;
  const Vector3 before = unit.Position();
  mCFlag = mCharacterCtrl->Move(kUp * Climb(mJumpSpeed, time, mGravity));
  if (glm::distance(before, unit.Position()) < kStuck) {
    unit.SetPosition(OnGround(before, 2));
    mCFlag = kCollidedBelow;
  } else if (mCFlag == kCollidedSides) {
    unit.SetPosition({before.x, unit.Position().y, before.z});
  }
}

// To the ground below his middle: another player is wider than his own client knows him, and would rest on an
// edge that he has passed.
void MoveComponent::OtherFallStep() {
  IUnitObject& unit = *UnitObject;
  Vector3 place = unit.Position();
  const float ground = OnGround(place).y;
  place.y = std::max(place.y + Climb(mJumpSpeed, time, mGravity), ground);
  mCFlag = place.y > ground ? kCollidedNowhere : kCollidedBelow;
  unit.SetPosition(place);
}

// A frame of the arc, up and down, until something is in its way.
void MoveComponent::RiseStep(Vector3 motion, float seconds) {
  IUnitObject& unit = *UnitObject;
  const Vector3 before = unit.Position();
  motion.y += Climb(mJumpSpeed, seconds, mGravity);
  mCFlag = mCharacterCtrl->Move(motion);
  if (mCFlag == kCollidedSides || (mCFlag == kSidesAndBelow && unit.AsRole()))
    unit.SetPosition({before.x, unit.Position().y, before.z});

  if (mCFlag == kCollidedAbove || mCFlag == (kCollidedAbove | kCollidedSides) || mCFlag == kSidesAndBelow) {
    if (Animation()) Animation()->PlayJumpDown(false);
    BeginFall();
    mJumpSpeed = std::min(mJumpSpeed, 0.f);
    mFlySpeed = std::min(mFlySpeed, 0.f);
    return;
  }
  if (mCFlag == kCollidedBelow) {
    if (!unit.AsRole() && HasPassedEdge()) return BeginFall();
    StopJump();
    if (unit.AsRole()) ReportLanding();
    TimerCallBack({});
  }
  TrackApex();
}

// Whether another unit would rest on an edge for its width alone. Who jumps up onto a ledge touches its edge,
// too, but has ground where he flies to; and who stands at the edge may come down there again.
bool MoveComponent::HasPassedEdge() const {
  const bool isOnTheSpot = normalStep == Vector3(0);
  if (isOnTheSpot && UnitObject->Position().y - mTakeOffHeight <= mCharacterCtrl->stepOffset) return false;
  auto isInTheAir = [this](const Vector3& place) {
    const float height = UnitObject->Position().y;
    return height - OnGround({place.x, height, place.z}).y > mCharacterCtrl->stepOffset;
  };
  return isInTheAir(UnitObject->Position()) &&
         isInTheAir(mOtherJumpGoal + normalStep * mCharacterCtrl->Radius());
}

void MoveComponent::TrackApex() {
  float height = UnitObject->Position().y;
  mHighPoint = std::max(mHighPoint, height);
  if (height >= mHighPoint || mfallOff) return;
  mfallOff = true;
  if (Animation()) Animation()->PlayJumpDown(false);
}

void MoveComponent::OnControllerColliderHit(const ControllerHit& hit) {
  PATCHABLE(this, hit);
  if (!mIsFly || mIsDown || !UnitObject) return;
  if (mCFlag != kCollidedSides && mCFlag != kCollidedAbove && mCFlag != kSidesAndBelow) return;
  // Another player, who is wider than his own client knows him, touches the wall at which he only stands.
  const bool isSeenOnTheSpot = !OwnRole() && !changePos;
  if (isSeenOnTheSpot && mCFlag != kCollidedAbove) return;
  mJumpSpeed = 0;
  BeginFall();
  if (Animation()) Animation()->PlayJumpDown(false);
}

void MoveComponent::BeginFall() {
  mIsDown = true;
  if (!OwnRole()) return;
  RemoveRiseTimers();
  ReportFall();
}

void MoveComponent::ReportFall() {
  Vector3 position = UnitObject->Position();
  GameCommand::SendJumpToServer(ClientConstDefine::MMODE_SINK, position, OnGround(position),
                                mToServerFlySpeed, mToServerJumpSpeed, std::abs(mGravity), mIsJump);
}

void MoveComponent::ReportLanding() {
  enum { kStands = 1, kRunsOn = 2 };
  RemoveRiseTimers();  // a script may have replaced StopJump
  GameCommand::RequstRoleCustomStop(UnitObject->Position(), UnitObject->GetForwardAngle(),
                                    JoystickMoves() ? kRunsOn : kStands);
  // Until the thumb is heard again he would take a step of the run from before the jump, wherever it led.
  const Vector3 way = Flight();
  if (way != Vector3(0) && IsMoving()) Move(UnitObject->Position() + way, mSpeed(), false, false);
}

void MoveComponent::OtherJump(const Vector3& destV, float hSpeed, float vSpeed) {
  PATCHABLE(this, destV, hSpeed, vSpeed);
  Ref<GameSceneObj> data = UnitObject->DataObject();
  mFlySpeed = hSpeed;
  if (!mIsFly) mTakeOffHeight = UnitObject->Position().y;
  mIsFly = true;
  mIsJump = data ? JumpStep(data->QueryPropInt("JumpStep")) : JumpStep::STEP_0;
  if (IsRise(mIsJump)) mJumpSpeed = LaunchSpeed(*UnitObject, mIsJump);
  StartOtherJump(mIsJump, destV);
}

void MoveComponent::StartOtherJump(JUMP_STEP_MODE state, const Vector3& serverPos) {
  PATCHABLE(this, state, serverPos);
  if (!UnitObject) return;
  mIsJump = state;
  mIsDown = false;
  mGravity = mGravityConf;
  SetCharacterEnabled(true);
  mfallOff = false;
  mHighPoint = kNoHighPoint;
  FlyTowards(serverPos);
  if (const Ref animation = Animation()) changePos ? animation->PlayJump() : animation->PlayJumpLocal();
}

void MoveComponent::SetOtherJumpTo(const Vector3& target) {
  PATCHABLE(this, target);
  if (mIsJump == JumpStep::STEP_0) {
    if (!mIsDown) StartOtherDown(target);
    return;
  }
  FlyTowards(target);
}

// A near goal is where the other unit jumps on the spot.
void MoveComponent::FlyTowards(const Vector3& goal) {
  mOtherJumpGoal = goal;
  changePos = GameTools::Distance2D(goal, UnitObject->Position()) >= kJumpsForward;
  normalStep = changePos ? Normalized(GameTools::GetPosXZ(goal - UnitObject->Position())) : Vector3(0);
  if (!changePos) return;
  UnitObject->mIsCarrier ? UnitObject->CarrierTurn2Target(goal) : UnitObject->Turn2Target(goal);
}

void MoveComponent::EndFlightAt(const Vector3& place) {
  mOtherJumpGoal = place;
  changePos = false;
}

// Another player lands a little behind, and would stand there until his next step. False when he needn't
// move.
bool MoveComponent::CloseUpTo(const Vector3& place) {
  constexpr float kNoticed = 0.3f;
  IUnitObject& unit = *UnitObject;
  const bool isHeld = unit.mIsEmbrace() || unit.mIsBeEmbrace();
  if (mIsFly || isHeld || !unit.AsPlayer() || GameTools::Distance2D(place, unit.Position()) <= kNoticed)
    return false;
  unit.mIsStop2Motion = true;
  unit.Move(place, mLastSpeed(), false, false);
  return true;
}

Vector3 MoveComponent::WayToGoal(float longest) const {
  const Vector3 way = GameTools::GetPosXZ(mOtherJumpGoal - UnitObject->Position());
  return Normalized(way) * std::min(glm::length(way), longest);
}

void MoveComponent::StartOtherDown(const Vector3& target) {
  PATCHABLE(this, target);
  mJumpSpeed = 0;
  mIsDown = true;
  mGravity = mGravityConf;
}

void MoveComponent::FallFromLedgeTo(const Vector3& ground) {
  IUnitObject& unit = *UnitObject;
  if (mIsFly || !mCharacterCtrl) return;  // what ends its jump, it meets by itself
  SetCharacterEnabled(true);
  unit.SetPosition({ground.x, unit.Position().y, ground.z});
  mIsFly = true;
  StartOtherDown(ground);
  if (Animation()) Animation()->PlayJumpDown(true);
}

void MoveComponent::StopJump() {
  PATCHABLE(this);
  EndJump();
}

void MoveComponent::ResetJump() {
  PATCHABLE(this);
  EndJump();
}

void MoveComponent::EndJump() {
  IUnitObject& unit = *UnitObject;
  const bool embraces = unit.mIsEmbrace() || unit.mIsBeEmbrace();  // since it was in the air
  const bool flees = unit.IsMoving() && unit.CurrentMotionMode() == ClientConstDefine::MMODE_MOTION_PASSIVE;
  if (flees) {
    ForceAction(unit, unit.MoveAni);
  } else if (Animation() && !embraces) {
    Animation()->PlayJumpEnd();
  }
  unit.SetmMoveType(GameDefine::MoveType::NONE);
  mfallOff = changePos = changeDir = false;
  mHighPoint = kNoHighPoint;
  mFlySpeed = 0;
  mIsJump = JumpStep::STEP_0;
  mGravity = mGravityConf;
  if (unit.IsRoleOrPlayer() && unit.IsFindingPath()) SetCharacterEnabled(false);
  if (unit.AsRole()) RemoveRiseTimers();
  mIsDown = mIsFly = false;
}

void MoveComponent::TimerCallBack(const ValueList& o) {
  PATCHABLE(this, o);
  mIsFly = false;
}

void MoveComponent::PustMotion(int mode, float orient, const Vector3& dest, float speed, float jumpSpeed) {
  PATCHABLE(this, mode, orient, dest, speed, jumpSpeed);
  UnitObject->OnMoving(mode, orient, dest, speed, jumpSpeed);
}

Own<MotionData> MoveComponent::PopMotion() {
  PATCHABLE(this);
  if (mMotionList.empty()) return nullptr;
  Own<MotionData> oldest = std::move(mMotionList.front());
  mMotionList.pop_front();
  return oldest;
}

}  // namespace game
