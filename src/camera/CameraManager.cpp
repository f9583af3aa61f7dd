/*
 * Drives the game camera: which view it uses, how far away it stands and what it looks at. Init
 * stores the role and camera, loads the view's row and places the camera; after that OnLateUpdate
 * picks one driver per frame, be it a shot, an animation or the normal follow. SetCameraAct sets
 * the zoom and its speed for what the role is doing, and ChangeCameraMode swaps the row. The
 * smoothing, auto and rotate modes are shared state, so the setters that change several of them
 * depend on the order of their calls.
 */
#include "camera/CameraManager.h"

#include "actions/fighting/AutoFightComponent.h"
#include "app/defines/GameDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraParamData.h"
#include "camera/RoleBornAnimation.h"
#include "engine/core/math/Motion.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "input/role_control/RoleControlManager.h"
#include "render/image/Quorel_Blur.h"
#include "render/image/SimpleMotionBlur.h"
#include "render/post/PostProcessingStack.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

// Getters for fields under a second name, expanded by the .def file below.
#define READ_ALIAS(type, name, field) \
  type CameraManager::name() const {  \
    PATCHABLE(this);                  \
    return field;                     \
  }
// Adds a plain setter to the getter. Setters that do more than store, such as SetmSmooth, are
// written out further down.
#define ALIAS(type, name, field)                                            \
  READ_ALIAS(type, name, field) void CameraManager::Set##name(type value) { \
    PATCHABLE(this, value);                                                 \
    field = value;                                                          \
  }
#include "camera/CameraManager.def"

void CameraManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void CameraManager::Init(RoleObject* role, Camera* camera, CameraMode mode) {
  PATCHABLE(this, role, camera, mode);
  mRole = role;
  mCurrentCamera = camera;
  mCameraMode = mode;
  // The row has to be loaded before the camera is placed, because the starting rotation takes its
  // pitch from there.
  SetCameraConfig(mode, true);
  InitCameraPosition();
  if (!camera) return;
  const SceneObject& object = camera->GetSceneObject();
  mMotionBlur = object.Get<SimpleMotionBlur>();
  mBlur = object.Get<Quorel_Blur>();
  mPostProcess = object.Get<TalkPostProcessingBehaviour>();
  mImageEffect = object.Get<PostProcessingBehaviour>();
}

void CameraManager::OnUpdate() {
  PATCHABLE(this);
}

// The first driver that applies wins: loading or StopFollow leaves the camera where it is, a shot
// comes before an animation, and only without either does the camera follow the role.
void CameraManager::OnLateUpdate() {
  PATCHABLE(this);
  if (LoadingManager::Instance && LoadingManager::Instance->IsLoading()) return;
  if (mCurrentCamera) maskCull = mCurrentCamera->cullingMask;
  if (InActAnimation) return;
  if (!mRole) mRole = UnitObjectManager::Role();
  if (IsCameraAnimation()) {
    FollowShotAnchor();
  } else if (Own<CameraAnimBase> animation = cameraAnim) {  // which may let go of itself
    animation->Tick();
  } else if (mCurrentCamera && mRole) {
    MoveCamera();
    if (!FightOver) TurnCamera();
  }
}

void CameraManager::MoveCamera() {
  // Manual rotation falls back to automatic only when the waiting time is over and the role is
  // finding its own path.
  if (mRotateMode == CameraRotateMode_Manul && Time::Game() > mNextToAutoModeTime && mRole->IsFindingPath()) {
    SetmSmooth(true);
    SetAutoRotate(true);
    mFollowAngleOffset = mNoneAngleOffset;
  }
  bool steers = RoleControlManager::Instance && RoleControlManager::Instance->mIsMoving;
  // Smooth following gives way as soon as the player steers or a boss lock is wanted.
  if (mSmooth() && !WantsBossLock() && !steers) {
    AutoFollow();
  } else if (!FightOver) {
    CheckCameraMode_LockTarget();
    CameraPosition();
  }
}

void CameraManager::TurnCamera() {
  if (!CheckCameraMode(mCameraMode)) {
    LogManager::LogError("Invalid Camera Mode");
  } else if (mCameraMode == CameraMode_LockTarget) {
    // A dead or vanished boss ends the lock and brings back the view used before it.
    if (!mBoss || mBoss->IsDead()) return ChangeCameraMode(mLastCameraMode, true);
    // Aims at the midpoint: (0,0,0) and (4,2,0) give (2,1,0).
    Eye().LookAt((p1 + p2) / 2.0f);
  } else if (WantsBossLock()) {
    // Only the mode changes, so the row of the former view stays in use. Aiming begins with the
    // next call.
    mCameraMode = CameraMode_LockTarget;
    ForgetLastBoss();
  } else if (mbLookAtTarget) {
    LookAtTarget();
  }
}

