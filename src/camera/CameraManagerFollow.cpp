/*
 * Keeps the camera behind the role at an eased angle and distance, on the near side of obstacles.
 * AutoFollow passes the look point to FollowTarget, which settles the zoom goal, eases the angle,
 * works out the place, draws it in before obstacles and moves the eye. That order matters, since
 * the place depends on angle and scale. Both are kept as pairs: mCameraQuaternion eases towards
 * mDesertRotate, and tempScale towards mLengthcoefficient. The zoom and fight methods set values
 * that FollowTarget acts on later.
 */
#include "actions/movement/FlyComponent.h"
#include "app/defines/GameDefine.h"
#include "app/helpers/StringParseUntil.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/core/math/Motion.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"

namespace game {

void CameraManager::AutoFollow() {
  PATCHABLE(this);
  constexpr int kFramesBetweenChecks = 3;
  delayExecute += Time::UsualFramesPassed();
  Transform* point = LookAtPoint();
  if (!point || !mRole->Transform()) return;
  Vector3 target = point->Position();
  // The count must exceed 3, so with one usual frame per call the check runs on every fourth.
  if (delayExecute > kFramesBetweenChecks) {
    delayExecute = 0;
    if (!IsFightAction()) CheckCanRotateAngle();
  }
  if (SetPathAutoRotate() && !IsFightAction()) {
    // The goal fits the role's present heading. On a path it is turned further by what he still
    // has to turn: with 90 degrees left, by the same 90.
    mDesertRotate = GetDestRotation();
    // Who turns round as he sets out counts as turned, or the view would sway to the other side first.
    if (mRole->IsFindingPath())
      mDesertRotate = mRole->targetRotation() * glm::inverse(mRole->Rotation()) * mDesertRotate;
  }
  FollowTarget(target);
}

void CameraManager::FollowTarget(Vector3 targetPos) {
  PATCHABLE(this, targetPos);
  constexpr float kLeastPush = 0.05f, kZoomReached = 0.05f;
  if (!mCurrentCamera) return;
  UpdateZoom();
  if (!IsFightAction() || mRotateMode == CameraRotateMode_Manul) UpdateRotate();
  if (IsFightAction()) targetPos.y += mFloatUpValue;
  if (InQte()) {
    // Holding the goal at the present angle keeps the view from swinging towards an old goal
    // afterwards. The return leaves out easing and obstacles, so QteOffset holds exactly.
    mDesertRotate = mCameraQuaternion;
    return Eye().SetPosition(targetPos + QteOffset);
  }
  EaseRotation();
  if (SetSmartRotate() && SmartRotate() && mRole && mRole->isRunOrFightRun()) SmartRotateDirection();
  if (tempCollisionScale > mLengthcoefficient) tempScale = tempCollisionScale;
  if (!LookAtPoint()) return;

  Vector3 desired = PlaceAt(targetPos, tempScale), place = BeforeObstacles(targetPos, desired);
  // HasRoleJumped stands first so that noskip cannot keep it from running: it also stores the
  // position for the next comparison.
  bool jumped = HasRoleJumped() && !noskip;
  if (glm::distance(place, desired) > kLeastPush) {
    mIsInCollision = true;
    tween = false;
    if (jumped) SettleAfterJump();
    // Remembers how far the obstacle has pushed the camera in. A value above 0 tells EaseZoom that
    // it has to pick up the zoom after an obstacle.
    tempCollisionScale = GetCurrentScale(place);
  } else {
    if (GlideToNewMode(place)) return;
    jumped ? SettleAfterJump() : EaseZoom(targetPos, place);
  }
  MoveTo(place);
  if (std::abs(tempScale - mLengthcoefficient) < kZoomReached) tween = false;
}

// With a z offset of -10 and a scale of 0.5 the place is 5 units from the target, against the view
// direction. GetCurrentScale is the reverse and gets 0.5 back from those 5 units.
Vector3 CameraManager::PlaceAt(const Vector3& target, float scale) const {
  return target + mCameraQuaternion * kForward * mCameraOffset.z * scale;
}

void CameraManager::EaseRotation() {
  constexpr float kAttackTurnDone = 20, kTurnDone = 1;  // degrees from the goal
  if (mDesertRotate == kNoRotation) {
    mDesertRotate = mCameraQuaternion;
    return;
  }
  auto seconds = float(Time::Delta());
  float speed = mRotateMode == CameraRotateMode_Manul   ? mManuRotateSpeed
                : mRotateMode == CameraRotateMode_Reset ? mResetCameraRotateSpeed
                                                        : mAutoRotateSpeed;
  mCameraRotateSpeed = motion::Straight(mCameraRotateSpeed, speed, seconds);
  // When mYawed has not been set since the last call and friction is on, the goal comes to meet
  // the view, so the turn dies out sooner. The exchange stands first, so mYawed is cleared even
  // without friction.
  if (!std::exchange(mYawed, false) && mbFriction)
    mDesertRotate = motion::Turn(mDesertRotate, mCameraQuaternion, mCameraRotateSpeed * seconds);
  mCameraQuaternion = motion::Turn(mCameraQuaternion, mDesertRotate, mCameraRotateSpeed * seconds);

  float left = motion::DegreesApart(mCameraQuaternion, mDesertRotate);
  if (left < kAttackTurnDone && std::exchange(bRotatRunning, false)) mCameraRotateSpeed = mNormalRotateSpped;
  if (left >= kTurnDone) return;
  SetInRestCamera(false);
  if (mLookSide == LookAtAuto && !noskip) mIsAutoRotate = false;
  // The turn begun by ChangeFahionCameraMode is done, so its settings are taken back. Clearing
  // mInFashionMode makes this happen once per turn.
  if (mInFashionMode && mCameraAction == CameraAction_Fashion) {
    mInFashionMode = false;
    SetSmartRotate(false);
    SetmSmooth(false);
  }
  mbFriction = false;
}

Vector3 CameraManager::BeforeObstacles(const Vector3& target, const Vector3& desired) {
  constexpr float kClearance = 1.5f;  // from the ground, and at least from the role
  constexpr uint32_t kObstacles = Layers::Bit(GameDefine::LAYER_DEFAULT) |
                                  Layers::Bit(GameDefine::LAYER_BUILD) |
                                  Layers::Bit(GameDefine::LAYER_GROUND);
  Vector3 outwards = Normalized(desired - target);
  // The line runs 1.5 past the wanted place, so ground just behind the camera already draws it in.
  std::optional<RayHit> hit = Physics::CastLine(target, desired + outwards * kClearance, kObstacles);
  if (!hit && mLookSide == LookAtAuto) mIsInTransAngle = false;
  if (!hit || &hit->collider->GetTransform() == LookAtPoint()) return desired;

  mIsInCollision = true;
  mCurrentMoveSpeed = mCollisionMoveSpeed;
  // Over ground the camera stops 1.5 short of the hit but no nearer than 1.5 to the target: a hit
  // at 8 gives 6.5, and one at 2 gives 1.5 instead of 0.5.
  if (hit->collider->GetSceneObject().Layer() == GameDefine::LAYER_GROUND)
    return target + outwards * std::max(hit->distance - kClearance, kClearance);
  // The flag keeps ReflectDirect from being called again in each frame behind an obstacle. A clear
  // line in LookAtAuto lifts it.
  if (!mIsInTransAngle && InAutoFindPath()) {
    mIsInTransAngle = true;
    ReflectDirect();
  }
  // For other obstacles a hit in the extra stretch does not count: with the wanted place at 10, a
  // wall at 11 leaves it alone, and one at 7 puts the camera at the hit.
  return hit->distance < glm::distance(target, desired) ? hit->point : desired;
}

bool CameraManager::HasRoleJumped() {
  constexpr float kLongestStep = 1.5f;
  // Swaps in the present position, so each call compares with the one before. A stored zero vector
  // means there is none yet and is not taken for a jump.
  Vector3 before = std::exchange(mLastPosition, mRole->Position());
  return before != Vector3(0) && glm::distance(before, mLastPosition) > kLongestStep;
}

void CameraManager::SettleAfterJump() {
  // Ends both easings at once, as easing across a sudden change of place would show as a long
  // swing or zoom.
  mDesertRotate = mCameraQuaternion;
  tempScale = mLengthcoefficient;
}

// Whether it has moved the camera. An obstacle ends the glide.
bool CameraManager::GlideToNewMode(const Vector3& place) {
  constexpr float kArrived = 0.1f;
  if (std::exchange(mIsInCollision, false)) {
    mTempVelocity = Vector3(0);
    mIsSwitchCameraMode = false;
  }
  auto seconds = float(Time::Delta());
  mCurrentMoveSpeed = motion::Straight(mCurrentMoveSpeed, mManuRotateSpeed, seconds);
  if (!mIsSwitchCameraMode) return false;
  Eye().SetPosition(
      motion::Damped(Eye().Position(), place, mTempVelocity, mCurrentMoveSpeed * seconds, seconds));
  if (glm::distance(Eye().Position(), place) < kArrived) mIsSwitchCameraMode = false;
  return true;
}

// After an obstacle the zoom goes on from where that has left the camera.
void CameraManager::EaseZoom(const Vector3& target, Vector3& place) {
  constexpr float kTolerance = 0.1f;
  Transform* point = LookAtPoint();
  if (!point) return;
  Vector3 lookPoint = point->Position(), eye = Eye().Position();
  if (glm::distance(eye, lookPoint) - glm::distance(place, lookPoint) > kTolerance) {
    tempScale = GetCurrentScale(place);
  } else if (tempCollisionScale > 0) {
    // First frame clear of an obstacle: with the eye 3 units from the look point and a z offset of
    // -10 the scale starts at 0.3, and place is worked out again for it, so the camera sets out
    // from about where it stands instead of leaping. Clearing tempCollisionScale makes this happen
    // once.
    tempCollisionScale = tempScale = 0;
    if (!std::exchange(tween, true)) {
      tempScale = GetCurrentScale(eye);
      place = PlaceAt(target, tempScale);
    }
  }
  tempScale = motion::Straight(tempScale, mLengthcoefficient, mCameraZoomSpeed * float(Time::Delta()));
}

void CameraManager::MoveTo(const Vector3& place) {
  constexpr float kArrived = 0.3f;
  float away = glm::distance(Eye().Position(), place);
  if (away < kArrived) {
    mLinerToTarget = false;
    // Arrival lifts the rotation lock, and the goal becomes the present angle so that the view
    // does not start turning as soon as it is free.
    if (std::exchange(mLockRotation, false)) {
      noskip = false;
      mDesertRotate = mCameraQuaternion;
      if (Hang()) {
        ResetCamera();
        SetHang(false);
      }
    }
  } else if (bool rises = mRole->mMoveType() == GameDefine::MoveType::FLY && mRole->FlyComponent &&
                          mRole->FlyComponent->IsJumpUp;
             rises || MayGlideStraight()) {
    mbLookAtTarget = rises || (mbLookAtTarget && mCameraAction == CameraAction_Fashion);
    // One metre for each usual frame. Divided by the distance it is a share of the way: 5 metres
    // off, one usual frame gives 0.2. The distance is at least 0.3 here, so the division cannot be
    // by zero.
    const auto metres = float(Time::Delta() / Time::kUsualFrame);
    return Eye().SetPosition(motion::Straight(Eye().Position(), place, metres / away));
  }
  mbLookAtTarget = true;
  FormCameraToFollowAction(place);
}

// A role with a captain does not glide. Otherwise a rotation lock is enough by itself; without one
// the turn must be done and the distance lie strictly between the two limits.
bool CameraManager::MayGlideStraight() {
  constexpr float kTurnDone = 0.5f;
  if (mRole->CaptainID() != 0) return false;
  if (mLockRotation) return true;
  if (!mLinerToTarget || motion::DegreesApart(mCameraQuaternion, mDesertRotate) >= kTurnDone) return false;
  Transform* point = LookAtPoint();
  if (!point) return false;
  float away = glm::distance(Eye().Position(), point->Position());
  return away > QMDistance().x && away < QMDistance().y;
}

void CameraManager::FormCameraToFollowAction(const Vector3& newVec) {
  PATCHABLE(this, newVec);
  constexpr float kGainPerSecond = 0.1f;
  if (!mCurrentCamera) return;
  if (!mTurnToFollow) return Eye().SetPosition(newVec);
  // The share reaches 1 after ten seconds. As it is taken of the gap still left in each frame, the
  // eye has drawn close well before that, and the full share merely ends the phase.
  mlerpValue += float(Time::Delta()) * kGainPerSecond;
  Eye().SetPosition(motion::Straight(Eye().Position(), newVec, mlerpValue));
  if (mlerpValue < 1) return;
  mlerpValue = 0;
  mTurnToFollow = false;
}

void CameraManager::LookAtTarget() {
  PATCHABLE(this);
  Transform* point = LookAtPoint();
  if (!mCurrentCamera || !point) return;
  if (mRole->mMoveType() == GameDefine::MoveType::HANG) {
    Eye().SetRotation(mCameraQuaternion * mCurrUsSideDownQuat);
  } else {
    Eye().LookAt(point->Position());
  }
}

// Uses the zoom goal instead of tempScale and ignores obstacles, so it can differ from where the
// camera is now.
Vector3 CameraManager::GetDesertLocation() {
  PATCHABLE(this);
  Transform* point = LookAtPoint();
  return PlaceAt(point ? point->Position() : Vector3(0), mLengthcoefficient);
}

float CameraManager::GetCurrentScale(const Vector3& newPos) {
  PATCHABLE(this, newPos);
  Transform* point = LookAtPoint();
  if (!point || mCameraOffset.z == 0) return tempScale;
  return glm::distance(point->Position(), newPos) / std::abs(mCameraOffset.z);
}

Vector2 CameraManager::QMDistance() {
  PATCHABLE(this);
  static const std::string kSetting = "CameraFollowDistance";
  // A zero vector means not read yet; the setting is parsed when first needed and then kept.
  if (mQuickMoveDistance == Vector2(0))
    mQuickMoveDistance = StringParseUntil::ParseStr2Vec2(GameData::GetGameData(kSetting));
  return mQuickMoveDistance;
}

bool CameraManager::IsInCameraView(const Vector3& pos) {
  PATCHABLE(this, pos);
  return mRole && mCurrentCamera && mCurrentCamera->Sees(pos);
}

void CameraManager::UpdateZoom() {
  PATCHABLE(this);
  constexpr float kFashionZoom = 0.22f;
  switch (mCameraAction) {
    case CameraAction_None:
      return UpdateAndResetCameraAction(mDesertZoom);
    case CameraAction_Attack:
      if (SetFightAutoZoomOut()) UpdateAndResetCameraAction(finalAttackDistance());
      return;
    case CameraAction_Boss:
      if (PlayerPrefsManager::Instance->ViewAngle() != CameraMode_25)
        UpdateAndResetCameraAction(finalAttackDistance());
      return;
    case CameraAction_Fashion:
      return UpdateAndResetCameraAction(kFashionZoom);
    default:
      return;
  }
}

void CameraManager::UpdateAndResetCameraAction(float destPoint) {
  PATCHABLE(this, destPoint);
  mLengthcoefficient = destPoint;
}

float CameraManager::finalFarDistance() const {
  PATCHABLE(this);
  return mUseParam ? mUseParam->NearFarScale.y : 1;
}

void CameraManager::SetCameraSize(float f) {
  PATCHABLE(this, f);
  constexpr float kGain = -40;
  if (!SetMultFiguresZoom() || !mUseParam || IsBossLocked()) return;
  mHasOwnZoom = true;
  // A positive f brings the camera nearer: 0.1 over 0.02 seconds at a zoom of 1 gives 0.1 * -40 *
  // 0.02 = -0.08. The factor of the present zoom makes steps smaller close up than far away.
  mDesertZoom += f * kGain * float(Time::Delta()) * std::abs(mLengthcoefficient);
  mDesertZoom = glm::clamp(mDesertZoom, mUseParam->NearFarScale.x, mUseParam->NearFarScale.y);
}

float CameraManager::RestingZoom() const {
  return mHasOwnZoom ? mDesertZoom : GetDefaultLengthcoefficient();
}

void CameraManager::ForgetOwnZoom() {
  // Cleared before RestingZoom is asked, which would otherwise hand back the zoom that is being
  // given up.
  mHasOwnZoom = false;
  mLengthcoefficient = mDesertZoom = RestingZoom();
  OnFightZoomOut({});  // a boss who has fallen has the camera until he goes
}

void CameraManager::SetLengthcoefficient() {
  PATCHABLE(this);
  if (IsFightAction() || mHasOwnZoom) return;
  // Each call uses the next entry of zoom as the share of the way to FollowDistance and starts
  // again after the last. The cast makes a negative index count as too large as well.
  if (size_t(currIndex) >= zoom.size()) currIndex = 0;
  if (mUseParam)
    mLengthcoefficient = motion::Straight(mLengthcoefficient, mUseParam->FollowDistance, zoom.at(currIndex));
  tempCollisionScale = 0;
  tempScale = mDesertZoom = mLengthcoefficient;
  ++currIndex;
}

void CameraManager::FightZoomIn() {
  PATCHABLE(this);
  if (IsBossLocked()) return;
  mInFighting = true;
  if (mUseParam) mOnAttackCameraDistanceAdd = mUseParam->AttackDistance;
  if (mCameraAction != CameraAction_Boss) SetCameraAct(CameraAction_Attack);
}

void CameraManager::FightZoomOut() {
  PATCHABLE(this);
  if (TimerManager::Instance->HasTimer("CameraManager_FightZoomOut")) return;
  mInFighting = false;
  if (mUseParam) mOnAttackCameraDistanceAdd = RestingZoom();
}

void CameraManager::OnFightZoomOut(const ValueList& args) {
  PATCHABLE(this, args);
  if (RolePropQueryMgr::LogicState() == 0 && mUseParam) mOnAttackCameraDistanceAdd = RestingZoom();
}

void CameraManager::StartFloat() {
  PATCHABLE(this);
  // Lifts the target by 1 in FollowTarget, though just while IsFightAction holds.
  mFloatUpValue = 1;
}

void CameraManager::StopFloat() {
  PATCHABLE(this);
  mFloatUpValue = 0;
}

}  // namespace game
