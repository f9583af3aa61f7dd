#pragma once

#include "engine/core/Nullable.h"
#include "units/base/IUnitObject.h"

namespace game {

class AirWalkRoleCollision;
class EventNpcObject;
class PreloadJobInfo;

enum class SceneMode;

// The unit of the player's own role: it reads the movement input, keeps the target that skills aim at, and
// tells the panels of its properties. Each theme below has a source file.
class RoleObject : public IUnitObject {
 public:
  // ---- Creation, model and end (RoleObject.cpp)
  float mRotateLerp = 0, mRotateLiftLerp = 0;  // how much of a turn a frame makes; the second while lifting
  float mCarrierRotateSpeed = 1;
  float mAtkUpTime = 0;  // seconds for which mAtkPress holds
  bool mAtkPress = false;
  bool CheckSkillVisble = false;  // asks the skill bar to lay its buttons out again
  bool IsInCollision = false;     // the collider for walking in the air touches something
  bool mInDoor = false;
  bool StealPkStatus = false, mIsConvoyLordState = false;
  Ref<engine::Transform> mCollider;
  Ref<AirWalkRoleCollision> mCollision;
  Ref<engine::Transform> mCarryBone, spine2Bone;
  Nullable<std::vector<SceneMode>> mPromptSceneMode;  // which the player is asked about before leaving
  // The quest's NPC that the role follows.
  bool mIsFlowQuestNpc = false;
  int mFlowQuestNpcScene = 0;
  Ref<IUnitObject> mFlowQuestNpc;
  Vector3 mFlowQuestNpcPos{0};
  // Kept for scripts.
  float mLockCurrentWill = 0, mLockMaxWill = 0, mLockWillRate = 0;
  bool mLockShowWill = false, IsPrompted = false;
  Ref<EventNpcObject> mCarryNpcObj;
  Ref<SceneObject> mCarryObj;
  int64_t mRoleLeaderID = 0;

#define ALIAS(type, name, field) \
  READABLE type name() const;    \
  void Set##name(const type& value);
#include "units/kinds/RoleObject.def"

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  void DestroyObject() override;
  void AddHud(const std::string& name, int hp, int maxHp) override;
  void FreeHUD() override;
  void SetRotateLerpData(const std::string& modelId);
  HIDDEN Quaternion NextRotation() const;  // a frame further on the turn to where it is steered
  void SetAtkUpTimeData(const std::string& modelId);
  void CheckColorGray();
  void CreateAirWallCollider();
  void LoadModelComplete(const Own<Object>& o, const Value& obj);  // of that collider
  void EnableAirWalkRoleCollision(bool enable);
  void SetCircleShadow();
  void OnCircleShadowComplete(const Own<Object>& o, const Value& obj);
  void UpdateShadowCircleScale() override;  // during a jump: the higher, the smaller and paler
  void SetShadowCirleStatus(int flag) override;
  void ChangeLookAt(bool bonePoint);
  void ChangeLookAt(engine::Transform* target);
  void SetLookAtPostion(const Vector3& pos);
  void ParseSceneMode();
  bool ManulSwitchScenePrompt();
  bool NeedShowPrompt();  // the same, while it follows somebody
  int64_t GetWeaponFmId() const;
  std::optional<std::vector<Own<PreloadJobInfo>>> GetRolePreloadRes() const;

  // ---- Its properties (RoleObjectProperties.cpp)
  int LogicState = 0;  // 1 in a fight
  int mGroupID = 0;
  int64_t mCaptainID = 0;  // whom it follows
  bool mFirstLevelChange = true;