Camera* CameraManager::FindMainCamera() const {
  PATCHABLE(this);
  SceneObject* object = SceneObject::Find("GameSceneCamera(Clone)");
  if (!object) object = SceneObject::Find("GameSceneCamera");
  Camera* camera = object ? object->Get<Camera>() : nullptr;
  // The main camera stands in both when no object is found and when the found one has no camera.
  return camera ? camera : Camera::Main();
}

Quaternion CameraManager::OwnView() const {
  // During a shot the eye belongs to the shot, so the rotation from before it is given.
  return IsCameraAnimation() ? mViewBeforeShot : Eye().Rotation();
}

Transform* CameraManager::mCurrentCamerTransform() {
  PATCHABLE(this);
  // Without a camera the last known transform is returned, which may be null.
  if (mCurrentCamera) _currCamerTransform = &Eye();
  return _currCamerTransform.Get();
}

void CameraManager::SetmCurrentCamerTransform(Transform* value) {
  PATCHABLE(this, value);
  if (mCurrentCamera) _currCamerTransform = &Eye();
}

// Needs mCurrentCamera, so callers check it first.
Transform& CameraManager::Eye() const {
  return mCurrentCamera->GetTransform();
}

Transform* CameraManager::LookAtPoint() const {
  return mRole ? mRole->LookAtPoint().Get() : nullptr;
}

bool CameraManager::IsFightAction() const {
  return mCameraAction == CameraAction_Attack || mCameraAction == CameraAction_Boss;
}

float CameraManager::RestingPitch() const {
  constexpr float kFashionPitch = 12;
  return mCameraAction == CameraAction_Fashion ? kFashionPitch : mCameraAngle;
}

// With restDirect the zoom jumps to the new view's resting value. Without it the zoom stays and
// the action is cleared, so that a later SetCameraAct with the same action isn't skipped as a
// repeat. An invalid mode is logged and changes nothing.
void CameraManager::ChangeCameraMode(CameraMode mode, bool restDirect) {
  PATCHABLE(this, mode, restDirect);
  if (!CheckCameraMode(mode)) return LogManager::LogError("Invalid Camera Mode");
  mCameraMode = mode;
  mIsSwitchCameraMode = true;
  if (!restDirect) SetCameraAct(CameraAction_None);
  SetCameraConfig(mode, restDirect);
  if (restDirect) SetDefault();
}

bool CameraManager::CheckCameraMode(CameraMode mode) const {
  PATCHABLE(this, mode);
  return mode > CameraMode_Unknown && mode < CameraMode_Max;
}

void CameraManager::SetCameraConfig(CameraMode mode, bool reset) {
  PATCHABLE(this, mode, reset);
  // The lock mode is never stored as the last view, so there is always a view to return to. Going
  // from CameraMode_25 to the lock and back finds the same view and keeps the player's zoom.
  if (mode != CameraMode_LockTarget && std::exchange(mLastCameraMode, mode) != mode)
    mHasOwnZoom = false;  // each view has distances of its own
  mUseParam = Own<CameraParams>(CameraParamData::GetCamera(mode));
  currIndex = 0;
  // Without a row or a camera the former settings stay in force.
  if (!mUseParam || !mCurrentCamera) return;
  const CameraParams& row = *mUseParam;
  mCameraAngle = row.LookDownAngle;
  mCameraOffset = row.Offset;
  SetFieldOfView(row.Fov);
  mCurrentCamera->nearPlane = row.NearFarPanle.x;
  mCurrentCamera->farPlane = row.NearFarPanle.y;
  // Both zoom values become equal, which leaves no distance to glide.
  if (reset) mLengthcoefficient = mDesertZoom = RestingZoom();
  tempScale = mLengthcoefficient;
  mResetCameraRotateSpeed = row.ResetCameraRotateSpeed;
  mBossZoomInSpeed = row.BossZoomInSpeed;
  mIntoFightZoomInSpeed = row.IntoFightZoomInSpeed;
  mFollowHeaderZoomInSpeed = row.FollowHeaderZoomInSpeed;
  mTaskZoomInSpeed = row.TaskZoomInSpeed;
  mIntoNormalZoomSpeed = row.IntoNormalZoomSpeed;
  mSwitchCameraModeSpeed = row.SwitchCameraModeSpeed;
  mCollisionMoveSpeed = row.CollisionMoveSpeed;
  mSmartRotateSpeed = row.SmartRotateSpeed;
  mManuRotateSpeed = row.ManuRotateSpeed;
  mAutoRotateSpeed = mPreAutoRotateSpeed = row.AutoRotateSpeed;
  mMouseRotateAdd = row.MouseRotateAdd;
  mPointRotateAdd = row.PointRotateAdd;
  mRotatePixelLimit = row.RotatePixelLimit;
  mOnAttackCameraDistanceAdd = RestingZoom();
}

