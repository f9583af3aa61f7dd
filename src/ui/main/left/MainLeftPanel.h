#pragma once

#include <tsl/ordered_map.h>
#include <set>

#include "engine/core/Nullable.h"
#include "ui/panels/IView.h"
#include "world/loading/SceneMode.h"

namespace engine {
class CanvasGroup;
class Image;
class ScrollRect;
class Text;
}  // namespace engine

namespace game {

class AsyncOperator;
class CustomCellRenderer;
class CustomList;
class CustomListData;
class IUnitObject;
class PanelHideTween;
class QuestDataItem;
class QuestItem;
class QuestSCCellRenderer;
class RoleObject;
class SubQuestDataItem;
class TabButtonGroupController;
class TeamDataInfo;
class TeamItemRenderer;
class UGUISpriteName;

// The column at the left of the main screen, with a tab each for the quests, the team, the current activity
// and the new year's boss. It listens only while it is shown. Each theme below has a source file.
class MainLeftPanel : public IView {
 public:
  enum class HandDirect { NONE, UP, DOWN };  // the main quest's row rests, folds or unfolds

  // The panels that the activity tab shows and hides.
  struct StorageActName {
#define SIDE_PANEL(name) static constexpr const char* name = #name;
#include "ui/main/left/SidePanels.def"
  };

  class TeamMemberProp : public Object {
   public:
    TeamMemberProp(int64_t id, int64_t hpCur, int64_t hpMax, int64_t mpCur, int64_t mpMax);
    void SetProp(int64_t id, int64_t hpCur, int64_t hpMax, int64_t mpCur, int64_t mpMax);

    int64_t id, hpCur, mpCur, hpMax, mpMax;
  };

  // A cell of the grid for a team of eight.
  class NinjaTrainItem : public Object {
   public:
    HIDDEN Widgets mWidgets;
    Ref<Image> WIDGET(addBtn, "AddBtn");
    Ref<RectTransform> WIDGET(showUnit, "ShowUnit");
    Ref<UGUISpriteName> WIDGET(jobImage, "ShowUnit/JobImage");
    Ref<Text> WIDGET(nameText, "ShowUnit/NameText");
    Ref<Text> WIDGET(levelText, "ShowUnit/LevelText");
    Ref<Image> WIDGET(signImage, "ShowUnit/SignImage");
    Ref<Image> WIDGET(bloodImage, "ShowUnit/BloodImage");
    int64_t guid = 0;
  };

  using Members = std::vector<Own<TeamDataInfo>>;

  // ---- Its life, the tabs and the sliding of the column (MainLeftPanel.cpp, MainLeftPanelListeners.cpp)
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnResume() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void AddEvent();
  void RemoveEvent();
  void InitPnaelData();
  void DestroyComponent();
  Ref<RoleObject> GetRole() const;
  void onEnterScene(const Value& obj);
  void OnSwitchScene(const Value& mode);
  void CheckDead();
  void SetTabButtonStatus(bool val);  // draws the column for tabIndex; with false only for the team's tab
  void onClickTaskButtonHandler(SceneObject* go);
  void onClickCurrentActHandler(SceneObject* go);
  bool TaskImaShowStatus() const;
  void DynamicCtrlCurrentBtn(bool vis);
  void onClickHideHandler(SceneObject* go);
  void OnHideLeftTask(const Value& obj);
  void OnClearScreenPanel(const Value& obj);
  void OnRestoreScreenPanel(const Value& obj);
  void ChangeParentByLayer(Transform& child, Transform* parent);
  void UseParentLayer(Transform& child, Transform* parent);

  // ---- The list of quests (MainLeftPanelQuests.cpp)
  void RefreshShortCutTaskList(int index, bool all, int64_t quest_id);  // later, when another tab is selected
  void UpdateTaskList(int index);
  Own<CustomListData> GetMainLeftQuestCell(const Own<QuestDataItem>& quest);  // also flags its NPCs
  int64_t GetQuestTimeFromProxy(int64_t questId) const;
  bool CheckCanAccept(const std::vector<Own<QuestDataItem>>& quests) const;
  CustomCellRenderer* GetTaskCellRenderer(int64_t questId);  // sets mIsMainTask
  void InitMainTask();
  void SetMainTaskData(const Own<CustomListData>& data);
  void SetMainTaskObjStatus(bool shown);
  void ShowTaskTab();
  void SelectTaskTab(int index);
  void OnSelectItem(const Own<CustomListData>& data);
  void OnTreeViewSelect(const Value& questId);
  void OnGuideDoTask(const Value& obj);

