/*
 * Turns finger drags, fight targets and the chosen look side into a wanted orientation,
 * mDesertRotate, built mainly from the present one, mCameraQuaternion. A drag goes from
 * CameraMoveStart through repeated CameraRotation calls to CameraMoveEnd; it gathers yaw to spend
 * in xadd and a pitch to reach in yadd, and UpdateRotate moves both into mDesertRotate. The
 * overload with two deltas sets mDesertRotate at once. ResetCameraDir alone writes
 * mCameraQuaternion here, so its turn is a jump.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/core/math/Motion.h"
#include "engine/input/Pointer.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "input/joystick/TouchControls.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

static Quaternion Yawed(float degrees) {
  return FromEuler({0, degrees, 0});
}

void CameraManager::CameraMoveStart() {
  PATCHABLE(this);
  xadd = 0;
  firstPos = {Pointer::Position(), 0};
  // The local owner keeps the animation alive during Stop(), which may empty cameraAnim, as
  // RoleBornAnimation's does.
  if (Own<CameraAnimBase> animation = cameraAnim; animation && animation->Running()) animation->Stop();
}

void CameraManager::CameraRotation() {
  PATCHABLE(this);
  if (Hang()) return;
  mIsAutoRotate = noskip = mbFriction = false;
  StopCameraAnim();
  // After an automatic walk the first drag would lag behind the finger.
  if (std::exchange(mRotateMode, CameraRotateMode_Manul) != CameraRotateMode_Manul)
    mCameraRotateSpeed = mManuRotateSpeed;
  mNextToAutoModeTime = float(Time::Game()) + mRecoveryForwardTime;
  if (IsBossLocked()) return;
  // Measured from the start of the drag, not from the last frame. With a limit of 10, a travel of
  // (40, 3) adds yaw and leaves yadd alone.
  Vector2 travelled = Pointer::Position() - Vector2(firstPos);
  UpdateXAxisValue(travelled, Time::PerUsualFrame(TouchControls::GetAxis("HorizontalPad")));
  if (std::abs(travelled.y) > mRotatePixelLimit)
    yadd = DraggedPitch(Time::PerUsualFrame(TouchControls::GetAxis("VerticalPad")), mPointRotateAdd.y);
}

void CameraManager::CameraMoveEnd() {
  PATCHABLE(this);
  yadd = 0;  // but what is left of the yaw is still applied: a quick swipe moves and lifts in one frame
  firstPos = Vector3(0);
  mbFriction = true;
}

// Takes the drag as increments and clamps the yaw before the gain: a scaled deltax of 12 counts as
// 8, which at a gain of 0.5 turns 4 degrees.
void CameraManager::CameraRotation(float deltax, float deltay) {
  PATCHABLE(this, deltax, deltay);
  constexpr float kLongestStep = 8;
  if (Hang()) return;
  deltax = Time::PerUsualFrame(deltax);
  deltay = Time::PerUsualFrame(deltay);
  StopCameraAnim();
  mIsAutoRotate = noskip = false;
  mRotateMode = CameraRotateMode_Manul;
  bool turns = mCameraMode == CameraMode_25 || mCameraMode == CameraMode_25DLock ||
               (mCameraMode == CameraMode_3D && SetVertRotate());
  if (!turns) return;
  float yaw =
      ToEuler(mCameraQuaternion).y + std::clamp(deltax, -kLongestStep, kLongestStep) * fashionRotateModile;
  mDesertRotate = FromEuler({DraggedPitch(deltay, fashionRotateModile), yaw, 0});
}

// Returns the pitch to reach, not a change of it. A positive drag lowers it; where the mode leaves
// the pitch fixed, the drag has no effect.
float CameraManager::DraggedPitch(float drag, float gain) const {
  constexpr float kLongestStep = 5, kMostDown = 60, kMostUp = 330;
  float pitch = ToEuler(mCameraQuaternion).x;
  if (mCameraMode == CameraMode_25DLock) return RestingPitch();
  if (!SetVertRotate()) return pitch;
  if (mCameraMode == CameraMode_25 && mUseParam)
    return glm::clamp(pitch - drag * gain, mUseParam->UpDownAngle.x, mUseParam->UpDownAngle.y);
  if (mCameraMode != CameraMode_3D) return pitch;
  pitch -= std::clamp(drag, -kLongestStep, kLongestStep) * gain;
  // 330 stands for 30 degrees below zero. At gain 1, a drag of -9 from 58 is cut to -5 and gives
  // 63, held at 60; a drag of 5 from 332 gives 327, held at 330.
  if (pitch >= kMostDown && pitch < 180) return kMostDown;
  return pitch >= 250 && pitch < kMostUp ? kMostUp : pitch;
}

void CameraManager::UpdateXAxisValue(const Vector2& distance, float val) {
  PATCHABLE(this, distance, val);
  moveRight = val > 0;
  // Turning back discards yaw not yet spent the other way: with 6 left, a val of -0.5 at gain 4
  // gives -2, not 4.
  if (moveRight ? xadd < 0 : xadd > 0) xadd = 0;
  if (std::abs(distance.x) > mRotatePixelLimit) xadd += mPointRotateAdd.x * val;
}

void CameraManager::UpdateRotate() {
  PATCHABLE(this);
  Vector3 angles = ToEuler(mCameraQuaternion);
  bool yaws = moveRight ? xadd > 0 : xadd < 0;
  // Zero in yadd means that no pitch is wanted; CameraMoveEnd relies on this.
  bool pitches = yadd != 0 && !std::isnan(yadd) && yadd != angles.x;
  if (!yaws && !pitches) return;
  // Spends at most maxRotateValue a call and keeps the rest: 12 at a limit of 5 goes out as 5, 5
  // and 2.
  float step = yaws ? glm::clamp(xadd, -maxRotateValue, maxRotateValue) : 0;
  mYawed = yaws;
  xadd -= step;
  mDesertRotate = FromEuler({pitches ? yadd : angles.x, angles.y + step, 0});
}

void CameraManager::SmartRotateDirection() {
  PATCHABLE(this);
  if (mBoss) return;
  Vector3 angles = ToEuler(mCameraQuaternion);
  float step = mSmartRotateSpeed * float(Time::Delta());
  mDesertRotate = FromEuler({angles.x, angles.y + (SmartRotateLeft() ? -step : step), 0});
}

void CameraManager::CheckCanRotateAngle() {
  PATCHABLE(this);
  constexpr float kLeastAngle = 75;
  if (!mRole) mIsAutoRotate = false;
  Transform* point = LookAtPoint();
  if (!point || !mCurrentCamera || mIsAutoRotate) return;
  Vector3 view = Eye().Forward();
  view.x = 0;
  mIsAutoRotate = mLookSide != LookAtAuto || AngleBetween(view, point->Forward()) >= kLeastAngle;
}

void CameraManager::RotatetoTarget() {
  PATCHABLE(this);
  constexpr int kFighting = 1;
  if (mCameraMode != CameraMode_LockTarget) FightZoomIn();
  if (PlayerPrefsManager::Instance->ViewAngle() == CameraMode_25) return;
  bool idle = mCameraAction == CameraAction_Normal || mCameraAction == CameraAction_None;
  // A task or follow action is left as it is; an idle camera alone is moved to a fight action.
  if (idle && RolePropQueryMgr::LogicState() == kFighting)
    SetCameraAct(mBoss ? CameraAction_Boss : CameraAction_Attack);
  if (IsFightAction() && !(SetLockBoss() && mCameraMode == CameraMode_LockTarget)) SmoothRotateToTarget();
}

void CameraManager::SmoothRotateToTarget() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (bRotatRunning || !mCurrentCamera || !role || !role->mLockTarget() || IsBossLocked()) return;
  const Quaternion view = OwnView();
  const Vector3 toRole = motion::Level(view * kForward);
  Vector3 toTarget = motion::Level(role->mLockTarget()->Position() - role->Position());
  // A start angle of 120 lets the view stray up to 60 degrees from the line to the target before
  // it turns.
  if (AngleBetween(toRole, toTarget) <= 180 - mStartAutoRotateAngle) return;
  float side = glm::cross(Normalized(toTarget), toRole).y;
  noskip = bRotatRunning = true;
  SetmSmooth(true);
  mCameraRotateSpeed = mAttackRotateSpeed;
  Vector3 angles = ToEuler(view);
  // The yaw counts from the role's facing, and the sign of the cross product picks the side. With
  // the role at 90 and a stop angle of 30, the view goes to 120 or 60.
  angles.y = ToEuler(role->Rotation()).y + (side > 0 ? mStopAutoRotateAngle : -mStopAutoRotateAngle);
  mDesertRotate = FromEuler(angles);
}

void CameraManager::CameraForwardFocusTarget(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (!SetHorzRotate() || !unit || !mRole || !mCurrentCamera) return;
  Vector3 line = Normalized(mRole->Position() - unit->Position());
  if (const Quaternion view = OwnView(); glm::dot(view * kForward, line) >= 0)
    mDesertRotate = FromEuler({ToEuler(view).x, ToEuler(LookAlong(line)).y, 0});
}

void CameraManager::SmoothRotate() {
  PATCHABLE(this);
  mDesertRotate = GetDestRotation();
}

void CameraManager::SwitchMode() {
  PATCHABLE(this);
  mDesertRotate = GetDestRotation();
}

void CameraManager::ResetCameraDir() {
  PATCHABLE(this);
  if (mRole) mCameraQuaternion = FromEuler({mCameraAngle, ToEuler(mRole->Rotation()).y, 0});
}

void CameraManager::CancelRotate() {
  PATCHABLE(this);
  mDesertRotate = mCameraQuaternion;
  mIsSwitchCameraMode = false;
  mCurrentMoveSpeed = mManuRotateSpeed;
  SetmSmooth(false);
}

void CameraManager::SetCameraHeadTop() {
  PATCHABLE(this);
  constexpr float kSteepPitch = 50;
  // The yaw comes from the wanted orientation, so a turn under way keeps its goal.
  mDesertRotate = FromEuler({kSteepPitch, ToEuler(mDesertRotate).y, 0});
}

void CameraManager::DBClickRoundCamera() {
  PATCHABLE(this);
}

void CameraManager::UpSideDown(bool val) {
  PATCHABLE(this, val);
  mCurrUsSideDownQuat = val ? mUpSideDownQuat : kNoRotation;
}

void CameraManager::SetLookSide(LookAtSide value) {
  PATCHABLE(this, value);
  mLookSide = value;
  // Choosing a side also starts the automatic rotation, through ReflectDirect; going back to
  // LookAtAuto leaves the offset as it was.
  if (value != LookAtAuto) ReflectDirect();
}

void CameraManager::SetInAutoFindPath(bool value) {
  PATCHABLE(this, value);
  mAutoFindPathing = value;
  if (value) return;
  mLookSide = LookAtAuto;
  mAutoRotateSpeed = mPreAutoRotateSpeed;
}

void CameraManager::ReflectDirect() {
  PATCHABLE(this);
  constexpr int kShoulder = 20;
  constexpr float kLeftYaw = 25, kLeftSpeed = 3;
  if (mLookSide == LookAtFromBack) {
    mFollowAngleOffset = mNoneAngleOffset;
  } else if (mLookSide == LookAtFromLeft) {
    mFollowAngleOffset = Yawed(kLeftYaw);
    // Without the check, a second call would store 3 as the earlier speed, and
    // SetInAutoFindPath(false) could not restore the real one.
    if (mAutoRotateSpeed != kLeftSpeed) mPreAutoRotateSpeed = std::exchange(mAutoRotateSpeed, kLeftSpeed);
  } else if (mLookSide == LookAtFromRight) {
    mFollowAngleOffset = Yawed(-kShoulder);
  } else if (mLookSide == LookAtAuto && mCurrentCamera && mRole && mRole->Transform()) {
    float side = mRole->Transform()->PointToLocal(Eye().Position()).x;
    // The exact offsets count too, whichever way their angles are rounded.
    auto yaw = int(ToEuler(mFollowAngleOffset).y);
    bool overShoulder = yaw == kShoulder || yaw == 360 - kShoulder ||
                        mFollowAngleOffset == Yawed(kShoulder) || mFollowAngleOffset == Yawed(-kShoulder);
    if (overShoulder && side != 0) {
      // An offset over one shoulder changes to the side the camera is on, by its x in the role's
      // space; exactly in line, it stays.
      mFollowAngleOffset = Yawed(side > 0 ? kShoulder : -kShoulder);
      SetLengthcoefficient();
    }
  }
  mIsAutoRotate = true;
}

}  // namespace game