float CameraManager::GetDefaultLengthcoefficient() const {
  PATCHABLE(this);
  return mUseParam ? mUseParam->DefDistance : 1;
}

void CameraManager::SetDefault() {
  PATCHABLE(this);
  if (!mCurrentCamera || !mRole || !mRole->Transform()) return;
  SwitchMode();
  SetmSmooth(false);
}

void CameraManager::InitCameraPosition() {
  PATCHABLE(this);
  Transform* point = LookAtPoint();
  if (!mCurrentCamera || !point) return;
  SetmSmooth(false);
  mRotateMode = CameraRotateMode_Manul;
  // Set before GetDestRotation, whose pitch depends on the action: Fashion would give 12 degrees
  // instead of the row's angle.
  mCameraAction = CameraAction_Normal;
  mLengthcoefficient = RestingZoom();
  mCameraQuaternion = mDesertRotate = GetDestRotation();
  Eye().SetPosition(PlaceAt(point->Position(), mLengthcoefficient));
}

// Keeps the heading of the role's forward direction but replaces its pitch. A role facing 90
// degrees with no follow offset and a row angle of 30 gives pitch 30 and yaw 90, even on a slope.
// Without a role the current rotation is returned, so NeedResetCamera sees no difference.
Quaternion CameraManager::GetDestRotation() {
  PATCHABLE(this);
  if (!mRole) mRole = UnitObjectManager::Role();
  Transform* point = LookAtPoint();
  if (!point) return mCameraQuaternion;
  Vector3 angles = ToEuler(LookAlong(mFollowAngleOffset * point->Forward()));
  return FromEuler({RestingPitch(), angles.y, angles.z});
}

void CameraManager::ResetCamera() {
  PATCHABLE(this);
  SetInRestCamera(true);
  SetCameraAct(CameraAction_None);
  SetmSmooth(true);
  SetAutoRotate(true);
  // Must follow SetmSmooth, which sets the mode to Auto. The offset below likewise has to follow
  // SetCameraAct, which overwrites it.
  mRotateMode = CameraRotateMode_Reset;
  mFollowAngleOffset = mNoneAngleOffset;
}

bool CameraManager::NeedResetCamera() {
  PATCHABLE(this);
  // Half a degree is left alone, while one degree or more calls for a reset.
  return motion::DegreesApart(GetDestRotation(), mCameraQuaternion) >= 1;
}

static bool RoleFightsByHand() {
  RoleObject* role = UnitObjectManager::Role();
  return role && role->AutoFightComponent && !role->AutoFightComponent->AutoFight();
}

void CameraManager::SetCameraAct(CameraAction value) {
  PATCHABLE(this, value);
  constexpr float kFashionZoomSpeed = 3;
  if (GUIManager::Instance && GUIManager::Instance->HasView(GameDefine::Panel_ShiZhuang)) return;
  // Done even when the action stays the same, so repeating an action still restores the follow
  // offset.
  mFollowAngleOffset = mOffsetAngle;
  if (value == mCameraAction) return;
  mInFighting = value == CameraAction_Attack || value == CameraAction_Boss;
  if (mInFighting) mIsAutoRotate = true;
  // Task records itself, while any other action records the one it replaces: Normal to Attack
  // stores Normal.
  mLastAction = value == CameraAction_Task ? value : mCameraAction;
  // A return inside the switch refuses the change and keeps mCameraAction. Normal and Attack can't
  // displace Boss this way, whereas None or Task can. Attack and Boss set only the zoom speed and
  // leave the distance alone.
  switch (value) {
    case CameraAction_Normal:
      if (mCameraAction == CameraAction_Boss) return;
      mCameraZoomSpeed = mIntoNormalZoomSpeed;
      if (mUseParam) mLengthcoefficient = RestingZoom();
      break;
    case CameraAction_Task:
      mCameraZoomSpeed = mTaskZoomInSpeed;
      if (mUseParam && SetAutoPathZoomIn()) mLengthcoefficient = mUseParam->TaskDistance;
      break;
    case CameraAction_Attack:
      if (mCameraAction == CameraAction_Boss) return;
      mDesertRotate = mCameraQuaternion;
      mCameraZoomSpeed = mIntoFightZoomInSpeed;
      break;
    case CameraAction_Follow:
      // Refused unless the role has an auto-fight component and it is switched off.
      if (!RoleFightsByHand()) return;
      mCameraZoomSpeed = mFollowHeaderZoomInSpeed;
      if (mUseParam && SetAutoPathZoomIn()) mLengthcoefficient = mUseParam->FollowDistance;
      break;
    case CameraAction_Boss:
      mCameraZoomSpeed = mBossZoomInSpeed;
      break;
    case CameraAction_Fashion:
      mCameraZoomSpeed = kFashionZoomSpeed;
      break;
    default:
      break;
  }
  mCameraAction = value;
}

