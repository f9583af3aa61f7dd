#pragma once

#include "app/defines/ClientConstDefine.h"
#include "app/defines/GameDefine.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "net/values/ObjID.h"
#include "resources/LoadRequest.h"
#include "session/hubs/IRecord.h"
#include "session/role/BindPropManager.h"
#include "units/base/NpcScripts.h"

namespace engine {
class Material;
class Shader;
}  // namespace engine

namespace game {

class AnimatorComponent;
class ArrowAIMComponent;
class AttachmentComponent;
class AutoFightComponent;
class BuffComponent;
class CPVEHurtComponent;
class ChangeRoleData;
class DropJumpOut;
class FSMComponent;
class FashionJewelrysItem;
class FightComponent;
class FlyComponent;
class FunctionNpcItem;
class GameSceneObj;
class HUD;
class HangComponent;
class LinkNpcManager;
class LiveComponent;
class MoveComponent;
class NpcItem;
class NpcObject;
class PlayerObject;
class RoleObject;
class ScriptAnimCompnent;
class SkillComponent;
class WeaponAwatar;
class WeaponComponent;

// What can hide a unit, beside the server and the manager's switches. Each holds until it ends itself.
enum class HiddenBy : uint8_t {
  Caller = 1,
  Quest = 2,
  Clip = 4,
  Smoke = 8,  // in which a boss has gone
  Gathering = 16,
  Camera = 32,  // which stands in it; the own role counts as visible all the same
  Others = 64,  // a cart its driver, its side a trap; such a unit counts as visible all the same
};

// The base of every unit of the scene: the own role, another player, an NPC. It sits on a holder
// (VisualObjectManager), shows a mirrored server object by a model, and has the components that its kind
// needs. "Players" are the own role and other players alike.
//
// Each theme below has a source file, here or in model/, motion/ and conduct/. A component's field has the
// name of its class, so within units the class is written game::MoveComponent.
class IUnitObject : public Component, public IRecord {
 public:
  using MOTION_MODE = ClientConstDefine::MOTION_MODE;
  using MoveType = GameDefine::MoveType;
  using OnPropChange = Delegate<void(const std::string& propName)>;
  using LinkListener = Delegate<void()>;

  IUnitObject();
  ~IUnitObject() override;

#define READ_ALIAS(type, name, field) READABLE type name() const;
#define ALIAS(type, name, field) READ_ALIAS(type, name, field) void Set##name(const type& value);
#include "units/base/IUnitObject.def"

  // ---- Identity and kind (IUnitObject.cpp)
  Nullable<std::string> ObjectID;  // Ident as text
  int Index = 0;                   // of the holder
  int64_t mConfig = 0;
  Nullable<std::string> mScript = "";
  Nullable<std::string> XName;
  int64_t mRGuid = 0;  // as at the creation; RGuid follows the server
  int EnemyType = 0;
  bool IsTrajactoryNpcObject = false, IsGuildParty = false;
  bool mIsArrow = false;  // has the archer's model
  ClientConstDefine::CheckNpcType mCheckNpcType{};
  int Job = 0, Sex = 0;
  int flowInStory = 0;
  bool flowIsReach = false;
  int64_t mLastWaitStoryTime = 0;
  bool isCollider = false, hasCollision = false, mIsDynamicCollision = false;  // for scripts, as the next
  bool mIsPlayEffect = false, NewYear = false;

  // The unit keeps its mirrored object, also once the server has removed it.
  READABLE Ref<GameSceneObj> DataObject() const;
  void SetDataObject(const Ref<GameSceneObj>& value);
  READABLE const ObjID& Ident() const;
  void SetIdent(const ObjID& value);
  READABLE const std::string& Name() const;  // XName
  void SetName(const std::string& value);
  READABLE Ref<engine::Transform> Transform() const;  // the holder's
  void SetTransform(const Ref<engine::Transform>& value);
  READABLE Vector3 Position() const;
  void SetPosition(const Vector3& value);
  READABLE Quaternion Rotation() const;
  void SetRotation(const Quaternion& value);
  READABLE Vector3 Scale() const;  // the model's
  void SetScale(const Vector3& value);
  READABLE const std::string& Script();
  void SetScript(const std::string& value);
  READABLE int UnitType() const;  // 0 the own role, 1 another player, 2 any other
  bool MasterRole() const;        // whether the own role is its master

  // The unit as one of the three kinds, or null; quicker than a dynamic_cast.
  HIDDEN RoleObject* AsRole();
  HIDDEN PlayerObject* AsPlayer();
  HIDDEN NpcObject* AsNpc();
  HIDDEN bool IsRoleOrPlayer() const;
  HIDDEN bool IsNpcWith(NpcTrait trait);

  // ---- An NPC's rows, and the columns that features read from the unit (IUnitObject.cpp)
  Own<NpcItem> mNpcConfigData;
  Own<FunctionNpcItem> mFunctionNpcConfigData;
  Nullable<std::string> interactiveAction, gatherOverPanel, gatherIconName, questLimitStr;
  int interactiveBubble = 0, socialActionId = 0;
  int gatherToolType = 0, toolLevelLimit = 0, costVigour = 0, costDurability = 0;
  uint8_t warNpcType = 0, gatherItemType = 0, carryType = 0, gatherType = 0;
  int64_t concernFuncId = 0, partnerId = 0;
  float breakTime = 0;
  bool lowYield = false;

