#pragma once

#include <array>
#include <string>
#include <vector>

#include "app/events/Callbacks.h"
#include "camera/CameraAnimBase.h"
#include "camera/CameraMode.h"
#include "camera/CameraParams.h"
#include "engine/scene/Component.h"
#include "engine/scene/LatestRoutine.h"

namespace engine {
class Camera;
class LensFlare;
}  // namespace engine

namespace game {

class IUnitObject;
class PostProcessingBehaviour;
class Quorel_Blur;
class RoleObject;
class SimpleMotionBlur;
class TalkPostProcessingBehaviour;
class VXRBlackCamera;
class VXRBloodScreen;
class VXRBrokenScreen;
class VXRColorGray;
class VXRColorRevert;
class VXRRadioBlur;

// The game camera. After all frame updates the first of these has it: a scene that loads, a focus shot, a
// scripted shot, a pluggable animation, and else the boss camera or the follow.
//
// The follow keeps it at  look-at point + mCameraQuaternion * forward * mCameraOffset.z * zoom  and then
// turns it to the role. Input and actions only set the goals, mDesertRotate and mLengthcoefficient, which the
// follow eases to. Each theme below has a source file.
class CameraManager : public Component {
 public:
  static inline Ref<CameraManager> Instance;

#define READ_ALIAS(type, name, field) READABLE type name() const;
#define ALIAS(type, name, field) READ_ALIAS(type, name, field) void Set##name(type value);
#include "camera/CameraManager.def"

  // ---- Modes, actions and the frame (CameraManager.cpp)

  CameraMode mCameraMode = CameraMode_Unknown;
  CameraMode mLastCameraMode = CameraMode_3D;  // comes back after a boss
  Ref<Camera> mCurrentCamera;
  Ref<SimpleMotionBlur> mMotionBlur;
  Ref<Quorel_Blur> mBlur;
  Ref<TalkPostProcessingBehaviour> mPostProcess;
  Ref<PostProcessingBehaviour> mImageEffect;
  Ref<Transform> _currCamerTransform;
  Ref<RoleObject> mRole;
  int maskCull = 0;                              // the camera's culling mask, for scripts
  bool mLockCamera = true, mInFighting = false;  // for scripts too
  CameraAction mCameraAction = CameraAction_Normal, mLastAction = CameraAction_Normal;
  bool InActAnimation = false;  // a shot holds the camera and places it itself
  Own<CameraAnimBase> cameraAnim;
  bool m_FirstIntoScene = true;  // since the start or the last login
  bool mCameraAnimFlag = true;   // the arrival in the next open world may be animated
  float mDelayExecute = 0;

  // From the mode's row.
  Own<CameraParams> mUseParam;
  Vector3 mCameraOffset{0, 5, -8};  // only z counts
  float mCameraAngle = 12;          // the pitch
  float mResetCameraRotateSpeed = 5, mBossZoomInSpeed = 1.5f, mIntoFightZoomInSpeed = 1;
  float mFollowHeaderZoomInSpeed = 0.5f, mTaskZoomInSpeed = 0.5f, mIntoNormalZoomSpeed = 1;
  float mSwitchCameraModeSpeed = 4, mCollisionMoveSpeed = 2, mSmartRotateSpeed = 100;
  float mManuRotateSpeed = 5, mAutoRotateSpeed = 1.5f;
  Vector2 mMouseRotateAdd{20, 20}, mPointRotateAdd{10, 10};
  float mRotatePixelLimit = 0;

  // The player's settings; scripts store them.
  bool mSetAutoPathZoomIn = false, mSetPathAutoRotate = false, mSetFightAutoZoomOut = false;
  bool mSetBossAutoZoomOut = false, mSetLockBoss = true, mSetSmartRotate = false, mSetHorzRotate = false;
  bool mSetMultFiguresZoom = false, mSetVertRotate = false, mPvpSkillCamera = false;

  void OnCreated() override;
  void Init(RoleObject* role, Camera* camera,
            CameraMode mode);  // for each game scene; the role may come later
  void OnUpdate();             // does nothing; scripts patch it
  void OnLateUpdate();
  Camera* FindMainCamera() const;
  HIDDEN Quaternion OwnView() const;  // the player's, by which he steers, also while a shot has the camera
  READABLE Transform* mCurrentCamerTransform();
  void SetmCurrentCamerTransform(Transform* value);  // only reads it anew from the camera