  // ---- The role's records (MainLeftPanelRecords.cpp)
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;
  void updateRecordChanged(const std::string& strRecordName, bool isFixed, int64_t quest_id);
  void UpdateQuestCriteriaRecord();  // these two for the rows added since the last frame, or else for mRow
  void UpdateLoopQuestRecord();
  void updateLoopQuestStep(int64_t quest_id);
  void RecordChangeWaitFram(const Value& param);

  // ---- What marks the quests' rows, and the folding of the main one (MainLeftPanelHighlights.cpp)
  void ExcuteTaskEffect(const Value& questId);
  void CloseExcuteTaskEffect(const Value& obj);
  void OnQuestFlowingNpc(const Value& criterionId);
  void OnPlayCG(const Value& obj);
  void SetBranchTaskEffect(CustomCellRenderer* row);
  void LoadMainTaskingComplete(SceneObject* effect);
  void SetMainTaskEffectStatsu(bool on);
  void SetMainTaskEffectStatsu();  // hides the ring from the camera while the column is faded out
  void SetMainTaskEffectLayer(bool visible);
  void showUpdateEffect(const std::string& strRecordName, int row);
  void DelayShowUpdateEffect(const ValueList& args);  // the record, the flash's template and the row
  void OnTimerDeleteEffect(const ValueList& args);
  void DestroyMainTaskEffect();
  void OnValueChanged(Vector2 position);

  // ---- Activities, the new year's boss and the side buttons (MainLeftPanelActivities.cpp)
  void OnStorage(const Value& obj);  // "PANEL:Show", or any other state
  void UICtrlLogic(const std::string& name, bool show);
  void SetCurrentPanelVisble(bool vis);
  void HuituBossCtrl(const Value& inScene);
  void ZadezevarHandle(const Value& obj);
  READABLE bool NewYearOpen() const;
  void SetNewYearOpen(bool value);
  void NewYearMessage(VarList& args);
  void NewYearBtnWay(SceneObject* go);
  void NewYearLeftUI(bool open);
  void NewYearTable(bool open);
  void NewYearSetUI(bool open);
  bool NewYearBossIsEnd() const;
  void OnFrame() override;  // counts down to the next boss
  void CheckHiredKillerBtnShow();
  void BtnEffLoad(Transform& node);
  void loadCommonEffect(SceneObject* effect);
  void OnClickHiredKiller(SceneObject* go);
  void OnHiredKillerSyncInfo(const Value& refresh);
  void onClickImgBtn_macHandler(SceneObject* go);
  void onClickImgBtn_speak(SceneObject* go);
  void OnFightBackRecChange();
  void OnClickNpc(const Value& unit);  // for scripts

  // ---- The team's members (MainLeftPanelTeam.cpp)
  void updateTeamData();
  void CheckSwitchArmyTab();
  bool IsLeader() const;
  void InitTeamItems(int count);
  SceneObject* GetTeamItemObj(int count);  // null while it loads; the rows are then made on its arrival
  void LoadTeamItemCompete(const Own<Object>& o, const Value& count);
  void SetTeamItemData(const Members& list);
  void ChangeTeamUI(int count);
  void ChangeTeamHud(bool val);
  void SetArmyText(int count);
  void OnTeamMemberPropChange(VarList& args);
  void onUpdatePlayerHP(int64_t id, int64_t current, int64_t maximum);
  void onUpdatePlayerMP(int64_t id, int64_t current, int64_t maximum);
  void updateProperties(int style, int64_t id, int64_t current, int64_t maximum);  // 1 health, 2 mana
  void onUpdateTeamPartnerAlive(int64_t id, int64_t partner, int alive);
  void updateAggroArrow(const Value& memberName);
  void OnSyncPosition(VarList& args);
  void OnLevelChanged(GameSceneObj* sceneObj);
  void CtrlTeamNum(const Value& obj);  // whether the voice buttons show
  // For scripts.
  void SetRefreshPropTimer();
  void RefreshTeamMemberProp(const ValueList& args);
  void TeamCreateCall();
  void TeamFirstSetDataCall();
  void syncTeamProp();