  READABLE int64_t ConfigId() const;
  void SetConfigId(int64_t value);  // looks up the rows that an NPC still lacks
  READABLE NpcItem* npcConfigData() const;
  READABLE FunctionNpcItem* FunctionNpcConfigData() const;
  void SetNpcItemInfo();

  // ---- Creation, properties and records (IUnitObjectProperties.cpp)
  std::unordered_map<std::string, std::vector<OnPropChange>> mPropChangeDicts;

  virtual void CreateObject();
  void SetIsArrow();
  // The unit's own handlers, which run before those that are bound through BindPropManager.
  void RegistPropChange(const std::string& strPropName, const OnPropChange& onPropChange, bool first);
  void UnRegistPropChange(const std::string& strPropName, const OnPropChange& onPropChange);
  virtual void OnObjectPropertyChange(const std::string& propName);
  void BindProp(const std::string& propName, const BindCallBackDelelage& callBack, bool firstCall);
  void UnBindProp();
  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

  // ---- The model (IUnitObjectModel.cpp, IUnitObjectLoading.cpp)
  Nullable<std::string> ModelId;
  int Layer = 0;       // on which the model is shown
  Own<Shader> shader;  // put aside while a story's copy fades
  bool mServerScaled = false;
  Vector3 mChangeResourceScale{1};  // the server's, for the models that follow
  float mModelHeight = 1;
  float mParabolaDistance1 = 0, mParabolaDistance2 = 0;
  int mCollisionSize = 0;
  bool IsAddCollider = false;
  Own<WeaponAwatar> mWeaponAwatar;
  Ref<DropJumpOut> dropJumpOutCom;
  Ref<SceneObject> guideEffect, CanGatherEffect, mPkFlagEffect;

  void LoadModel();  // the own role's is in place when this returns
  std::string GetResPath();
  std::string GetModelLoadPath(const std::string& modelResource, bool InChangeModel,
                               const std::string& suitPath);
  std::string GetFasionSuitPath(int fashionId) const;
  void LoadModelComplete(const Own<Object>& o, const Value& obj);
  virtual void InstantiateComplete(SceneObject* go);
  void SetCompleteInfo(SceneObject& go, bool changeRsource);
  void LoadIUnitModel(const ValueList& args);  // swaps the model for that of the resource args[0]
  void LoadIUnitModelChangeComplete(const Own<Object>& o, const Value& obj);
  void LoadIUnitModelComplete(SceneObject* go, const std::string& resource);
  void SetModelLayer();
  void SetShadowCastingMode(SceneObject* go);
  void SetParabolaDistanceData(const std::string& modelId);
  READABLE float mParabolaDistance() const;
  void ChangeOutline(bool showOutline);
  virtual void SetTalkIdleState(bool state);

  // ---- Whether it is seen (IUnitObjectSight.cpp)
  Ref<SceneObject> CircleShadow;  // the disc under it

  virtual void ShowModel(bool show, HiddenBy reason = HiddenBy::Caller);
  void SetModelActive(bool state, int layerType);       // whether others let it be seen
  HIDDEN void NoteHiding(HiddenBy reason, bool hides);  // for its next model
  HIDDEN bool IsHiddenBy(HiddenBy reason) const;
  HIDDEN bool IsSeen() const;
  HIDDEN int LayerNow() const;
  HIDDEN virtual void ShowIfSeen();                      // decides it, for all that the unit shows
  HIDDEN void ShowAsSeen(const Ref<SceneObject>& part);  // for what comes to it later

  // ---- Points on the model (IUnitObjectPoints.cpp)
  Ref<engine::Transform> ModelHeadPoint, HitPoint, BossHurtPoint, EmitTransform, TalkCameraPoint;
  Ref<engine::Transform> CarryPoint, LiftPoint, EmbracePoint;
  Vector3 HeadPointLocalPos{0};
  Nullable<std::vector<Ref<engine::Transform>>> WorldBossHitPoint;
  Ref<engine::Transform> mLookAt;           // the unit's own point for the camera
  Ref<engine::Transform> mLookAtTransform;  // the one in use, which may be a bone or another unit's
  Vector3 mDefaultLookAtPos{0, 1.2f, 0};
  Ref<SceneObject> mJoyLockGo;  // marks the own role's joystick direction

  Vector3 GetHeadPosition();
  engine::Transform* GetRightHindPos();
  engine::Transform* GetLiftHindPos();
  engine::Transform* GetEmbraceHindPos();
  void ResetBindModelPoint();
  READABLE Ref<engine::Transform> LookAtPoint();
  void SetLookAtPoint(const Ref<engine::Transform>& value);
  READABLE engine::Transform* JoyLockTrans() const;
  void SetHangStatus(bool val);

  // ---- What every model shows of the unit (IUnitObjectStanding.cpp)
  // Runs whenever a model has come: the first, one in its place, the placeholder. It shows all that the unit
  // is at that time, so what rests on the model, its animator or the label is shown here, and a property's
  // handler needs to follow only later changes.
  HIDDEN virtual void ModelStands();

