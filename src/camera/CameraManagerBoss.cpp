/*
 * Keeps the camera near the role, on the side away from the boss, while a boss is locked. Each
 * frame CameraPosition refreshes p1, p2 and realVector, and CircleBoss then moves the eye; without
 * a lock the frame goes to FollowTarget. The offset and InLimitRound carry the camera's side from
 * one frame to the next, so a new lock must clear both first. The code here sets positions and
 * leaves turning the camera to others.
 */
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/core/math/Motion.h"
#include "engine/core/text/Text.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/RoleObject.h"
#include "units/tables/NpcData.h"

namespace game {

static constexpr float kBehindRole = 4;  // the camera's distance in a boss fight

static float BossBodyRadius(uint8_t sizeClass) {
  return sizeClass == 2 ? 2 : sizeClass == 1 ? 1.5f : 1;
}

bool CameraManager::WantsBossLock() const {
  return mBoss && SetLockBoss();
}

// Goes by the mode, not the player's setting: switching the setting off does not end a lock until
// the mode changes too.
bool CameraManager::IsBossLocked() const {
  return mBoss && mCameraMode == CameraMode_LockTarget;
}

// A zero offset makes CircleBoss place the camera at once instead of easing it over from the last
// boss's side.
void CameraManager::ForgetLastBoss() {
  offset = Vector3(0);
  InLimitRound = false;
}

void CameraManager::CheckCameraMode_LockTarget() {
  PATCHABLE(this);
  if (!WantsBossLock() || mCameraMode != CameraMode_25 || mBoss->IsDead()) return;
  const NpcItem* row = NpcData::GetNpcItem(mBoss->ConfigId());
  if (!row) return LogManager::LogError("NpcItem null:", mBoss->ConfigId());
  if (row->BossCameraId <= 0) return;
  SetBossCameraConfig(row->BossCameraId);
  ForgetLastBoss();
  ChangeCameraMode(CameraMode_LockTarget, true);
}

// The order of the fields is the order of the comma-separated values. With fewer than seven values
// nothing is written, so the previous set stays whole.
void CameraManager::SetBossCameraConfig(int id) {
  PATCHABLE(this, id);
  const std::array fields{&mRoleOffset,        &mCameraCircleRadius, &mDistanceWeight, &mBossCameraPosMax,
                          &mCameraDistanceMax, &mCameraDistanceMin,  &mCameraHeightMax};
  std::vector<std::string_view> parts =
      Split(GameData::GetGameData(fmt::format("BossCamera_Param_{}", id)), ',');
  if (parts.size() < fields.size()) return;
  for (size_t i = 0; i < fields.size(); ++i) *fields[i] = GameTools::FloatParse(std::string(parts[i]));
}

void CameraManager::CameraPosition() {
  PATCHABLE(this);
  Transform* point = LookAtPoint();
  if (!mCurrentCamera || !point || !mRole->Transform()) return;
  // The exchange sets the mode directly, without ChangeCameraMode, and clears the old side just in
  // the frame in which the lock begins.
  if (WantsBossLock() && std::exchange(mCameraMode, CameraMode_LockTarget) != CameraMode_LockTarget)
    ForgetLastBoss();
  if (!IsBossLocked() || InQte()) return FollowTarget(point->Position());

  SetInRestCamera(false);  // only a follow gets behind the role, and until then the role can't be turned
  NpcObject* npc = mBoss->AsNpc();
  p1 = mRole->Position() + kUp * mRoleOffset;
  p2 = mBoss->Position();
  p2.y = npc && npc->CameraPoint ? npc->CameraPoint->Position().y : p2.y + 1;
  needRoundCamera = GameTools::Distance2D(p1, p2) >= mCameraCircleRadius;
  if (needRoundCamera) GetRealVector();
  // Inside the circle realVector keeps its last value from outside; this one-time call supplies a
  // value if the role starts inside.
  if (std::exchange(executeOnce, false)) GetRealVector();
  CircleBoss();

  if (!mBoss->IsDead() && !mRole->IsDead()) return;
  // The boss must go before the mode changes, or the next frame would find him and lock again.
  mBoss = mCollideBoss = nullptr;
  InLimitRound = false;
  ChangeCameraMode(mLastCameraMode, true);
}

// Close to the boss it keeps its side, or every step of the role would swing it round.
void CameraManager::CircleBoss() {
  constexpr float kLinedUp = 2, kSwing = 6, kSlideShare = 0.15f;
  Vector3 role = mRole->Position(), eye = Eye().Position(), view = motion::Level(Eye().Forward());
  auto beside = [&](const Vector3& way) { return role + motion::Level(way) + kUp * mCameraHeightMax; };
  bool hasOffset = offset != Vector3(0);

  if (const float apart = AngleBetween(realVector, view); needRoundCamera && apart > kLinedUp) {
    if (InLimitRound) {
      float side = glm::cross(Normalized(realVector), view).y;
      // Degrees, capped at what is left so that the swing can't overshoot. With 10 left, a usual
      // frame asks for 6, and one twice as long for 10, not 12.
      const float swing = std::min(kSwing * float(Time::Delta() / Time::kUsualFrame), apart);
      // The sign turns the view back towards the boss. A side of 0 means directly opposite, where
      // neither way is shorter, so one degree gets the turn started.
      RotateArounds(role, kUp, side > 0 ? -swing : side < 0 ? swing : 1);
    } else {
      Vector3 goal = beside(Normalized(p1 - p2) * kBehindRole);
      Eye().SetPosition(hasOffset ? motion::Arc(eye, goal, Time::ShareOfWay(kSlideShare)) : goal);
    }
    offset = Eye().Position() - role;
    return;
  }
  // Reached inside the circle or once lined up. A role that leaves the circle thus keeps the flag,
  // and swings, until the view is within 2 degrees.
  InLimitRound = !needRoundCamera;
  if (!hasOffset) {
    InitLookAtBossOffset();
  } else if (needRoundCamera) {
    Eye().SetPosition(beside(offset));
  } else {
    // The offset is read but not stored, which holds the side fixed while the role moves about
    // near the boss.
    Vector3 goal = beside(Normalized(motion::Level(offset)) * kBehindRole);
    Eye().SetPosition(motion::Straight(eye, goal, float(Time::Delta())));
  }
}

void CameraManager::InitLookAtBossOffset() {
  PATCHABLE(this);
  if (!mCurrentCamera || !mRole || !mBoss) return;
  Vector3 away = Normalized(mRole->Position() - mBoss->Position());
  offset = motion::Level(away * kBehindRole) + kUp * mCameraHeightMax;
  Eye().SetPosition(mRole->Position() + offset);
}

Vector3 CameraManager::GetForward() const {
  PATCHABLE(this);
  return mBoss && mRole ? mBoss->Position() - mRole->Position() : Vector3(0);
}

void CameraManager::GetRealVector() {
  PATCHABLE(this);
  Vector3 forward = GetForward();
  // The vector from a point 4 behind the role to the boss: at a distance of 6 its length is 10.
  realVector = Normalized(forward) * (glm::length(forward) + kBehindRole);
}

void CameraManager::RotateArounds(const Vector3& center, const Vector3& up, float angle) {
  PATCHABLE(this, center, up, angle);
  constexpr float kShare = 0.8f;
  if (!mCurrentCamera || !mRole) return;
  // Rebuilding the arm at a fixed length also corrects the distance while turning.
  Vector3 arm = Normalized(motion::Level(Eye().Position() - center)) * kBehindRole;
  Vector3 goal = glm::angleAxis(glm::radians(angle), Normalized(up)) * arm + center;
  goal.y = mRole->Position().y + mCameraHeightMax;
  Eye().SetPosition(motion::Arc(Eye().Position(), goal, kShare));
}

void CameraManager::SetLockTargetLookReset() {
  PATCHABLE(this);
  if (!IsBossLocked() || !mCurrentCamera || !mBoss->Transform() || !LookAtPoint()) return;
  // Uses the role's facing, not the boss's direction, and the circle's radius as distance.
  Eye().SetPosition(mRole->Position() + kUp * mRoleOffset -
                    mRole->Rotation() * kForward * mCameraCircleRadius);
}

void CameraManager::DelayBossCamera() {
  PATCHABLE(this);
  if (!mBossCameraPosFollowing) return;
  // Waits before moving: with a limit of 6 and a step of 3, the index goes 0, 3, 6, 9 over three
  // usual frames. Then each call uses up one position, until a single one is left, which stays in
  // the list unused.
  if (mBossCameraPosIndex <= mBossCameraPosMax) {
    mBossCameraPosIndex += mBossCameraPosLerp * float(Time::UsualFramesPassed());
  } else if (mBossCameraPosList.size() > 1) {
    if (mCurrentCamera) Eye().SetPosition(mBossCameraPosList.front());
    mBossCameraPosList.erase(mBossCameraPosList.begin());
  } else {
    mBossCameraPosIndex = 0;
    mBossCameraPosFollowing = false;
  }
}

float CameraManager::GetBossCameraDis() const {
  PATCHABLE(this);
  return mCollideBoss ? BossBodyRadius(BossRadius) : 0;
}

bool CameraManager::GetBossCameraCanMove() const {
  PATCHABLE(this);
  constexpr float kAhead = 60;
  // Movement is refused just when the boss blocks, is nearer than his body radius and lies less
  // than 60 degrees off the role's facing. For size class 1 at distance 1.2, facing 30 degrees off
  // stops the role, while 75 lets him slip past.
  if (!mBoss || !BossIsCollide || !mRole || !mRole->Transform()) return true;
  Vector3 toBoss = mBoss->Position() - mRole->Position();
  return glm::length(toBoss) >= BossBodyRadius(BossRadius) ||
         AngleBetween(mRole->Transform()->Forward(), toBoss) >= kAhead;
}

}  // namespace game