  // ---- The grid that takes the rows' place for a team of eight (MainLeftPanelGrid.cpp)
  bool IsShowNinjaPanel() const;
  void SetTeamTypeStatus(int64_t target);
  void ShowNinjaItemData(const Members& list);
  void GetNinjaTeamItems();
  void LoadTeamItemCall(const Own<Object>& o, const Value& obj);
  void CreateNinjaTrainItems(SceneObject* original);
  Own<NinjaTrainItem> GetNinjaItemComp(SceneObject* cell) const;
  void ShowNinjaItem(NinjaTrainItem& cell, const TeamDataInfo* member, bool show);
  Nullable<std::string> DealName(const std::string& name) const;
  void NinjaTrainEventOprate(bool on);  // false also forgets the cells
  void OnClickAddPlayerEvent(SceneObject* go);
  void OnClickBloodBgEvent(SceneObject* go);
  void UpdateGroupUp(int64_t id, int64_t current, int64_t maximum);

  // ---- Matching (MainLeftPanelMatching.cpp)
  void updateTeamMatch();      // without a team,
  void updateTeamMathTimer();  // and in one
  void upateMatchStatus(const ValueList& args);
  void upateNoTeamMatchStatus(const ValueList& args);
  void updateTeamMatchRGU(const ValueList& args);
  void ShowAutoMatchTeam(bool value);
  void onTeamMatchChanged(GameSceneObj* sceneObj);
  void OnTeamTargetChanged(GameSceneObj* sceneObj);
  void SetTeamPanel();
  void OnClickTeamMatch(SceneObject* go);
  void OnClickNotTeamMatch(SceneObject* go);

  // ---- The team's changes, requests and buttons (MainLeftPanelTeamButtons.cpp)
  void onTeamChanged(GameSceneObj* sceneObj);
  void onTeamLeaderChanged(GameSceneObj* sceneObj);
  void updateTeamUI();
  void onClickTeamButtonHandler(SceneObject* go);
  void updateTeamRequest();
  void BeArrayOkEvent(const Value& leader);
  void BeArrayCancelEvent(const Value& leader);
  void OnClickeInvitePlayer(SceneObject* go);
  void onClickExitHandler(SceneObject* go);
  void onOkBtn(const Value& arg);
  void onClickArrayHandler(SceneObject* go);
  void onCreateNewTeam(SceneObject* go);
  void onOpenTeamHall(SceneObject* go);
  void onOpenTeamAround(SceneObject* go);
  void onCreateTeam(const Value& obj);
  void onCreateTeamBtn(const Value& arg);
  void OnClickOpenTeamPanel(SceneObject* go);
  void onCancelConvey(const Value& obj);
  void JoyStackStart(const Value& obj);

  // ---- Following the leader, which the role's death ends (MainLeftPanelFollowing.cpp)
  void onClickFollowHandler(SceneObject* go);
  void AutoFollowCaptain(const Value& obj);
  void sureExcute();
  void onFollowChanged(GameSceneObj* sceneObj);
  bool CheckCaptainVisible(Vector3& position);  // whether it is known where he is
  bool CheckCaptainOverDistance() const;
  void upateFollowCaptain();
  Vector3 GetWalkPosition(const Vector3& leader);
  void updataFollowRGU();
  void OnCancelTeamFollow(const Value& obj);
  void onBreakFollow(const Value& obj);
  void onClickTaskCancelFollow(const Value& obj);
  void OnDeadChanged(GameSceneObj* sceneObj);
  bool IsStealthCopy(SceneMode mode, int dead) const;

 private:
  OPEN_TO_SCRIPTS;