  // ---- Components and the label (IUnitObjectComponents.cpp). Movement, flight and hanging sit on the
  // holder, the others on the model. An NPC gets those that its script allows.
  Ref<game::FightComponent> FightComponent;
  Ref<game::CPVEHurtComponent> CPVEHurtComponent;
  Ref<game::HangComponent> HangComponent;
  Ref<game::WeaponComponent> WeaponComponent;
  Ref<game::LiveComponent> LiveComponent;
  Ref<HUD> HudComponent;
  GameDefine::CharacterControllData characterContrlData;  // the collider as it was before a link
  bool IsInShow = false;

  void AddAnimator();
  void AddSkillBase();
  void AddFightBase();
  void AddScriptAnimBase();
  void AddMoveBase();
  void AddFSMBase();
  void AddWeaponBase();
  void AddAttachmentBase();
  void AddLiveBase();
  void AddAutoFightBase();
  void AddArrowAIMIKBase();
  void AddBuffBase();
  void AddAudioListener();
  void DestroyComponent(bool freeHud);  // and parks the model
  // False bends the collider, true restores it.
  void SetCharacterCtrl(bool status, game::ChangeRoleData* data);
  void SetCharacterCtrl(bool status, float radius);
  virtual void AddHud(const std::string& name, int hp, int maxHp);
  virtual void FreeHUD();
  virtual void UpdateTaskInfo(const std::string& taskFlag);
  virtual void UpdateName();
  virtual void SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status);
  virtual void ShowBloodNumber(int num, GameDefine::SKILL_EFFECT_TYPE type, GameDefine::BloodNpcType npcType);
  virtual void UpdateShadowCircleScale();
  virtual void SetShadowCirleStatus(int flag);

  // ---- The frame, death and the end (IUnitObjectLife.cpp)
  Vector3 CopyMovePos{0};  // where a story's copy walks to; zero for nowhere

  virtual void OnUpdate();
  void UpdateStoryCopyNpc();
  virtual void OnVisiable();
  virtual void OnInvisiable();
  READABLE bool IsDead() const;  // also without a mirrored object
  void OnDeadChange(GameSceneObj* sceneObj);
  void CheckPlayerBornDead();
  virtual void PlayDeadEffect();
  void PlayDestroyEffect();
  virtual void DestroyObject();  // references to the unit are absent afterwards

  // ---- The server's moves (IUnitObjectMoves.cpp, IUnitObjectMotions.cpp)
  float MoveSpeed = 0;
  bool IsAnimatorMoving = false;  // by a skill or by the player's input
  std::vector<Vector3> mFindingPaths;
  std::string MoveAni = "Run";
  Vector3 mClimbingPos{0};  // the last place and orientation from the server
  float mClimbingAngle = 0;
  bool mPlayerCheckStop = false;
  int mPlayerCheckStopIndex = 0, mPlayerCheckStopMax = 12;
  int isHandStand = 0, justMovetype = 0;
  int mMiniPositionX = 0, mMiniPositionZ = 0;
  float CanMoveHeight = 0.7f;  // for scripts, as the next
  Vector3 tryMoveTarget{0};