  void ChangeCameraMode(CameraMode mode, bool restDirect);  // without `restDirect` it keeps its zoom
  bool CheckCameraMode(CameraMode mode) const;
  void SetCameraConfig(CameraMode mode, bool reset);
  float GetDefaultLengthcoefficient() const;
  void SetDefault();
  void InitCameraPosition();
  Quaternion GetDestRotation();  // behind the role
  void ResetCamera();
  bool NeedResetCamera();

  void SetCameraAct(CameraAction value);  // only None, Task, Follow and Fashion end Boss
  void SetmSmooth(bool value);
  void SetInAutoMode(bool value);
  void SetturnToFollow(bool value);
  void SetHang(bool value);
  void SetSetLockBoss(bool value);
  READABLE bool SetSmartRotate() const;
  void SetSetSmartRotate(bool value);
  void StopFollow(bool f);
  bool DelayExecute();  // true at every eleventh call

  void StartCameraInitAnimation();
  void StopCameraAnim();

  // ---- Follow, zoom and obstacles (CameraManagerFollow.cpp)

  Quaternion mCameraQuaternion{kNoRotation}, mDesertRotate{kNoRotation};  // its direction, and the goal
  Quaternion mNoneAngleOffset{kNoRotation}, mOffsetAngle = FromEuler({0, 20, 0});
  Quaternion mFollowAngleOffset = mOffsetAngle;  // from the role's direction to the camera's
  CameraRotateMode mRotateMode = CameraRotateMode_Manul;
  float mCameraRotateSpeed = 3, mCameraZoomSpeed = 2;
  float tempScale = 0, mLengthcoefficient = 1;  // its zoom, and the goal
  float mDesertZoom = 0;                        // that of CameraAction_None,
  HIDDEN bool mHasOwnZoom = false;              // which the player has chosen
  float mOnAttackCameraDistanceAdd = 1;         // that of a fight
  std::vector<float> zoom{0.7f, 0.7f, 0.7f, 0.7f};
  int currIndex = 0;  // of the next zoom step
  bool bmooth = false, mInAutoMode = false, mIsAutoRotate = true, mInRestCamera = false;
  int delayExecute = 0;
  bool mbLookAtTarget = true;
  bool mUseHang = false;
  bool mLockRotation = false;  // until the camera has reached its place
  float mFloatUpValue = 0;     // raises the view in a fight
  bool mInQte = false;         // holds the camera at QteOffset
  Vector3 QteOffset{0};
  Vector3 mLastPosition{0};  // of the role; zero: unknown

  bool mIsInCollision = false;
  float tempCollisionScale = 0;  // the zoom that the last obstacle left room for
  bool tween = false;            // eases out after an obstacle

  // The ways to its place other than a jump: after a change of modes, in a straight line, after an animation.
  bool mIsSwitchCameraMode = false, mLinerToTarget = false, mTurnToFollow = false;
  float mCurrentMoveSpeed = 2.5f;
  Vector3 mTempVelocity{0};
  Vector2 mQuickMoveDistance{0};
  float mlerpValue = 0;

  void AutoFollow();
  void FollowTarget(Vector3 targetPos);
  void FormCameraToFollowAction(const Vector3& newVec);
  void LookAtTarget();
  Vector3 GetDesertLocation();
  float GetCurrentScale(const Vector3& newPos);  // the zoom at which the camera would be there
  READABLE Vector2 QMDistance();                 // from the role, within which it may glide straight
  bool IsInCameraView(const Vector3& pos);

  void UpdateZoom();
  void UpdateAndResetCameraAction(float destPoint);
  READABLE float finalFarDistance() const;
  HIDDEN Vector3 BeforeObstacles(const Vector3& target, const Vector3& desired);
  void SetCameraSize(float f);       // by wheel or pinch: the pace, for this frame
  HIDDEN void ForgetOwnZoom();       // by the view's button; another view or role does so, too
  HIDDEN float RestingZoom() const;  // the player's own, or else the mode's
  void SetLengthcoefficient();       // a step towards the distance of following
  void FightZoomIn();
  void FightZoomOut();
  void OnFightZoomOut(const ValueList& args);
  void StartFloat();
  void StopFloat();

