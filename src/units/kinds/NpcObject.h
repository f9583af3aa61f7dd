#pragma once

#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "ui/hud/HUDManager.h"
#include "units/base/IUnitObject.h"

namespace game {

class FuncNpcOptionItem;
class IEffect;
class InteractActionComponent;

// The unit of an NPC, and the base of the special kinds in npcs/ and local/. Its "Script" says what it gets
// (NpcScripts.h), its "NpcType" which label. Each theme below has a source file.
class NpcObject : public IUnitObject {
 public:
  using HUDType = HUDManager::HUDType;

  NpcObject();
  ~NpcObject() override;

  // ---- Creation, model and end (NpcObject.cpp)
  bool mIsNormalNpc = false;  // fights or walks
  bool mIsFuncNpc = false;
  bool mIsBoss = false;
  bool mBossZoomOut = false;
  Nullable<std::vector<int>> mCurrentGrids;  // the cells that a fighter blocks
  Nullable<std::vector<int>> mLastGrids;
  float mRotateLerp = 0;  // for scripts
  Ref<engine::Transform> CameraPoint;
  Own<InteractActionComponent> mInterActAction;  // what a function NPC shows when the role comes near

  void CreateObject() override;
  void InstantiateComplete(SceneObject* go) override;
  HIDDEN void ModelStands() override;
  void DestroyObject() override;
  HIDDEN void ShowIfSeen() override;
  void SetInvisible(bool visible, HiddenBy reason = HiddenBy::Caller);  // true hides it
  HIDDEN bool IsUnwanted();  // by the quests, unless one of them needs it
  void SetRotateLerpData(const std::string& modelId);
  void CheckNpcBorn();
  void SetArenaNpcBornAnimator(SceneObject& go);
  void SetCircleShadowEffect();
  void OnCircleShadowComplete(const Own<Object>& o, const Value& obj);
  void SetShadowCirleStatus(int flag) override;

  // ---- Its label (NpcObjectLabel.cpp)
  void AddHud(const std::string& name, int hp, int maxHp) override;
  void AddNormalHud(const std::string& name, int hp, int maxHp, HUDType type);
  void AddPlayerHud(const std::string& name, int hp, int maxHp, HUDType type);
  void AddNpcHud(const std::string& npcName, int quality);
  void AddGuildWorldWarNpcHud(const std::string& guildName, int64_t title, const std::string& name);
  void FreeHUD() override;
  void UpdateName() override;
  void UpdateTaskInfo(const std::string& taskFlag) override;
  void OnHpColorChange(const std::string& propName);
  void OnExclusiveNameChange(const std::string& propName);
  void OnNpcInChallenge(GameSceneObj* sceneObj);
  void OnNpcStateChange(GameSceneObj* sceneObj);
  void OnSummonStateChanged(GameSceneObj* sceneObj);
  void OnGuildWorldWarPropChange(GameSceneObj* sceneObj);
  void OnWarCampValueChange(GameSceneObj* sceneObj);

  // ---- The frame, and what it plays as it moves (NpcObjectFrame.cpp)
  Vector3 TargetDest{9999};                    // of its last move
  Ref<IEffect> effect;                         // a boss's line to its target,
  ObjID LastIdent;                             // which is this one
  bool isChangeTeam = false, isActive = true;  // either has the line drawn anew

  void OnUpdate() override;
  void CheckNpcState();
  void CancelOldGrid();
  void BossLineConter();
  void isChangeModel(const Value& arg);
  using IUnitObject::OnLocation;
  void OnLocation(Vector3 target, float orient) override;
  void MoveState(bool move) override;
  void DelayStand();
  void CancelInvokeDelay();                      // does nothing: an NPC stands at once
  void PlayAction(const std::string& animName);  // straight on the model's animator
  void ForcePlayAction(const std::string& animName);

  // ---- Its properties and records (NpcObjectProperties.cpp)
  GameDefine::ShowingStep bossState = GameDefine::ShowingStep::FIGHTING;
  Ref<SceneObject> ConvoyLordFastRunEffect;
  std::vector<Ref<SceneObject>> mSealEffectList;
  std::vector<GameDefine::SealBoosItem> mSealData;

