/*
 * Moves the own role along its facing while a clip plays, or pushes it away from a boss. A clip
 * event loads a row of SkillActionInfo into the fields, CheckMove takes a step on each call, and
 * Stoping resets the state when the clip ends, a timer runs out or the role may no longer move.
 * The push has its own flag, speed and frame count, and a new lunge or roll ends it. Each step
 * that is taken is reported with the places before and after it.
 */
#include "skills/runtime/SkillComponent.h"

#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/defines/ClientConstDefine.h"
#include "app/log/LogManager.h"
#include "app/log/Status.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "net/values/ObjID.h"
#include "skills/battle/BattleFormula.h"
#include "skills/battle/ClientBattleManager.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/tables/SkillActionInfo.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "world/grid/DynamicWalkableManager.h"

namespace game {

namespace {

// Upper limit for a movement whose clip never reports its end.
constexpr float kLongestMovement = 2;  // seconds
// Frames in the rows are counted at this rate, whatever the game runs at: 15 frames are half a
// second.
constexpr float kClipFrameRate = 30;

// Whoever stands beside the role blocks its own cell, too, and doesn't keep it there.
bool IsInItsWay(const Vector3& from, const Vector3& to) {
  const DynamicWalkableManager& others = DynamicWalkableManager::Instance();
  return others.IsValidForDynamicWalk(from) && !others.IsValidForDynamicWalk(to);
}

// The part of a roll's step that leads past them, or nothing.
Vector3 PastOthers(const Vector3& from, const Vector3& step) {
  // Splits the step in two and tries the longer part first. For (0.3, 0, 0.1) that is (0.3, 0, 0),
  // then (0, 0, 0.1). Both keep the height, and on a tie the z part comes first.
  const Vector3 across(step.x, step.y, 0), along(0, step.y, step.z);
  const bool mostlyAcross = std::abs(step.x) > std::abs(step.z);
  for (const Vector3& part : {mostlyAcross ? across : along, mostlyAcross ? along : across})
    if (!IsInItsWay(from, from + part)) return part;
  // MoveFor takes a zero step as a sign to stay where it is.
  return Vector3(0);
}

}  // namespace

// The unit's id keeps the timers of different units apart. UnitObject must be set.
std::string SkillComponent::MovementTimer() const {
  return "OnSkillMovementCallback" + UnitObject->Ident().ToString();
}

void SkillComponent::OnSkillMovementCallback(int id) {
  PATCHABLE(this, id);
  BeginMovement(id, ClientConstDefine::MMODE_MOTION_SPRINT);
}

void SkillComponent::OnSkillRollMovementCallback(int id) {
  PATCHABLE(this, id);
  BeginMovement(id, ClientConstDefine::MMODE_MOTION_CLIENT_SPRINT);
}

void SkillComponent::BeginMovement(int id, int motionMode) {
  if (!Role()) return;
  mMotionMode = motionMode;
  if (UnitObject->FSMComponent) UnitObject->FSMComponent->EnterState(FSMDefine::FSMSTATE_SKILL);
  StopColliderMove();
  UnitObject->SetIsMoving(false);  // a step of the run would go on under it, in another direction
  Moving(id, true);
  const std::string timer = MovementTimer();
  // Removed first, so that the full time counts from this start. The timer is set even if Moving
  // has refused the row; unless an earlier movement is still on, it then finds mMoving false and
  // ends nothing.
  if (TimerManager::Instance->HasTimer(timer)) TimerManager::Instance->RemoveTimer(timer);
  TimerManager::Instance->AddOnceTimer(timer, kLongestMovement,
                                       {this, &SkillComponent::OnSkillMovementCallbackComplete});
}

void SkillComponent::Moving(int id, bool active) {
  PATCHABLE(this, id, active);
  const SkillActionInfo* row = SkillData::GetSkillActionInfo(id);
  if (!row) return LogManager::LogError("OnMovementCallback null:", id);
  // A row without distance is a clip that stays in place and isn't logged. One without frames is,
  // as it would divide by zero below. Both leave the fields as they were.
  if (row->mDistance == 0) return;
  if (row->mFrame == 0) return LogManager::LogError("Moving frame error :", row->mFrame);
  UnitObject->IsAnimatorMoving = true;
  mMoving = true;
  mActive = active;
  mMovingFrame = row->mFrame;
  mMovingIndex = 0;
  mMovedTime = 0;
  // mSpeedZ is per second and mForwardSpeed per frame of the clip. A distance of 30 in 15 frames
  // gives 60 and 2. A negative distance leads backwards.
  mSpeedZ = row->mDistance * kClipFrameRate / row->mFrame;
  mForwardSpeed = row->mDistance / row->mFrame;
  mDynamic = row->mDynamic == 1;
  mMoveOrient = row->mMoveOrient;
}

void SkillComponent::CheckMove() {
  PATCHABLE(this);
  RoleObject* role = Role();
  if (!role || !role->FSMComponent) return;
  if (role->FSMComponent->IsIdleOrRunning()) mMoving = false;
  if (!mMoving || mSpeedZ == 0) return;
  // CantMove alone doesn't end the movement if CanBeMove still allows it. Leaving the skill's
  // moving state does end it.
  if ((role->CantMove() && !role->CanBeMove()) || !role->FSMComponent->InSkillMovingState()) return Stoping();
  // Otherwise it goes on past its frames, until the clip ends it.
  if (mMovingIndex >= mMovingFrame && role->BuffComponent && role->BuffComponent->HasBuff(BuffType_11) != -1)
    return Stoping();
  // The frames are counted even when mActive is false or the battle isn't PVP; only the step
  // itself depends on those.
  mMovingIndex += Time::UsualFramesPassed();
  if (mActive && ClientBattleManager::Instance().BattleType == BattleTypeEnum::PVP)
    MoveFor(*role, 1 / Status::FPS());
}

void SkillComponent::MoveFor(RoleObject& role, float seconds) {
  // Time counts even if the way is blocked below, so a blocked part isn't made up for at the end.
  mMovedTime += seconds;
  const Vector3 from = role.Position();
  // The step follows real time: 2 for each frame of the clip, times 30, at 60 frames per second is
  // 1.
  mNextTargetPosZ = role.Transform()->Forward() * mForwardSpeed * kClipFrameRate * seconds;
  if (mDynamic && IsInItsWay(from, from + mNextTargetPosZ)) {
    const bool isRoll = mMotionMode == ClientConstDefine::MMODE_MOTION_CLIENT_SPRINT;  // a blow ends there
    mNextTargetPosZ = isRoll ? PastOthers(from, mNextTargetPosZ) : Vector3(0);
    if (mNextTargetPosZ == Vector3(0)) return;
  }
  role.MoveComponent->DirectMove(mNextTargetPosZ);
  // Read back after the move, so that the server hears where the role stands and not where the
  // step aimed.
  mNextTargetPosZ = role.Position();

  // A backward movement has a negative mSpeedZ, and its size is sent: -60 goes out as 60. The two
  // places tell the direction.
  const float speed = mForwardSpeed > 0 ? mSpeedZ : std::abs(mSpeedZ);
  if (mMoveOrient) {
    ClientBattleManager::Instance().SendRolePosition2Server(mMotionMode, from, mNextTargetPosZ, speed);
  } else {
    ClientBattleManager::Instance().SendRoleNoOrientPosition2Server(mMotionMode, from, mNextTargetPosZ,
                                                                    speed);
  }
}

void SkillComponent::OnSkillMovementCallbackComplete(const ValueList& args) {
  PATCHABLE(this, args);
  if (UnitObject) TimerManager::Instance->RemoveTimer(MovementTimer());
  // If the clip has ended the movement in time, only the timer is left to remove.
  if (mMoving) OnSkillMovementCompleteCallback();
}

void SkillComponent::OnSkillMovementCompleteCallback() {
  PATCHABLE(this);
  RoleObject* role = Role();
  if (!role) return;
  // The clip ends within a frame, and at a low rate a good part of the way is still to go then.
  const float left = float(mMovingFrame) / kClipFrameRate - mMovedTime;
  // Ten frames last 0.333 seconds. At 20 frames per second, six steps make 0.3, and the 0.033 left
  // is below 0.05, so it is still walked. A larger rest is dropped, so a clip that breaks off
  // early doesn't make the role jump to the end.
  if (mMoving && mMovedTime > 0 && left > 0 && left < 1 / Status::FPS()) MoveFor(*role, left);
  // Comes after the last step, which still reports mSpeedZ.
  Stoping();
}

// The fields are reset even without a unit. A push that ends comes here as well, so it also ends a
// lunge.
void SkillComponent::Stoping() {
  PATCHABLE(this);
  mSpeedZ = 0;
  mMovingIndex = 0;
  mMoving = false;
  mActive = mMoveOrient = true;
  if (!UnitObject) return;
  UnitObject->IsAnimatorMoving = false;
  UnitObject->StopAutoMove(true, true);
}

void SkillComponent::InitColliderMove() {
  PATCHABLE(this);
  if (!Role()) return;
  mColliderServerSpeed = GameTools::FloatParse(GameData::GetGameData("ColliderMoveSpeed"));
  mColliderMovingFrame = GameTools::IntParse(GameData::GetGameData("ColliderMoveFrame"));
  mColliderMovingIndex = 0;
  // The setting is per second and the step per frame of the clip, so 6 becomes 0.2.
  mColliderSpeed = mColliderServerSpeed / kClipFrameRate;
}

void SkillComponent::StartColliderMove() {
  PATCHABLE(this);
  const CameraManager& camera = *CameraManager::Instance;
  if (!UnitObject || !camera.mCollideBoss || !camera.BossIsCollide) return;
  // Only raises the flag; the steps are taken in CheckColliderMove. Exactly at the camera's boss
  // distance there is no push.
  if (glm::distance(camera.mCollideBoss->Position(), UnitObject->Position()) < camera.GetBossCameraDis())
    mColliderMoving = true;
}

void SkillComponent::CheckColliderMove() {
  PATCHABLE(this);
  RoleObject* role = Role();
  if (!role) return;
  const IUnitObject* boss = CameraManager::Instance->mCollideBoss.Get();
  // The push ends when the boss is gone, the role can't move or the frames are used up.
  if (!boss || role->CantMove() || mColliderMovingIndex >= mColliderMovingFrame) {
    StopColliderMove();
    return Stoping();
  }
  mColliderMovingIndex += Time::UsualFramesPassed();
  const Vector3 from = role->Position();
  // Points from the boss to the role, so it leads away. A speed of 0.2 at 60 frames per second
  // gives a step of 0.1.
  mNextColliderTargetPosZ =
      Normalized(from - boss->Position()) * mColliderSpeed * kClipFrameRate / Status::FPS();
  role->MoveComponent->DirectMove(mNextColliderTargetPosZ);
  mNextColliderTargetPosZ = role->Position();
  // The message without orientation is used here whatever mMoveOrient says.
  ClientBattleManager::Instance().SendRoleNoOrientPosition2Server(mMotionMode, from, mNextColliderTargetPosZ,
                                                                  mColliderServerSpeed);
}

void SkillComponent::StopColliderMove() {
  PATCHABLE(this);
  // The count goes back to 0, or the next push would start with its frames used up.
  mColliderMovingIndex = 0;
  mColliderMoving = false;
}

}  // namespace game