  // ---- Drags and turns (CameraManagerRotation.cpp)

  float xadd = 0;              // yaw that is still to be applied
  HIDDEN bool mYawed = false;  // some of it has been with this frame
  float yadd = 0;              // the pitch asked for; 0: none
  Vector3 firstPos{0};
  bool moveRight = false;
  bool mbFriction = false;  // the drag has ended, and the turn dies away
  float maxRotateValue = 170, fashionRotateModile = 5;
  uint8_t mRecoveryForwardTime = 5;  // seconds after a drag without automatic turns
  float mNextToAutoModeTime = 0;

  bool mSmartRotateFlag = false, mSmartRotateLeft = false;  // the role runs sideways
  bool bRotatRunning = false, noskip = false;               // a turn to the enemy runs, or has run
  float mAttackRotateSpeed = 3.5f, mNormalRotateSpped = 3;
  float mStartAutoRotateAngle = 80, mStopAutoRotateAngle = 45;

  LookAtSide mLookSide = LookAtAuto;
  bool mAutoFindPathing = false;
  bool mIsInTransAngle = false;  // has changed sides for the present obstacle
  float mPreAutoRotateSpeed = 1.5f;
  Quaternion mUpSideDownQuat = FromEuler({0, 0, 180}), mCurrUsSideDownQuat{kNoRotation};

  void CameraMoveStart();
  void CameraRotation();  // by the camera pad
  void CameraMoveEnd();
  void CameraRotation(float deltax, float deltay);  // by the model viewer
  void UpdateXAxisValue(const Vector2& distance, float val);
  void UpdateRotate();

  void SmartRotateDirection();
  void CheckCanRotateAngle();
  void RotatetoTarget();  // when a skill is released
  void SmoothRotateToTarget();
  void CameraForwardFocusTarget(IUnitObject* unit);
  void SmoothRotate();
  void SwitchMode();
  void ResetCameraDir();
  void CancelRotate();
  void SetCameraHeadTop();
  void DBClickRoundCamera();  // does nothing; scripts still call it
  void UpSideDown(bool val);

  void SetLookSide(LookAtSide value);
  void SetInAutoFindPath(bool value);
  void ReflectDirect();

  // ---- The boss camera (CameraManagerBoss.cpp)

  Ref<IUnitObject> mBoss;         // registers itself
  Ref<IUnitObject> mCollideBoss;  // whose body blocks the role
  bool BossIsCollide = false;
  uint8_t BossRadius = 0;  // 1 and 2 are large
  Vector3 p1{0}, p2{0};    // the line from the role to the boss, whose middle the camera looks at
  float mRoleOffset = 1.2f, mCameraCircleRadius = 5, mDistanceWeight = 1.5f, mBossCameraPosMax = 6;
  float mCameraDistanceMax = 6, mCameraDistanceMin = 1, mCameraHeightMax = 1;
  bool needRoundCamera = false;  // the role is outside the circle around the boss
  bool InLimitRound = false;     // and has been inside
  bool executeOnce = true;
  Vector3 offset{0};      // of the camera from the role; zero: none yet
  Vector3 realVector{0};  // towards the boss
  std::vector<Vector3> mBossCameraPosList;
  float mBossCameraPosIndex = 0, mBossCameraPosLerp = 3;
  bool mBossCameraPosFollowing = false;

  void CheckCameraMode_LockTarget();
  void SetBossCameraConfig(int id);
  void CameraPosition();  // a frame of it, or of the follow while no boss is locked
  void InitLookAtBossOffset();
  Vector3 GetForward() const;
  void GetRealVector();
  void RotateArounds(const Vector3& center, const Vector3& up, float angle);
  void SetLockTargetLookReset();
  void DelayBossCamera();          // a frame of the way through mBossCameraPosList
  float GetBossCameraDis() const;  // at which a skill's movement stops before the boss
  bool GetBossCameraCanMove() const;

  // ---- Scripted shots (CameraManagerShots.cpp). A `param` is "ROW,FRAMES".