  READABLE bool IsMoving() const;
  void SetIsMoving(bool value);
  READABLE bool IsFindingPath() const;
  void SetIsFindingPath(bool value);  // tells the server of a change
  READABLE std::vector<Vector3>& FindingPaths();
  void SetMoveAni(const std::string& ani);
  virtual void OnMoving();
  void OnMoving(int imode, float orient, const Vector3& vecDest, float speed, float jumpSpeed);
  virtual void OnLocation();
  virtual void OnLocation(Vector3 target, float orient);
  virtual void MoveState(bool move);
  void Move();
  void Move(const Vector3& target, float speed, bool bPlayMove, bool bChangeOrient);
  void SetFindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool stopLast,
                       bool includeFindPath);
  void FindPathMove(const Vector3& pTarget, float speed, bool sysInvoke);
  void StopAutoMove(bool stop, bool callPathEnd);
  void StopAutoMoveAndClearData(bool stop, bool callPathEnd);
  void Stop();
  void SkillStop();
  void SetCurMoveMotion();
  void ResetPlayerCheckStop();
  void PlayerCheckStop();
  void VertifyMove();  // stops a unit that runs on the spot
  void CheckFirstMove();

  // ---- Facing (IUnitObjectFacing.cpp). Orientations are yaws in radians.
  Quaternion mtargetRotation = kNoRotation;
  int mRotate = 15, mRotateFrame = 14;  // frames of a gradual turn: done, and in all
  float angel = 0;                      // the joystick's, in degrees
  float RotateLerpValue = 0.3f;

  void RotateAroundY(float orient, bool immediately);
  void Rotate();  // a frame of a gradual turn
  void CarrierRotate();
  void Rotate(const Quaternion& q);
  void RotateLerp(const Quaternion& q);
  void Turn2Target(const Vector3& pos);
  void Turn2Target(engine::Transform* t);
  void Turn2Target(IUnitObject* obj);
  void CarrierTurn2Target(const Vector3& pos);
  void Turn2Forward(IUnitObject* obj);   // against the other's direction
  void RotationXZ(float x, float z);     // the joystick's direction, seen from the camera
  void JoyLockRotate(float x, float z);  // the same for the marker
  float GetForwardAngle() const;
  void SendRotate2Server(const Vector3& pos);
  int Sign(double value) const;

  // ---- What the server forbids (IUnitObjectRestrictions.cpp)
  int mSMoveType = 0;  // the property "MoveType", a motion mode

  bool CantMove() const;
  bool CanBeMove() const;
  bool CantRotate() const;
  bool CantUseSkill() const;
  bool CantUseItem() const;
  bool CantMoveSpeed() const;
  bool CPVEHurtMove() const;
  void OnCantMove(GameSceneObj* sceneObj);
  void OnCantMoveAdd(GameSceneObj* sceneObj);
  void OnCanBeMove(GameSceneObj* sceneObj);
  void OnCanBeMoveAdd(GameSceneObj* sceneObj);
  void CheckCantMove();
  void OnChangeMoveType(GameSceneObj* sceneObj);
  bool QuickGetCompClimbing();
  bool IsClimbing() const;
  bool IsClimbOff() const;
  bool IsClimbingOff() const;
  void IsHandStand();

  // ---- Speeds and the effects of a fast run (IUnitObjectRunning.cpp)
  bool mIsFastRun = false;
  float JumpStep1Speed = 0, JumpStep1SpeedAdd = 0, JumpStep2Speed = 0, JumpStep2SpeedAdd = 0;
  float JumpSpeed = 0, JumpSpeedAdd = 0;
  Ref<SceneObject> quickrunEff1, quickrunLEff, quickrunREff;  // the loop, and the trails of the feet
  Ref<engine::Transform> mLFootPoint, mRFootPoint;

  void OnMoveSpeedChange(const std::string& propName);
  void OnJumpStep1Speed(GameSceneObj* sceneObj);
  void OnJumpStep1SpeedAdd(GameSceneObj* sceneObj);
  void OnJumpStep2Speed(GameSceneObj* sceneObj);
  void OnJumpStep2SpeedAdd(GameSceneObj* sceneObj);
  void OnJumpSpeed(GameSceneObj* sceneObj);
  void OnJumpSpeedAdd(GameSceneObj* sceneObj);
  void OnDelayFastRun(const ValueList& args);
  void PlayFastRunEffect();
  void PlayFeetEffect();
  void SetFootEffect();
  void StopFeetEffect();
  void CollectQuickRunEffect();
  void RemoveFastRunEffect();
  void OnLoadEffComplete(const Own<Object>& o, const Value& obj);
  void OnQuickRunLoopComplete(SceneObject* go);
  void OnQuickRunLoopEffLoadComplete(SceneObject* go);
  void OnQuickRunLoopEffLFootLoadComplete(SceneObject* go);
  void OnQuickRunLoopEffRFootLoadComplete(SceneObject* go);

  // ---- Camps, teams and what the label shows of them (IUnitObjectMarks.cpp)
  int Level = 0, RiskLevel = 0;
  int GroupPKCamp = 0, TeamPKCamp = 0, mSFCamp = 0, PKModel = 0, PKStatus = 0, Force = 0, mRMForce = 0;
  int TeamID = 0, TeamProtect = 0, GuildProtect = 0, mRoleRealSex = 0;
  int64_t RGuid = 0, PKOpponent = 0, GuildGuid = 0, mLeaderID = 0, mFollowGuid = 0;
  int groupPKCamp = 0, teamPKCamp = 0;  // as they were when the unit came
  bool pkFlag = false;                  // the own role's opponent in a duel
  bool waitRedCDCallback = true, waitBlueCDCallback = true;

  void OnChangeSFCamp(const std::string& propName);
  void OnGroupPKCampChange(const std::string& propName);
  void OnTeamPKCampChange(const std::string& propName);
  void OnPKModelChange(const std::string& propName);
  void OnPKOpponentChange(const std::string& propName);
  void OnRGuidChange(const std::string& propName);
  void OnTeamProtectChange(const std::string& propName);
  void OnTeamIDChange(const std::string& propName);
  void OnGuildProtectChange(const std::string& propName);
  void OnGuildGuidChange(const std::string& propName);
  void OnForceChange(const std::string& propName);
  void OnPKStatusChange(const std::string& propName);
  void OnLevelChange(const std::string& propName);
  void OnNameChange(const std::string& propName);
  void OnHpChange(const std::string& propName);
  void OnBannerChange(const std::string& propName);
  // These decide who keeps his real model when there are too many players.
  void OnStudentNameChange(const std::string& propName);
  void OnMarryNameChange(const std::string& propName);
  void OnComradeTeamGuidChange(const std::string& propName);
  void OnForceStateChange(const std::string& propName);
  void OnLinkStateChange(const std::string& propName);
  void OnInChaseChange(const std::string& propName);
  void OnPKStatusChange(GameSceneObj* sceneObj);
  void OnPKModelChange(GameSceneObj* sceneObj);
  void OnEvilValueChange(GameSceneObj* sceneObj);
  void OnRMForceChange(GameSceneObj* sceneObj);
  void OnRealSexChange(GameSceneObj* sceneObj);
  void OnRoleTitleChange(GameSceneObj* sceneObj);
  void OnLeaderChanged(GameSceneObj* sceneObj);
  void OnChangeGuildName(GameSceneObj* sceneObj);
  void OnChangeGuildPosition(GameSceneObj* sceneObj);
  void OnPkOpponent(GameSceneObj* sceneObj);
  void OnOtherPlayerInfoChange(GameSceneObj* sceneObj);
  void OnOtherPlayerLevelChange(GameSceneObj* sceneObj);
  void OnAdventureBookChange(GameSceneObj* sceneObj);
  void OnPlayerHPChanged(GameSceneObj* sceneObj);
  void OnPlayerMPChanged(GameSceneObj* sceneObj);
  void GetGuid();
  // 1 not in the own role's team, 2 in it, 3 its leader.
  int TeamPlayerType(IUnitObject& targetUnit, bool& isLeader);
  void SetPKFlag(bool flag);
  void SetgroupPKCampFlag(int camp);
  void SetTeamPKCampFlag(int camp);
  void IsLeader(bool val);
  void ChangeTeam(int type);
  void FightRelationChange(int state);
  READABLE bool AutoFight() const;
  void WaitRedCallback(const ValueList& args);
  void WaitBlueCallback(const ValueList& args);

  // ---- How it stands to the own role; false while there is none (IUnitObjectRelations.cpp)
  bool IsMyTeacherStudent() const;
  bool IsMyLover() const;
  bool IsMyComradeTeamGuid() const;
  bool IsMyEnemy() const;
  bool IsMyFriend() const;
  bool IsMyTeam() const;
  bool IsMyPKEnemy() const;
  bool IsMyChaseTarget() const;
  bool IsLinked() const;
  ObjID GetLastObject() const;

  // ---- Transformations (IUnitObjectTransformation.cpp)
  bool ChangeResource = false;  // shows a transformation
  bool ChangeModelState = false;
  Own<game::ChangeRoleData> ChangeRoleData;
  bool LastAutoFight = false;
  Vector3 LastAutoFightPos{0};

  void OnModelChange(const std::string& propName);
  void CheckModelChange();
  void OnResourceChange(const std::string& resource);  // "0" is its own model
  // The controls and basic skills of the own role follow its model.
  void SetChangeRoleData(const std::string& res);
  void SetChangeRoleBack(const std::string& modelId);
  void SetCarrierRoleData(const std::string& res);
  void RoleAutoFightChangeResourceComplete(const ValueList& args);

  // ---- Outfit, weapon and jewellery (IUnitObjectFashion.cpp)
  using Parts = Nullable<std::vector<int>>;
  int mFashionID = 0, mFashionSuit = 0, mWeaponID = 0;
  Parts mFashionParts, mJewelryParts;
  Nullable<std::string> mFashionColor;
  Own<Material> matFashionColor;

  void OnPutOnClothes(GameSceneObj* sceneObj);
  void OnJewelry(GameSceneObj* sceneObj);
  void OnCutClothes(GameSceneObj* sceneObj);
  void OnWeaponClothing(GameSceneObj* sceneObj);
  void OnPartnerFashion(GameSceneObj* sceneObj);
  void OnWeaponChange(const std::string& propName);
  void UpdateWeaponClothing();
  bool UpdateFashionID();  // whether the model must change
  void UpdateFashionParts();
  void SetFashionCutParts(const Parts& parts);
  void SetFashionPartsVisible(const std::string& fashionPath, bool val);
  std::optional<std::string> UpdateFashionColor();
  void LoadFashionColor();
  void OnLoadFashionColor(const Own<Object>& o, const Value& obj);
  void ChangeFashionColor(const Own<Material>& newMat);
  void SetNewMaterial(const std::string& path, const Own<Material>& newMat);
  Parts UpdateJewlryParts(Parts& putOffParts);  // returns those to put on
  void LoadJewelry();
  void OnLoadJewelryComplete(const Own<Object>& o, const Value& obj);
  engine::Transform* FindSelfBone(int part) const;
  void PutOnJewelry(SceneObject& go, const FashionJewelrysItem& item);
  void ClearJewelry();

  // ---- Speech bubbles and emoji (IUnitObjectSpeech.cpp)
  bool mShowSpeakUI = false;
  float mShowSpeakLeftTime = 0;

  HIDDEN IUnitObject* SpeaksForIt() const;  // by its label; null when the unit speaks for itself
  void SetSpeak(int id);
  void ShowSpeakUI(bool show, const std::string& content, float duringtime);  // stays unless that is above 0
  void OnShowSpeakUITimer();
  void ShowEmoji(bool show, const std::string& content);
  void CurrentSpeakUI(const std::string& tx);
  void ShowRandomClimbTalk();
  void ChangeAdversaryIma();
  void RemoveAdversatyIma();

  // ---- Links: a unit that follows another, its target (IUnitObjectLinks.cpp)
  Own<LinkNpcManager> linkObj;                        // to its own target
  std::vector<Own<LinkNpcManager>> bLinkNpcList;      // of the units that follow it
  std::vector<Own<LinkNpcManager>> cacheLinkNpcList;  // those of them that wait for its model
  LinkListener linkListener, linkToListener;

  void StartLink(const ObjID& targetIdent, const Vector3& offset, float orient);
  void LinkSuccess();
  void UnLink();
  void RemoveLinkData();
  void BLinkTo(const Own<LinkNpcManager>& link);
  void BUnLink(LinkNpcManager* link);
  void OnCreateCallback();
  void OnLinkCallBack();
  void OnLinkToCallBack();
  void ObjAddOrRemove(IUnitObject* obj, bool flag);
  LinkNpcManager* GetLinkObj(const ObjID& id) const;        // by the unit that follows
  LinkNpcManager* GetTargetLinkObj(const ObjID& id) const;  // by the target
  HIDDEN IUnitObject* AttachedUnit() const;                 // that follows it: what it drives or holds
  void BLinkObjMove(const Vector3& nextPos, float speed, bool bPlayMove, bool bChangeOrient);
  void BLinkObjRotation(const Quaternion& rotation);
  void BLinkObjOnLocation(const Vector3& vecDest, float orient);

  // ---- What it is busy with (IUnitObjectOccupations.cpp). A condition asks for all that it minds at once:
  // unit.Occupations() & (IUnitObject::Carries | IUnitObject::Sits)
  enum HIDDEN Occupation {
    Carries = 1,
    Embraces = 2,
    IsHeld = 4,
    Sits = 8,
    Climbs = 16,  // by the server's word
    OnHands = 32,
    Drives = 64,
    Hangs = 128,  // as shown, at a tree
    Flies = 256
  };
  HIDDEN static constexpr int kKeepsItsPose = Carries | Embraces | IsHeld | Sits | Climbs | OnHands;
  HIDDEN static constexpr int kOffItsFeet = Hangs | Flies | OnHands;

  HIDDEN int Occupations() const;

  // ---- Carrying and sitting (IUnitObjectCarrying.cpp)
  bool mIsCarryState = false;
  bool isMoveBox = false, isLiftState = false, isLinkHideStatus = false;  // how it carries
  Nullable<std::string> mPutSmashId;  // "DISTANCE,CONFIG_ID" of what the carried thing is smashed into
  bool mSitDownState = false, mWaitSitDown = false;

  READABLE bool isCarryState() const;
  void SetisCarryState(bool value);
  bool GetCarryState() const;
  bool GetLiftState() const;
  bool GetMoveBoxState() const;
  void OnCarryObjChange(GameSceneObj* sceneObj);
  void CarryObjOperate();
  void IsOperateLiftState();  // sets the flags, and plays nothing
  void LiftObject();
  void CarryObj();
  void SetPickUpObj();  // the clips call these two
  void SetPubDown();
  void PutDownCarryObj();
  bool JudgePutDownActionType() const;  // whether it smashes
  void BreakCarryAction();
  void ThrowObject();
  void ToHandstand();
  void ShowStornEffect();
  void OnSitDownObjChange(GameSceneObj* sceneObj);

  // ---- The embrace of two players (IUnitObjectEmbrace.cpp)
  bool mEmbrace = false, mBeEmbrace = false;         // holds, is held
  bool mEmbraceIng = false, mPutEmbraceing = false;  // the holder's first and last clip play
  ObjID mEmbreceOjbId;                               // the partner

  READABLE bool mIsEmbrace() const;
  void SetmIsEmbrace(bool value);
  READABLE bool mIsBeEmbrace() const;
  void SetmIsBeEmbrace(bool value);
  void OnSocialActionObjChange(GameSceneObj* sceneObj);
  void SetEmbraceStatus(bool flag, bool bFlag);
  void SetEmbraceLink();
  void EmbraceLink(IUnitObject& partner);
  void ConfimEmbraceLink(IUnitObject& partner);
  void StartEmbrace();
  void PlayEmbreceAction(IUnitObject& otherRole, const std::string& actionName);
  void EmbranceActionCallBack();
  void PlayBEmbraceMoceStatus(bool status);
  void EndEmbrace();
  void ReSetEmbrace(const ValueList& args);
  void NoticeChatShowStopBtn(bool status);
  bool CheckEmbraceSexStatus() const;
  bool CheckEmbraceStatus() const;
  bool CheckBEmbraceStatus() const;

  // ---- Social actions, and the passing of power to an apprentice (IUnitObjectSocial.cpp)
  int mSocialActionId = 0, mSocialActStep = 0;
  int saStatus = 0;  // the action shown
  int cgStatus = 0;  // 1 sends power, 2 receives it
  Ref<SceneObject> mSaEffect, mCgEffect;
  bool IsGathering = false;
  int ClientGathering = 0;

  void OnSocialActionChange(GameSceneObj* sceneObj);
  void OnSocialActionChange(const std::string& propName);
  void OnChangeRoleState(const ValueList& args);
  void StopSocialAction(int statusId);
  void SaEffectComplete(SceneObject* go);
  void OnChuangongChange(const std::string& propName);
  void CgEffectComplete(SceneObject* go);
  void OnGatheringChange(const std::string& propName);
  void OnCantBeLtdLockChange(GameSceneObj* sceneObj);
  void OnStopAI(GameSceneObj* sceneObj);
  void ClearCurLockTarget();
  bool CheckPlaySocialAction() const;
  bool CheckPlayWorldAction() const;
  void PlayPickUpAction();

  // ---- The cast before a teleport (IUnitObjectTransfer.cpp)
  bool mIsTransfer = false;

  // Runs while the role waits for its own blow to end.
  HIDDEN static constexpr const char* kTransferWaitTimer = "TimerCheckContinueTransfer";
  READABLE bool IsTransfer() const;
  void SetIsTransfer(bool value);
  READABLE uint8_t CanTransfer() const;                 // 0 no, 1 now, 2 when its action ends
  void SetRoleTransfer(const VoidDelegate& callback);   // calls back when the cast begins
  void ContinueTransfer(const VoidDelegate& callback);  // the same, past the questions
  void DirectSetRoleTransfer(const Value& arg);
  void TimerContinueTransfer(const ValueList& args);
  void Send2ServerCS();
  void Send2ServerCancelCS();
  void CancelCS();

  // ---- The will bar, which refills after a break (IUnitObjectWill.cpp)
  float mCurrentWill = 0, mMaxWill = 0, mWillRate = 0, mWillFrameAdd = 0;
  bool mShowWill = false;
  Ref<SceneObject> mWillLoopEffect;

  void SetWillInfo(int addTime);  // milliseconds of the refill
  void OnNpcWillChange(GameSceneObj* sceneObj);
  void OnNpcMaxWillChange(GameSceneObj* sceneObj);
  void WillAdd();
  void SetWillLoopEffect(bool show);
  void WillLoopEffectLoadOver(const Own<Object>& o, const Value& obj);
  READABLE bool PlayerStateShowWill() const;

  // ---- World war, seals and the bell battle (IUnitObjectWar.cpp)
  int mWorldWarCamp = 0, mWorldWarTeamStatus = 0, mWorldPkFlag = 0;
  bool mChargeStatus = false;
  Ref<SceneObject> mWorldSealEffect;
  Ref<engine::Transform> mSuperEffect;  // of the bell battle
  Nullable<std::string> mSuperEffectPath;
  Nullable<std::vector<Ref<engine::Transform>>> npcFixedPosEffect;
  static inline Nullable<std::vector<std::string>> mSuperMenEffectID;  // by camp

  void OnIsMarriageMarch(GameSceneObj* sceneObj);
  void WorldWarSquadTypeChange(GameSceneObj* sceneObj);
  void WorldWarSealTargetChange(GameSceneObj* sceneObj);
  void WorldWarChargeTargetChange(GameSceneObj* sceneObj);
  void WorldWarMedicneCountChange(GameSceneObj* sceneObj);
  void WorldFlagPkFlagChange(GameSceneObj* sceneObj);
  void OnWorldWarCampChange(GameSceneObj* sceneObj);
  void OnWorldWarTrapVisual(GameSceneObj* sceneObj);
  void OnBossSealChange(int sealValue);
  void SealAndChargeEffect(bool status);
  void LoadSealEffect(SceneObject* go);
  void CheckFixedPosEffect();
  void PlayNpcFixedPosEffectByIndex(int index);  // from 1
  void EndPlayNpcFixedPosEffect();
  void ShowSupman(uint8_t camp);
  void HideSupman();
  void OnLoadSupermanEffect(const Own<Object>& o, const Value& obj);

  // ---- The animation, for scripts; nothing or false without one (IUnitObjectScripting.cpp)
  bool LuaAnimatorComponentNull() const;
  void LuaPlayEndGather();
  void LuaPlaySocialAction(const std::string& action);
  void LuaForcePlayAction(const std::string& action);
  void LuaMoveStateIdle();