  enum Tab : int { kQuestTab = 1, kTeamTab, kActivityTab, kNewYearTab };
  static constexpr float kQuestsHeight = 186;  // of the main quest's row and the list together
  static constexpr int kUsualTeamSize = 3, kGridCells = 8;
  static constexpr const char* kMatchTimer = "MainLeftPanel_MatchTeam";
  static constexpr const char* kNoTeamMatchTimer = "MainLeftPanel_NoTeamMatch";

  HIDDEN void BindClicks();
  HIDDEN void ListenToEvents();
  HIDDEN void FollowRole();
  HIDDEN void SelectTab(Tab tab);
  HIDDEN bool ShowsActivity() const;  // the selected tab does
  HIDDEN static void WriteTabLabel(Text& label, const std::string& text, bool dark);
  HIDDEN void WriteTabLabels();  // that of the selected tab is dark, as its ground is light
  HIDDEN void StartSlide(bool out);
  HIDDEN void EndSlide();
  HIDDEN void TurnHideButton();
  HIDDEN void FadeColumn();

  HIDDEN void RebuildQuests();
  HIDDEN void RefillList(int subTab);
  // What the quests change in the world, whichever tab is open: the flags of their NPCs, who of these is
  // there, and the chapters that they open. Gives those that the current scene lists.
  HIDDEN std::vector<Own<QuestDataItem>> FollowQuests();
  HIDDEN void RedrawQuest(int64_t questId);
  HIDDEN void OnQuestRowChanged(const Value& questId);
  HIDDEN bool IsListed(const QuestDataItem& quest, const QuestItem& row) const;
  HIDDEN bool PinnedRowShows(int64_t questId) const;
  HIDDEN void MakeTeamQueue();
  HIDDEN void OnQuestAdded(const std::string& record, int row);
  HIDDEN void OnQuestRemoving(int row);
  HIDDEN void RemoveQuestRow(const QuestDataItem& quest);
  HIDDEN void OnCriterionAdded(const SubQuestDataItem& criterion);
  HIDDEN void OnCriterionRemoving(int row);
  HIDDEN void OnQuestChanged(int row, int column);
  HIDDEN void OnCriterionChanged(int row, int column);
  HIDDEN void PlaceHighlights();
  HIDDEN void PutFrameOn(Transform& parent, CustomCellRenderer& row);
  HIDDEN void PutRingOn(CustomCellRenderer& row, bool isMain);
  HIDDEN void TakeRingsOff(int64_t questId);
  HIDDEN void PutAway(Component& highlight);
  HIDDEN void StartFold(HandDirect direction, float height);
  HIDDEN void StepFold();

  HIDDEN void OfferActivityTab();  // while a side panel is open
  HIDDEN void ShowColumnAgain(const ValueList& args);
  HIDDEN void ShowVoiceButtons();
  HIDDEN void SwitchVoice(bool microphone);

  HIDDEN void ShowAdventureTab();
  HIDDEN void OrderMembers(bool withRole);
  HIDDEN void ShowTeamView();
  HIDDEN Own<TeamItemRenderer> RowOfMember(int64_t id) const;
  HIDDEN void ShowMatchingInTeam();
  HIDDEN void WriteWaiting(Text& text, const std::string& words);
  HIDDEN bool RefusesTeamChanges() const;  // and says so
  HIDDEN bool LeaderIsInOtherCopy() const;
  HIDDEN void StepFollow();
  HIDDEN void FollowAgain();
  HIDDEN static void StopFollowingByHand();

#include "ui/main/left/MainLeftPanelWidgets.def"

  int tabIndex = kQuestTab;
  SceneMode mSceneType = SceneMode::NormalScene;
  int isDead = 0;         // as when it was shown
  bool isBeHide = false;  // another panel has the screen to itself
  Vector2 startShortCutPos{0};
  float moveXDis = 50;
  bool bMove = false, bHideAni = false, bShowAni = false;  // the column slides, fades out, fades in
  bool bRotate = false, bForward = true;                   // the hide button turns, towards hidden
  int currRotate = 0;