  void OnChangeShowingState(const std::string& propName);
  void OnChangeDamagePlayer(const std::string& propName);
  void OnBuffEffectState(const std::string& propName);
  void OnConvoyWERideRatioChange(const std::string& propName);
  void OnNpcTypeChange(const std::string& propName);
  void OnRoleHideChange(const std::string& propName);
  void OnHelpSkillCDBegin(GameSceneObj* sceneObj);
  void OnShowingState(GameSceneObj* sceneObj);
  void OnCurStateChange(GameSceneObj* sceneObj);
  void OnNpcHpChange(GameSceneObj* sceneObj);
  void OnNpcHideChange(GameSceneObj* sceneObj);
  void PartnerHurtBeLockTarget(GameSceneObj* sceneObj);
  float OnTowerHpChange();  // always 0
  void OnGuildWorldWarModelChange(GameSceneObj* sceneObj);
  void OnNpcSealPointsChange(GameSceneObj* sceneObj);
  void OnChargePointChange(GameSceneObj* sceneObj);
  void WorldChargeStatus(GameSceneObj* sceneObj);
  void GetSealGameData();
  void LoadEffectCallBack(SceneObject* go);  // of a seal
  void ClearSealEffect();
  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;
  void WorldOperateNumberChangeRec(const std::string& strRecordName);
  void EventNpcRecChange(const std::string& strRecordName);

  // ---- The marks of the lock and of its alert (NpcObjectMarks.cpp)
  Ref<SceneObject> mTargetEffect, mAlertEffect;
  Ref<engine::Transform> mTargetEffectWhite, mTargetEffectRed;
  bool mTargetEffectShow = true;
  Vector3 mTargetOffset{0};

  READABLE SceneObject* TargetEffect() const;
  READABLE Vector3 TargetOffset() const;
  READABLE bool TargetEffectShow() const;
  void SetTargetEffectShow(bool value);
  void SetTargetEffect();  // gets the marker
  void TargetEffectLoadOver(const Own<Object>& o, const Value& obj);
  void InitTargetEffect(SceneObject* go, NpcItem* npcItem);
  void SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE status) override;
  void OnLockTarget(const Value& objId);
  void SetAlertEffect(bool show);
  void AlertEffectLoadOver(const Own<Object>& o, const Value& obj);

  // ---- A door to chapters or team copies, shown only while it is of use (NpcObjectDoors.cpp)
  std::vector<int64_t> mUnionDIs;  // those to which a quest sends the role
  bool mSingleCopyUse = false;     // it leads to chapters

  void OnTaskChanged(const Value& arg);
  void OnCheckTeamEntryValidated(const Value& copyId);
  void CheckNpcVisible();
  void CheckTaskVisible();
  void SetNoQuestChapterDoorVisible(const std::vector<int64_t>& chapterIds);
  void CheckMultNpcVisible();
  void CheckTeamTaskVisible();

  // ---- Its speech bubbles: now and then, when the role comes back, and to keywords (NpcObjectTalk.cpp)
  float mNpcTalkV = 0;  // the volume
  Own<FuncNpcOptionItem> funNpcItem;
  bool isCheckTalk = false, isTalkLeave = false;
  float mRealTalkCd = 0, mRealTalkRandomCd = 0;
  Nullable<std::string> mTalkActionIdent;  // the timer that ends a bubble's action

  void StarCheckRangeTalk();
  void UpdateRangeTalk();
  void StartShowTextAndAction();
  void TalkActionOver(const ValueList& obj);
  void SetTalkIdleState(bool state) override;
  void TalkFontDetection(const Value& talkText);

  // ---- Its master's look, when a script asks for that (NpcObjectMaster.cpp)
  Parts UpdateOwnerJewlryParts(Parts& putOffParts);  // returns those to put on
  void LoadOwnerJewelry();
  void OnLoadOwnerJewelryComplete(const Own<Object>& o, const Value& obj);
  void UpdateOwnerFashionParts();
  void LoadOwnerFashionColor();
  void OnLoadOwnerFashionColor(const Own<Object>& o, const Value& obj);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN std::string OwnName();  // "NpcName", or else the text of its config id
  HIDDEN void ScaleByRow();

  HIDDEN Subscriptions mSubscriptions;

 private:
  HIDDEN bool PrepareFighter();  // false without a row
  HIDDEN void SetUpFighter();
  HIDDEN void SetUpFunction();
  HIDDEN void PresentToCamera();
  HIDDEN void ReturnToCamera();
  HIDDEN void CollideWithCamera();
  HIDDEN void ShowShadow(SceneObject& disc);
  HIDDEN void ShowAlert(SceneObject& mark);
  HIDDEN void AddPlainHud();
  HIDDEN void OnRecordChanged(const std::string& record);
  HIDDEN void AddFighterHud();
  HIDDEN void RemoveBossLine();
  HIDDEN void PlayWalk();
  HIDDEN IUnitObject* Master() const;

  HIDDEN LoadRequest mShadowLoad, mMarkerLoad, mAlertLoad, mOwnerColorLoad;
};

}  // namespace game