  bool mIsCameraAnimation = false;
  std::string mCameraIdent;  // of the running shot: its unit's, or its kind and row
  Ref<SceneObject> mCameraAnimationGo;
  Ref<Transform> mCameraAnimationTrans;  // the root of a shot with a mount,
  bool mCameraAnimationFollow = false;   // which moves with one of these two, or else with the role
  Ref<Transform> CameraAnimationTrans;
  Ref<IUnitObject> CameraAnimationBoss;
  bool mCameraUnitBoss = false;
  Vector3 mAnimationBeginPos{0};  // the camera's, before a shot along a path; zero: none
  Quaternion mAnimationBeginRot{kNoRotation};

  HIDDEN bool MayBeginShot() const;  // a skill or a fall: the player allows it, and no story or talk runs
  void StartCameraAnimation(const std::string& param, IUnitObject& unit);
  void StartTransCameraAnimation(const std::string& param, Transform* trans);
  void StartSceneCameraAnimation(const std::string& param);
  void StartBossDieCameraAnimation(const std::string& param, IUnitObject& unit);
  void LoadSkillCameraComplete(const Own<Object>& o, const Value& obj);
  void ChangeParent(SceneObject* go, const std::string& childName, bool follow, int fov, int rotate);
  void ChangeParent(Transform* trans, int fov);

  void OnTimerCameraAnimationEndEvent(const ValueList& args);
  void OnBossDieTimerCameraAnimationEndEvent(const ValueList& args);
  void EndCamera(std::string ident);
  void EndBossDieCamera(std::string ident);
  void EndAnimCamera();
  void ClearCameraAnimation();
  void StopAllCameraAnimation();
  void BreakOtherCameraAnimation();

  // ---- Screen effects (CameraManagerEffects.cpp). Times are frames of 1/30 s.

  Ref<VXRRadioBlur> mRadioBlur;  // these three stay once they are added
  Ref<VXRColorRevert> mColorRevert;
  Ref<VXRColorGray> mColorGray;
  Ref<VXRBrokenScreen> mBrokenScreen;
  Ref<VXRBloodScreen> mBloodScreen;
  Ref<VXRBlackCamera> mVXRBlackCamera;
  Ref<Transform> mVXRBlackChild;

  // The fade of the sky, in levels from 0 to 255, and of the lens flare with it.
  static constexpr int kUsualDarkness = 50;
  static constexpr float kUsualFlare = 1.3f;
  bool IsBlackScene = false;
  bool mFadeIn = false, mFadeOut = false, mFadeStay = false;
  int mStartColorV = 0, mEndColorV = kUsualDarkness;
  int mFadeInFrame = 1, mFadeOutFrame = 1, mFadeStayFrame = 1;
  int mFadeInIndex = 0, mFadeOutIndex = 0, mFadeStayIndex = 0, mFadeInStep = 0, mFadeOutStep = 0;
  Ref<LensFlare> mLensFlare;
  float mStartBrightness = kUsualFlare;
  float mFadeInBrightStep = 0, mFadeOutBrightStep = 0, mFadeInBrightIndex = 0, mFadeOutBrightIndex = 0;

  void StartRadioBlur(float _blurFactor, float _speed, int stayFrame);
  void CloseRadioBlur();
  void StartColorRevert(int delayResume);
  void CloseColorRevert();
  void StartColorGray(int delayResume);
  void ResetColorGrayIndex(int index);
  void CloseColorGray();
  void StartBrokenScreen(int frame);
  void CloseBrokenScreen();
  void StartBloodScreen();
  void CloseBloodScreen();
  void ShowPreview(int fadeIn, int fadeout, int stay, int endValue);  // a fade to black
  void EndPreview();

  void SetLensFlare(LensFlare* flare);
  void StartBlackSkyBox(int fadeIn, int fadeOut, int stay, int endValue);
  void StartFade(int fadeIn, int fadeOut, int stayFrame, int endValue);
  void UpdateSkyBox();  // a frame of the fade; for the script that started it to call
  void ResetState();

  void CopyUserLutData(Camera* src, Camera* dest);
  void SetCameraFOV(float fov);
  void CameraBlur(bool blur);  // does nothing, as the next; scripts patch them
  void ResumeFocus();

  // ---- Layers, focus shots and other views (CameraManagerFocus.cpp)

  Quaternion mFashionAngle = FromEuler({0, 180, 0});
  bool mInFashionMode = false;  // turns to the role's front
  bool FightOver = false;       // the close-up at the end of a fight,
  float mDistance = 2.5f;       // from this far