  void OnRoleLevelChange(const std::string& propName);
  void OnAppTrack_LevelUp(const std::string& propName);
  void OnLogicState(const std::string& propName);
  void OnSkillStarChange(const std::string& propName);
  void OnAngerChange(const std::string& propName);
  void OnFollowHeader(const std::string& propName);
  void OnFightStateChange(const std::string& propName);
  void OnBeAttackStateChange(const std::string& propName);
  void OnChargeChange(const std::string& propName);
  void OnGroupIDChange(const std::string& propName);
  void OnChaseChange(const std::string& propName);
  void OnRuvashentChange(const std::string& propName);
  void OnNatureEnergyChange(const std::string& propName);
  void OnZLLevelChange(const std::string& propName);
  void OnZLExpChange(const std::string& propName);
  void OnZLSeasonChange(const std::string& propName);
  void OnContSignChange(const std::string& propName);
  void OnShootDiceChange(const std::string& propName);
  void OnSPChange(const std::string& propName);
  void OncurrPlantStateChange(const std::string& propName);
  void OnClientFightModeChange(const std::string& propName);
  void OnMoveSpeedChange(GameSceneObj* sceneObj);
  void OnRoleInfoChange(GameSceneObj* sceneObj);
  void OnRoleMpChanged(GameSceneObj* sceneObj);
  void OnRoleCantUseSkillChange(GameSceneObj* sceneObj);
  void OnRoleCantUseSkillChangeAdd(GameSceneObj* sceneObj);
  void OnRoleHideChange(GameSceneObj* sceneObj);
  void OnPKModelChange(GameSceneObj* sceneObj);
  void OnUpdateGuildHostile(GameSceneObj* sceneObj);
  void OnSitDownChange(GameSceneObj* sceneObj);
  void CheckFollowSpeed();  // runs fast when the one whom it follows runs away

  // ---- The frame and the movement input (RoleObjectControl.cpp)
  Vector4 mOffset{0};  // this frame's axes: x and y of the keys, z and w of the joystick
  bool isPress = false;
  static constexpr int kQteWalking = 4;
  int mQteType = 0;      // set by scripts; 4 is the walking event,
  int mQteRunState = 0;  // in which it goes -1 left, 0 straight on, 1 right
  float mSocialWaitTime = 0.3f;
  bool mIsStartWait = false;

  void OnUpdate() override;
  void UpdateJoy();
  void UpdateTile();
  READABLE bool mIsPress() const;
  void SetmIsPress(bool value);
  void MoveState(bool move) override;
  bool isRunOrFightRun() const;
  void SwitchIDLE();
  void SetSocialStartWait();
  bool GetSocialWaitStatus() const;
  void UpdateSoicalTime();

  // ---- The locked target (RoleObjectLock.cpp). The role picks one by itself; one that the player has locked
  // by hand gives way only while the joystick is held.
  Ref<IUnitObject> lockTarget;
  bool mIsEnemyLock = false;                         // by hand
  HIDDEN bool mIsLockedByBlow = false;               // as if by hand, until he steers to another
  Ref<IUnitObject> mLastLockUnit;                    // the one locked by hand, while the joystick is held
  ObjID mLockTargetIdent;                            // as the server was last told
  ObjID mMarkedIdent;                                // as the units were last told
  HIDDEN bool mHadShot = false;                      // the camera, in the last frame
  bool mShowTarget = false;                          // false: no locking
  int mDisableLockIndex = 0, mDisableLockFrame = 0;  // frames without a search after an attack: done, in all
  int mUpdateLockIndex = 0, mUpdateLockMax = 5;      // the same after the creation
  int mLockFrame = 0;
  Nullable<std::vector<ObjID>> mHurtList;  // who has hurt the role lately
  float mLastHurtTime = 0, mMaxHurtTime = 5;
  // The fight panel's.
  Ref<IUnitObject> mGMLockTargetNpc;
  ObjID mLockPlayerIdent, mLookIdent;
  std::vector<Ref<IUnitObject>> lockEnemyQueue;
  int lockEnemyIndex = 0;

  READABLE Ref<IUnitObject> mLockTarget() const;
  void SetmLockTarget(const Ref<IUnitObject>& value);
  READABLE bool isEnemyLock() const;
  void SetisEnemyLock(bool value);
  void SetLastTargetEffect(IUnitObject* unit);
  void SetLastTargetStatus(int flag);
  void CheckPressJoySetLock(bool press);
  // By a tap or the lock button; the server is told at once.
  HIDDEN void LockByHand(IUnitObject& unit);
  HIDDEN void ReleaseByHand();               // and whoever else is the target
  HIDDEN IUnitObject* LockedByHand() const;  // also while the player steers and another is the target
  HIDDEN void EndLockByHand();               // with its mark and frame; another who is the target stays so
  HIDDEN void EndEveryLock();
  void UpdateLockEnemyRemote();
  bool CheckCurLockTargetRect();  // whether the target has left its region, and was dropped
  void SetLockTargetUI();
  void JudgeTargetIsPlayer(IUnitObject& target);
  void CheckHideLockUI();
  void LockTargetClear();     // but another who is locked by hand stays so while the player steers
  void PreLockTargetClear();  // but not one locked by hand
  READABLE const Nullable<std::vector<ObjID>>& HurtList() const;
  void SetHurtList(const Nullable<std::vector<ObjID>>& value);
  void AddHurtList(const ObjID& ident);
  void CheckHurtTarget();        // without a target, locks the nearest of them
  void ShowTargetUI(bool show);  // does nothing, as the next; scripts still call them
  void ResetCameraActionToNormal(const ValueList& args);