  int mTaskTabIndex = 1;
  bool mTaskNeedRefresh = true;
  Own<TabButtonGroupController> mTaskTabController;
  Ref<QuestSCCellRenderer> mMainTaskRender;
  Ref<CustomCellRenderer> mMainTaskCellRender;
  bool mIsMainTask = false;
  std::vector<std::string> QuestSampleType = {
      // the keys of the prefixes, by quest type
      "QuestSampleType_None",       "QuestSampleType_Main",       "QuestSampleType_Branch",
      "QuestSampleType_CloneScene", "QuestSampleType_Daily",      "QuestSampleType_Weekly",
      "QuestSampleType_Guide",      "QuestSampleType_Guild",      "QuestSampleType_FiveCricles",
      "QuestSampleType_Teacher",    "QuestSampleType_Treasure",   "QuestSampleType_Love",
      "QuestSampleType_Book",       "QuestSampleType_HiredKiller"};

  // What the records' notices leave for the next frame.
  Own<AsyncOperator> mAsyncOperator;
  bool mQuestCriteriaRecord = false, mLoopQuestRecord = false;
  int mRow = 0;  // of the last addition, and its record
  std::string mStrRecordName;
  std::vector<int64_t> mAddedCriteria;  // by id: a removal may move their rows meanwhile
  std::vector<int> mAddedLoopRows;
  std::set<int64_t> mToldCriteria;  // those under way, also from before the panel opened

  std::string UI_ZJM_mainmission_1 = "UI_ZJM_mainmission_1";
  Ref<SceneObject> mTaskClickRoundEffectMain;
  Own<SceneObject> mTaskNewCharacterEffect;
  HandDirect index = HandDirect::NONE;
  int mScrollDelta = 200;  // how fast the row folds
  float maxHeight = 0;     // of the list when the fold ends
  float sizeY = 0;         // of the list below the unfolded row
  float preValue = -1;     // the last scroll position, in thousandths
  Ref<SceneObject> mainObject;
  Ref<RectTransform> mTaskViewContent, mMainTaskRect;

  tsl::ordered_map<std::string, bool> CurrPanelSequence;  // the open side panels; the last is shown
  bool mNewYearOpen = false;
  int bossCount = 0;
  Nullable<std::vector<std::string>> mNewYearBossTime;
  Ref<SceneObject> mCommonEffect;

  Members teamList;  // as they are shown
  bool hasTeam = false;
  int TearmCount = 0;
  bool needSwitchArmyTab = false;  // once the team has two members
  Nullable<std::vector<Own<TeamItemRenderer>>> mTeamItems;
  Own<SceneObject> mTeamItemObj;
  std::vector<std::string> arr = {".", "..", "...", "....", ".....", "......"};
  int idx = 0;                                              // the next of them, for all waiting texts
  std::map<int64_t, Own<TeamMemberProp>> TeamMemberProDic;  // filled by scripts
  bool bRefreshPropTimer = true;
  float refreshPropInterval = 1.5f;

  int64_t mNinjaTrainTeamTarget = 28;
  Own<SceneObject> mNinjaTrainItem;
  std::vector<Own<NinjaTrainItem>> mNinjaTrainList;
  Vector3 mBtnListPos{0}, mNinjaUnitPos{0}, mScrvTeamPos{0};
  float mBloodHight = 100;
  std::vector<std::string> mJobImageName = {"zhiye_2", "zhiye_1", "zhiye_3", "zhiye_4"};

  int64_t mRguid = 0;             // whom the role follows
  bool needStopFollow = false;    // a quest has taken over: no walking until the next request
  float lastFollowTime = 0;       // when the button asked last
  float lastFollowAgainTime = 0;  // when the panel did by itself, which mustn't use up a tap on the button
  Vector3 mTempPos{0};            // the leader's
  std::optional<Vector3> lastPosition;  // the role's, when its place by the leader was last out of reach
  int standIndex = 0;                   // the role's row in the team's record, which chooses that place:
  std::vector<Vector2> aroundCoord = {  // an offset from the leader, and one from there for a second try
                                      {0, -0.5f}, {0, 0.5f},    {0.5f, -0.5f},  {-0.5f, 0.5f}, {0.5f, 0},
                                      {-0.5f, 0}, {0.5f, 0.5f}, {-0.5f, -0.5f}, {1, 1},        {-1, -1},
                                      {-1, 1},    {1, -1},      {1, -1.5f},     {1, 1.5f}};
};

}  // namespace game