  void CameraCullLayer(const std::string& layerName, bool show);
  void SetOneNpcLayer(int64_t configId, const std::string& layerName);
  void SetAllCanSeeNpcLayer(const std::string& script, const std::string& oldLayerName,
                            const std::string& layerName);
  void SetPlayerLayer(const std::string& layerName);

  // These two end the focus when there is no such unit.
  void FocusNPC(int64_t configId, const Vector3& offset, const Vector3& offsetRetate, bool lookatNpc,
                bool firstUseCameraPoint);
  void FocusNPCByWorldPositon(int64_t configId, const Vector3& position, const Vector3& rotation,
                              bool lookatNpc);
  void FocusPlayer(bool focus, const Vector3& offset, const Vector3& offsetRetate, bool lookatNpc);
  void FocusTarget(Transform* target, const Vector3& offset, const Vector3& rotation);

  void ChangeFahionCameraMode();
  void FashionHideAllUnit();
  void FashionShowAllUnit();
  void SynchronousCGCamera(
      int storyID);  // goes on from the cutscene's last shot, where its row asks for that
  void FightEndBegin();
  void FightEndFinish();

  // ---- The camera of the role's creation, and the developers' free one (CameraManagerMoves.cpp)

  VoidDelegate mCreateCameraFunc;
  float GM_RotateFactor = 6, GM_HorizontalAngle = 0, GM_VerticalAngle = 0;
  float GM_CameraSpeed = 10, GM_CameraSpeed_Scale = 1, GM_Lerp_Speed = 20;
  Vector2 preTouchPos_1{0}, preTouchPos_2{0};

  void MoveCreateCamera(SceneObject& camera, const Vector3& target, const Vector3& roation, float duration,
                        const VoidDelegate& func);
  void MoveCreateCamera(SceneObject& camera, int startPos, int endPos, const VoidDelegate& func);
  void LoadMoveResComplete(const Own<Object>& o, const Value& obj);
  void GMCameraMove();  // a frame of it, for a script that has called StopFollow
  void SetGMCameraScrollPos(Vector3& camPos);

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Shot;

  HIDDEN Transform& Eye() const;          // the camera's; raises an Error without one
  HIDDEN Transform* LookAtPoint() const;  // the role's
  HIDDEN bool IsFightAction() const;
  HIDDEN bool WantsBossLock() const;
  HIDDEN bool IsBossLocked() const;
  HIDDEN void ForgetLastBoss();  // the next may stand on any side, near or far
  HIDDEN float RestingPitch() const;
  HIDDEN void MoveCamera();
  HIDDEN void TurnCamera();

  HIDDEN Vector3 PlaceAt(const Vector3& target, float scale) const;
  HIDDEN void EaseRotation();
  HIDDEN bool HasRoleJumped();
  HIDDEN void SettleAfterJump();
  HIDDEN bool GlideToNewMode(const Vector3& place);
  HIDDEN void EaseZoom(const Vector3& target, Vector3& place);
  HIDDEN void MoveTo(const Vector3& place);
  HIDDEN bool MayGlideStraight();

  HIDDEN float DraggedPitch(float drag, float gain) const;

  HIDDEN void CircleBoss();

  HIDDEN void StartShot(const Shot& shot);
  HIDDEN void GiveViewBack();
  HIDDEN void SetCollision(bool on);
  HIDDEN Vector3 PlaceShot(Transform& root, IUnitObject* unit);
  HIDDEN void FollowShotAnchor();

  HIDDEN void SetFieldOfView(float fov);

  HIDDEN bool ShowsCostlyEffects() const;
  HIDDEN void StepFade();
  HIDDEN Routine EndBlackScene(double seconds);

  HIDDEN void FaceUnit(IUnitObject& unit, const Vector3& offset, const Vector3& turn, bool looks,
                       bool usesPoint);
  HIDDEN void HoldFocus(bool held, const std::string& bystanders);

  Vector3 mPlaceBeforeShot{0};  // of the camera, from the role
  Quaternion mViewBeforeShot{kNoRotation};
  Ref<Camera> mPreviewCamera;
  HIDDEN LatestRoutine mBlackSceneEnd;
};

}  // namespace game