  // ---- The search for a target (RoleObjectSearch.cpp)
  float mLockRad = 0, mLockAngle = 0;     // the sector
  float mRangeRad = 0;                    // the circle
  float mRectWidth = 0, mRectHeight = 0;  // the rectangle
  bool mRangeType = false;                // the joystick searches in the sector, not in the rectangle
  float mDegree = 35;                     // how steeply above or below a target may be
  Vector2 temp1{0}, temp2{0};             // the two directions whose angle was last measured

  void SetLockData(const std::string& modelId);
  float GetLockDegree(IUnitObject& enemy) const;
  IUnitObject* GetNearestEnemyInRange(bool circle);  // else in the sector
  IUnitObject* GetNearestEnemyInRect(engine::Transform* t, float w, float h);
  IUnitObject* GetAngleNestEnemyInRange();  // a personal enemy, or the one most straight ahead
  IUnitObject* CheckIsHaveAdversary(const std::vector<Ref<IUnitObject>>& enemies);
  bool CheckIsAdversaryByName(const std::string& name) const;

  // ---- Basic skills, and the figure on the ground that aims a skill (RoleObjectSkills.cpp)
  int64_t mAttackId = 0, mRollId = 0, mStuntId = 0, mDashId = 0, mRollBackId = 0;
  int64_t mAngerId1 = 0, mAngerId2 = 0, mArtifactId = 0;
  Ref<SceneObject> mSkillRange;
  Ref<engine::Transform> mSkillRangeArrow, mSkillRangeCicle, mSkillRangeCircular, mInRange, mOutRange;
  int mSkillRangeType = 0;  // 1 a circle, 2 an arrow, 3 a sector
  float mSkillRangeValue = 0, mSkillRangeCustomValue = 0, mSmallRangeValue = 0;
  bool mIsShowSkillRange = false;

  void BindModelSkill(const std::string& modelId);
  int64_t GetAngerId() const;
  void OnSkillRangeComplete(const Own<Object>& o, const Value& obj);
  void SetSkillRangeStickStart(int64_t id);
  void FirstSetSkillRangeState(const Vector3& dir, const Vector3& aimPos);
  void UpdateSkillRangeState(const Vector3& dir);  // the stick's x and y, at most 1 long
  void UpdateSkillRange();
  void SetSkillRangeRotation();  // with the camera
  void SetSkillRangeCancel();
  void CancelSkillRangeCancel();
  Vector3 SetSkillRangeStickOver();  // the point aimed at
  Vector3 SetVector3(float x, float y, float z) const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void RegisterProperties();
  HIDDEN void BindProperties();
  HIDDEN void ShowShadow(SceneObject& disc);
  HIDDEN void PlayStop(bool follows);
  HIDDEN void PlayWalk(bool follows);
  HIDDEN bool Steers() const;  // whether the joystick gives the direction of the search
  HIDDEN bool MayStayLocked(IUnitObject& unit);
  HIDDEN bool Retarget();  // these two say whether the server is to be told
  HIDDEN bool PickFirstTarget();
  HIDDEN void Lock(IUnitObject& unit, bool shown);
  HIDDEN void EndLockByBlow();  // if it was one
  HIDDEN void MarkAfterShot();
  HIDDEN void AnnounceLock(ObjID ident);
  HIDDEN void AnnounceLockAndShow(ObjID ident);
  HIDDEN void TellServerOfTarget();
  HIDDEN bool IsInSight(IUnitObject& unit) const;
  HIDDEN bool MayLock(IUnitObject& unit);
  HIDDEN IUnitObject* NearestOf(const std::vector<Ref<IUnitObject>>& enemies);
  HIDDEN IUnitObject* SearchAlongJoystick();
  HIDDEN engine::Transform* AimPointer() const;  // the arrow or the sector; null for a circle
  HIDDEN void TintSkillRange(const Color& tint);

  HIDDEN LoadRequest mShadowLoad, mSkillRangeLoad;
};

}  // namespace game