void CameraManager::SetmSmooth(bool value) {
  PATCHABLE(this, value);
  bmooth = value;
  if (!value) return;
  // The wanted rotation starts at the present one, so switching smoothing on doesn't swing the
  // camera. Switching it off clears just the flag and leaves the auto and rotate modes as they
  // are.
  mDesertRotate = mCameraQuaternion;
  mInAutoMode = true;
  mRotateMode = CameraRotateMode_Auto;
  SetAutoRotate(true);
}

void CameraManager::SetInAutoMode(bool value) {
  PATCHABLE(this, value);
  if (mInAutoMode && !value) {
    SetCameraAct(CameraAction_Normal);
    // Who takes the stick steers by what he sees now, so only a turn to his foe goes on.
    if (!InRestCamera() && !bRotatRunning) mDesertRotate = mCameraQuaternion;
  }
  mInAutoMode = value;
  // During a reset smoothing stays as ResetCamera set it.
  if (!InRestCamera()) SetmSmooth(value);
}

void CameraManager::SetturnToFollow(bool value) {
  PATCHABLE(this, value);
  // The blend restarts at each call, even if the value is unchanged.
  mlerpValue = 0;
  mTurnToFollow = value;
}

void CameraManager::SetHang(bool value) {
  PATCHABLE(this, value);
  // Rotation is locked only on the change from off to on, and switching hang off doesn't unlock
  // it.
  if (value && !mUseHang) mLockRotation = true;
  mUseHang = value;
}

void CameraManager::SetSetLockBoss(bool value) {
  PATCHABLE(this, value);
  // In CameraMode_25 in a new battle scene, passing false still sets the lock. The condition is
  // tested only here, so a later change of mode or scene counts from the next call.
  mSetLockBoss = value || (mCameraMode == CameraMode_25 && LoadingManager::Instance &&
                           LoadingManager::Instance->IsNewBattleScene());
}

// A query in spite of its name: smart rotation is held back while auto mode is on.
bool CameraManager::SetSmartRotate() const {
  PATCHABLE(this);
  return mSetSmartRotate && !InAutoMode();
}

void CameraManager::SetSetSmartRotate(bool value) {
  PATCHABLE(this, value);
  mSetSmartRotate = value;
}

void CameraManager::StopFollow(bool f) {
  PATCHABLE(this, f);
  InActAnimation = f;
}

bool CameraManager::DelayExecute() {
  PATCHABLE(this);
  constexpr float kSkippedCalls = 10;
  // Counting from 0, ten calls return false and the eleventh returns true and starts over.
  bool due = mDelayExecute >= kSkippedCalls;
  mDelayExecute = due ? 0 : mDelayExecute + 1;
  return due;
}

void CameraManager::StartCameraInitAnimation() {
  PATCHABLE(this);
  // The first scene entered and scenes outside the big world use up the flag without an animation.
  if (m_FirstIntoScene || !GameTools::IsBigWorldScene()) {
    m_FirstIntoScene = mCameraAnimFlag = false;
    return;
  }
  // A role that isn't ready leaves the flag set, so a later call can try again. The same holds
  // while TeamFollowRGUID is not zero.
  if (!mCameraAnimFlag || !mRole || !mRole->DataObject()) return;
  if (mRole->DataObject()->QueryPropInt64("TeamFollowRGUID") != 0) return;
  mCameraAnimFlag = false;
  if (!cameraAnim) cameraAnim = Make<RoleBornAnimation>();
  mLinerToTarget = false;
  // This extra owner keeps the animation alive should it clear cameraAnim while starting.
  Own<CameraAnimBase> animation = cameraAnim;
  animation->InitAnimData(this);
  animation->Play();
}

void CameraManager::StopCameraAnim() {
  PATCHABLE(this);
  // Held locally for the same reason, since Stop may clear the member.
  if (Own<CameraAnimBase> animation = cameraAnim) animation->Stop();
  cameraAnim = nullptr;
  mTurnToFollow = false;
}

}  // namespace game
