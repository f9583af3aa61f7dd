#pragma once

#include "engine/core/Nullable.h"
#include "features/quests/QuestCriteriaItem.h"
#include "features/social/relations/MarryRows.h"
#include "ui/main/BuffRow.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class TweenAnimation;
}  // namespace engine

namespace game {

class UGUIImageProg;

// The role's own frame, the device's state, gathering and the wedding drink; it
// also answers a tap on an NPC. Its script draws the menu. Each theme below has
// a source file.
class MainPanel : public IView {
 public:
  // ---- Its life, the device and the world's events (MainPanel.cpp)
  void OnPreView() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void AddEvent();
  void RemoveEvent();
  void CheckSystemState();
  void OnClickNpc(const Value& obj);
  void ClickLeiTaiFlagNpc(IUnitObject* npc);
  // These three open the fight panel when it is closed; an open one listens by itself.
  void OnLockTarget(const Value& obj);
  void OnShowOtherPlayerInfo(const Value& obj);
  void SetStartLockTarget();

  // ---- The role's frame (MainPanelRole.cpp)
  void SetRoleInfo();
  void OnRoleInfoChange(const Value& obj);
  void onRoleExpChanged(GameSceneObj* sceneObj);
  void onFightingCapacity(GameSceneObj* sceneObj);
  void OnSPChange(GameSceneObj* sceneObj);
  void FrushMaxHpAndMp(GameSceneObj* sceneObj);
  void FrushCarrierHpAndMp(const Value& obj);  // the carrier's identity; nothing
                                               // when the role has left it
  void TakeCarrierTransVisible(bool status);
  void OnRoleWillChange();
  void OnRoleChange(GameSceneObj* sceneObj);  // the head icon
  void InitIcon(GameSceneObj* sceneObj);
  void InitBuff();
  void OnRoleBuffChange(const Value& obj);
  void OnPressRoleBuff(SceneObject* go, bool press);

  // ---- The wedding (MainPanelWedding.cpp)
  void OnSwitchScene(const Value& obj);
  bool MarryDrinkBtnIsShow(const Vector3& position);  // whether there is a drink within reach
  void CheckMarryDrink();
  void CheckMarryNpcDrink();
  void OnClickMarryDrinkBtn(SceneObject* go);

  // ---- Gathering for a quest (MainPanelGathering.cpp)
  void InitGather();
  void loadGatherRoundEffect(const Own<Object>& o, const Value& obj);
  void OnGatherUpdate();
  void CheckHaveCanGather();
  void UpdateGather();
  void OnClickGather(SceneObject* go);  // null from the countdown
  void onTimerGather(const Value& arg);
  void GatherShake();
  void OnTimerCreateGatherUnit(const Value& arg);
  void WhenQuestUpdate(const Value& arg);

 private:
  OPEN_TO_SCRIPTS;

  static constexpr int kGatherCountdown = 3;  // seconds

  HIDDEN void ShowBattery();
  HIDDEN void ShowNetwork();
  HIDDEN void ShowSupplies(const IUnitObject& role);
  HIDDEN void EndDrink();
  HIDDEN bool KeepsGatherGoal() const;
  HIDDEN float SecondsOfFrame() const;
  HIDDEN void FindGatherGoal();
  HIDDEN void ShowGatherGoal();
  HIDDEN void ShowGatherUnderWay();
  HIDDEN void ShowGatherOffer();
  HIDDEN void LayOutGatherBlock();
  HIDDEN void FillGatherButtons();
  HIDDEN SceneObject& AddGatherButton();
  HIDDEN bool OpenGatherBlock();  // false: the panel that it closes has taken the goal away
  HIDDEN void DropGatherGoal();
  HIDDEN void BreakGather();
  HIDDEN void FinishGather();
  HIDDEN bool HasOneGatherButton() const;
  HIDDEN void StartGatherCountdown();
  HIDDEN void StopGatherCountdown();
  HIDDEN void PlayShakePrompt(bool play);

  Ref<Image> WIDGET(mPoewerIma, "content/LT/System/Poewer");
  Ref<Image> WIDGET(mPowerFillIma, "content/LT/System/Poewer/PowerFill");
  Ref<Image> WIDGET(mPingCellFillIma, "content/LT/System/Ping/PingCell/PingCellFill");
  Ref<Text> WIDGET(mTimeTex, "content/LT/System/Time");
  Ref<Text> WIDGET(mPingTimeTex, "content/LT/System/PingTime");
  bool mRedPingTips = true;  // the tip about a weak network may be shown
  int mRedPingIndex = 0;     // poor readings in a row