#define STATE_TEST(test) bool Lua##test() const;
#include "units/base/IUnitObjectStates.def"

  // ---- What each frame asks of every unit, whatever its theme. Side by side, a crowd's frame loads a third
  // of the memory that it would otherwise.
  Ref<game::MoveComponent> MoveComponent;
  Ref<game::FlyComponent> FlyComponent;
  Ref<game::FSMComponent> FSMComponent;
  Ref<game::AnimatorComponent> AnimatorComponent;
  Ref<game::SkillComponent> SkillComponent;
  Own<game::BuffComponent> BuffComponent;
  Ref<game::AttachmentComponent> AttachmentComponent;
  Ref<game::ArrowAIMComponent> ArrowAIMComponent;
  Ref<game::AutoFightComponent> AutoFightComponent;
  Ref<game::ScriptAnimCompnent> ScriptAnimCompnent;
  Ref<SceneObject> ModelObject;  // absent while it loads, and between two models
  Ref<engine::Transform> HeadPoint;
  std::vector<int64_t> mRoleChangeModelList;  // the transformations that wait, the oldest first
  Vector3 mVertifyLastPos{0};
  MOTION_MODE mCurrentMotionMode{};
  MoveType moveType = MoveType::NONE;
  int NpcType = 0;
  bool IsRole = false, IsPlayer = false, IsNpc = false;  // set by the kinds
  bool IsBoss = false, IsFuBenBoss = false, IsKillBoss = false;
  bool IsCopy = false;  // of an NPC, for a story
  bool IsDestroyed = false, mIsDead = false;
  bool mIsMoving = false, mIsFindingPath = false;
  bool mIsStop2Motion = false;  // walks to a point at which the server has stopped it
  bool mIsCarrier = false;      // rides a mount or a cannon
  bool mSelfVisible = true;
  bool mIsEmptyRes = false;          // a player over the limit, shown by the placeholder
  bool mRoleChangeModeling = false;  // a transformation is loading
  bool mLoadSampled = false, IsComputeCollision = false, mStartCloseSpeakUI = false, mWillAdding = false;

 protected:
  OPEN_TO_SCRIPTS;

  // Steps that the kinds share. Each does nothing when the unit lacks what it takes.
  HIDDEN engine::Transform* ModelChild(std::string_view path) const;
  HIDDEN void SwapJewelry(const Parts& putOff, const Parts& putOn, const LoadComplete& loaded);

  HIDDEN LoadRequest mModelLoad;
  HIDDEN bool mAwaitsFirstModel = false;

 private:
  enum class HIDDEN Family : uint8_t { Unknown, Role, Player, Npc, Other };
  // Whom its properties tie it to. Each arrival asks this of all players, and mostly they name nobody.
  struct HIDDEN Ties {
    std::optional<uint64_t> edition;  // of the properties when they were read
    bool teaches = false, isMarried = false, isLinked = false;
    int64_t comrades = 0, guid = 0;
  };

  HIDDEN uint8_t mHiddenBy = 0;  // the reasons that hold

  HIDDEN Family GetFamily() const;

  HIDDEN void RegisterBaseHandlers();
  HIDDEN void BindModelProperties();
  HIDDEN void OnRecordChange(const std::string& record);

  HIDDEN bool HasHadModel() const;
  HIDDEN std::string NpcModelPath(const std::string& resource, const std::string& suit, bool detailedPartner);
  HIDDEN std::string PoolKey(const std::string& path);
  HIDDEN std::string SwapTimer() const;
  HIDDEN void PlaceFirstModel(SceneObject& model);
  HIDDEN void PlayBornEffect();
  HIDDEN void StartDrop();
  HIDDEN void HandModelToWeapon(SceneObject& model);
  HIDDEN void ParkModel();
  HIDDEN void RenewLinks();
  HIDDEN void ShowPose();
  HIDDEN void HangOn();
  HIDDEN void PlaceSuperEffect();
  HIDDEN void MakeLookAtPoint();
  HIDDEN void FindPoints(SceneObject& model);
  HIDDEN void ForgetPoints();
  HIDDEN engine::Transform* FindBone(Ref<engine::Transform>& found, std::string_view shortPath,
                                     std::string_view longPath);
  HIDDEN bool MayHave(NpcTrait component);
  HIDDEN void SetControlData(const std::string& modelId);

  HIDDEN bool TurnsWhileIdle();
  HIDDEN void Revive();
  HIDDEN void Die();
  HIDDEN void ShowDeathOnLabel();
  HIDDEN void EndRegistrations();

  HIDDEN bool PlayMotion(MOTION_MODE mode, float orient, const Vector3& vecDest, float jumpSpeed);
  HIDDEN bool WalkTo(MOTION_MODE mode, const Vector3& vecDest);
  HIDDEN void StopAt(MOTION_MODE mode, float orient, const Vector3& vecDest);
  HIDDEN void WalkToStop(float orient, const Vector3& vecDest);
  HIDDEN void Slide(MOTION_MODE mode, float orient, const Vector3& vecDest);
  HIDDEN void FallDead(const Vector3& vecDest);
  HIDDEN void EnterState(const std::string& state);
  HIDDEN void ComeToRest();
  HIDDEN void StepTurn(float share);
  HIDDEN float CarrierTurnSpeed() const;
  HIDDEN void ShowRunLoop(void (IUnitObject::*keep)(SceneObject*));
  HIDDEN void ShowFeetTrails();

  HIDDEN std::string LabelRetryTimer() const;
  HIDDEN std::string GuidTimer(std::string_view name) const;
  HIDDEN const Ties& OwnTies() const;
  HIDDEN bool IsInRoleRecord(const std::string& record) const;
  HIDDEN void TakeCarried(const ObjID& carried);
  HIDDEN void ReleaseCarried();
  HIDDEN void ReleaseEmbrace();
  HIDDEN void CompleteLinkWithModel();
  HIDDEN void BeginSocialAction(int id);
  HIDDEN void EndSocialAction();
  HIDDEN void LeaveSceneOrAsk(const VoidDelegate& callback);
  HIDDEN std::string CastEffectPath();
  HIDDEN void ReadWill();
  HIDDEN void SetWill(float will);
  HIDDEN void ShowWillLoop(SceneObject& effect);
  HIDDEN void OnWarTargetChange(const std::string& property, const std::string& endEvent);

  Own<GameSceneObj> mDataObject;
  ObjID mIdent;
  Ref<engine::Transform> mTransform;
  HIDDEN mutable Family mFamily = Family::Unknown;
  HIDDEN bool mModelParked = false;         // and the next one hasn't come yet
  HIDDEN bool mHasHadBody = false;          // a model other than the placeholder
  HIDDEN int64_t mAskedTransformation = 0;  // as it was when the model was asked for
  HIDDEN LoadRequest mTrailLoad, mBellLoad, mRunLoopLoad, mSealLoad, mPowerLoad;
  HIDDEN mutable Ties mTies;
};

}  // namespace game