  Ref<UGUIImageLoader> WIDGET(mIconIma, "content/LT/Role/Icon");
  Ref<Text> WIDGET(mRoleLevelTex, "content/LT/Role/RoleLevel");
  Ref<Image> WIDGET(mRoleHpFillIma, "content/LT/Role/Hp/RoleHpFill");
  Ref<Text> WIDGET(mHpTextTex, "content/LT/Role/Hp/HpText");
  Ref<Image> WIDGET(mRoleMpFillIma, "content/LT/Role/Mp/RoleMpFill");
  Ref<Text> WIDGET(mMpTextTex, "content/LT/Role/Mp/MpText");
  Ref<Image> WIDGET(mApFillIma, "content/LT/Role/Ap/RoleApFill");
  Ref<SceneObject> WIDGET(mFight, "content/LT/Role/Fight");
  Ref<Text> WIDGET(mFightTextTex, "content/LT/Role/Fight/FightText");
  Ref<Image> WIDGET(mBuffIma, "content/LT/Role/Buff");
  Ref<RectTransform> WIDGET(mRoleBuffDesc, "content/LT/RoleBuffDescBg");
  BuffIcons mRoleBuffArr;
  BuffCooldowns mRoleBuffCDArr;
  BuffLayers mRoleBuffLayerArr;
  HIDDEN BuffRow mBuffRow{mRoleBuffArr, mRoleBuffCDArr, mRoleBuffLayerArr};
  Ref<IUnitObject> mRole;
  Ref<IUnitObject> mRoleObj;     // whose head icon is shown
  bool mRoleInfoInited = false;  // not while the role is dead: each frame then
                                 // fills the frame again

  Ref<Image> WIDGET(mMarryDrinkBtn, "content/CC/MarryDrinkBtn");
  Ref<SceneObject> WIDGET(mMarryDrink, "content/CB/MarryDrink");
  Ref<UGUIImageProg> WIDGET(mDrinkProgress, "content/CB/MarryDrink/CgBar/CgProgress");
  bool mIsMarryScene = false;
  Nullable<std::vector<Own<MarryDrink>>> marryDrinkList;
  bool marryDrinkState = false;       // the role drinks
  int mWeddingNPCDrinkingTime = 240;  // frames between two rounds of the guests

  Ref<RectTransform> WIDGET(mGather, "content/CB/Gather");
  Ref<Image> WIDGET(mGatherBtn, "content/CB/Gather/GatherBtn");
  Ref<UGUIImageLoader> WIDGET(mGatherBtnIcon, "content/CB/Gather/GatherBtn/BtnIcon");
  Ref<Text> WIDGET(mGatherCutTimeText, "content/CB/Gather/GatherBtn/cutTime");
  Ref<Image> WIDGET(mGatherBar, "content/CB/Gather/GatherBar");
  Ref<RectTransform> WIDGET(mGatherProgress, "content/CB/Gather/GatherBar/GatherProgress");
  Ref<Text> WIDGET(mGatherDesc, "content/CB/Gather/GatherBar/_Text_PickUp01");
  Ref<UGUIImageLoader> WIDGET(mGatherIcon, "content/CB/Gather/GatherBar/GatherIcon/Icon");
  Ref<RectTransform> WIDGET(mGatherBtnList, "content/CB/Gather/GatherBtnList");
  Ref<SceneObject> WIDGET(mGatherTempBtn, "content/CB/Gather/GatherBtnList/TempBtn");
  Ref<Image> WIDGET(mGatherYaoyiyao,
                    "content/CB/Gather/YaoyiyaoDi");  // asks to shake the phone
  Ref<IUnitObject> mGatherUnit;                       // absent for a spot
  Own<QuestCriteriaItem> mGatherSubTask;
  bool mShaking = false;
  int mGatherIndex = -1;  // of the chosen button
  // Where the role stood when the player chose, until that gathering has ended.
  HIDDEN std::optional<Vector3> mGatherPlace;
  std::vector<Ref<SceneObject>> mGatherBtnListArr;
  Own<SceneObject> mGatherRoundEffect;
  float mGatherProgressTime = 0;
  int mGatherCutTime = kGatherCountdown;
  std::string GatherTimerID = "MainPanel.OnGather";
  float mDelay = 1 / 30.f;     // what a frame of that length counts as, in seconds
  float mGatherReadyTime = 0;  // the goals are checked when it reaches 1
};

}  // namespace game
