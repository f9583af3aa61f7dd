/*
 * Runs the life of the left column, its tabs and its sliding in and out. OnStart sets up what
 * lasts, OnShow subscribes and redraws, OnUpdate advances what moves, and OnHide and OnDestroy
 * take these apart again. A tap on a tab goes through SelectTab, which stores tabIndex and lets
 * SetTabButtonStatus draw the column from it. Hiding the column is three movements begun together
 * by StartSlide: a tween shifts it, while OnUpdate turns the button and fades the group.
 */
#include "ui/main/left/MainLeftPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/settings/GlobalData.h"
#include "app/timing/AsyncOperator.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollRect.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestData.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestMainLeftCheck.h"
#include "features/social/team/TeamDataProvider.h"
#include "features/social/team/TeamItemRenderer.h"
#include "input/role_control/RoleControlManager.h"
#include "session/connection/NetManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/animations/PanelHideTween.h"
#include "ui/widgets/controls/TabButtonGroupController.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathManager.h"

namespace game {

// Each of these views is registered with both pages, the quests' and the team's. OnDestroy has to
// unregister the same pairs.
static constexpr GameObjectLayerManager::LayerMask kViewsThatHidePages[] = {
    GameObjectLayerManager::LayerMask::Layer_UI3DScene, GameObjectLayerManager::LayerMask::TalkDialogPanel};

void MainLeftPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  if (mAsyncOperator) return;  // it starts anew, and is set up already
  // The resting place has to be read before the first slide, since StartSlide measures both its
  // ends from here.
  startShortCutPos = mShortCurTras->AnchoredPosition();
  for (SceneObject* page : {&mSCRightIma->GetSceneObject(), &mScrvTeamUnit->GetSceneObject()})
    for (auto view : kViewsThatHidePages) GameObjectLayerManager::Register(view, page);
  UIEffectManager::GetUIEffect(UI_ZJM_mainmission_1,
                               GameObjectDelegate(this, &MainLeftPanel::LoadMainTaskingComplete),
                               &*mMainTaskObj, false, false);
  CtrlTeamNum({});
  ShowVoiceButtons();
  InitPnaelData();
  MakeTeamQueue();
  InitMainTask();
  mTaskViewIma->onValueChanged += {this, &MainLeftPanel::OnValueChanged};
}

// The operator also marks the panel as set up: OnStart returns early while it exists, and
// OnDestroy returns early once it is gone.
void MainLeftPanel::MakeTeamQueue() {
  mAsyncOperator = AsyncOperator::Retrieve();
  mAsyncOperator->SetWaitFrame(1);
}

void MainLeftPanel::InitPnaelData() {
  PATCHABLE(this);
  mBtnListPos = mTabBtnListRect->LocalPosition();
  mNinjaUnitPos = mNinjaTeamUnit->LocalPosition();
  mScrvTeamPos = mScrvTeamUnit->LocalPosition();
}

void MainLeftPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  AddEvent();
  mSceneType = SceneModeNow();
  if (GetRole()) isDead = RoleMirror().QueryPropInt("Dead");
  SetTabButtonStatus(!mNewYearOpen);
  ShowTaskTab();
  RebuildQuests();
  // Criteria already under way are noted as told, so that they don't pass for new ones. The rows
  // are read from 0 up to the first that is missing.
  for (int row = 0; Own<SubQuestDataItem> held = QuestData::GetOneCriteriaByRow(row); ++row)
    mToldCriteria.insert(held->subTaskId);
  onTeamChanged(nullptr);
  updateTeamMatch();
  updateTeamRequest();
  onFollowChanged(nullptr);
  onEnterScene({});
  // SetTabButtonStatus above switches this tab on for the quests, so hiding it has to come later.
  if (GlobalData::IsDIYOpen) Activate(*mTaskIma, false);
  // mSceneType must be set by now, because CheckDead leaves out the chapter scene by that field.
  CheckDead();
  // The timer holds a Ref and tests it, as the panel may be gone when the second is over.
  TimerManager::Instance->AddOnceTimer("updateTeam", 1, [panel = Ref(this)](const ValueList&) {
    if (panel) panel->updateTeamData();
  });
}

void MainLeftPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  RemoveEvent();
  EndSlide();
  for (const char* timer : {kMatchTimer, kNoTeamMatchTimer}) TimerManager::Instance->RemoveTimer(timer, true);
}

void MainLeftPanel::OnResume() {
  PATCHABLE(this);
  IView::OnResume();
  RebuildQuests();
}

void MainLeftPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  if (!mAsyncOperator) return;  // the second call must leave the next panel's state alone
  if (mSCRightIma && mScrvTeamUnit)
    for (SceneObject* page : {&mSCRightIma->GetSceneObject(), &mScrvTeamUnit->GetSceneObject()})
      for (auto view : kViewsThatHidePages) GameObjectLayerManager::Unregister(view, page);
  if (mTaskViewIma) mTaskViewIma->onValueChanged = {};
  // This flag is kept outside the panel and outlives it. Left true, it would make the next panel's
  // first tap on the button show a column that is already there.
  QuestMainLeftCheck::SetMainLeftHide(false);
  QuestManager::ForgetQuests();
  for (const char* timer :
       {"updateTeamProp", "updateTeamMatchRGUKey", kMatchTimer, kNoTeamMatchTimer, "updateTeam"})
    if (TimerManager::Instance) TimerManager::Instance->RemoveTimer(timer, true);
  // The member is emptied before the rows are destroyed, so a call back into the panel meanwhile
  // finds none of them.
  for (const Own<TeamItemRenderer>& row : std::exchange(mTeamItems, {})) row->destroy();
  teamList.clear();
  DestroyComponent();
  NinjaTrainEventOprate(false);
  std::exchange(mAsyncOperator, nullptr)->Release();
  TeamMemberProDic.clear();
}

void MainLeftPanel::DestroyComponent() {
  PATCHABLE(this);
  mWidgets.Forget();
  if (Own<TabButtonGroupController> tabs = std::exchange(mTaskTabController, nullptr)) tabs->destroy();
}

Ref<RoleObject> MainLeftPanel::GetRole() const {
  PATCHABLE(this);
  return UnitObjectManager::Role();
}

void MainLeftPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kHiredKillerFrames = 10;
  IView::OnUpdate();
  // The fold goes on without a role; the steps after the check below, the turning and fading among
  // them, wait until there is one.
  StepFold();
  const Ref role = GetRole();
  if (!role) return;
  // Movement from the role control takes precedence: it ends both the following of a leader and a
  // walk along a found path.
  if (RoleControlManager::Instance->mIsMoving) {
    if (mRguid > 0) TeamDataProvider::CancelFollow();
    if (role->IsFindingPath()) FindPathManager::Instance->LuaStopAutoMove();
  }
  if (bRotate) TurnHideButton();
  StepFollow();
  FadeColumn();
  if (EveryFrames(kHiredKillerFrames)) CheckHiredKillerBtnShow();
  // The flag is cleared before the update runs, so a notice that arrives during it is kept for the
  // next frame. Several notices within one frame cost a single update.
  if (std::exchange(mQuestCriteriaRecord, false)) UpdateQuestCriteriaRecord();
  if (std::exchange(mLoopQuestRecord, false)) UpdateLoopQuestRecord();
}

void MainLeftPanel::onEnterScene(const Value& obj) {
  PATCHABLE(this, obj);
  mRguid = RolePropQueryMgr::Follow();
  if (IsActivated(*NewYearBtn)) {
    NewYearTable(false);
    // The test matters, because the handler opens the quest panel when the quests' tab is selected
    // already.
    if (tabIndex != kQuestTab) onClickTaskButtonHandler(nullptr);
    OfferActivityTab();
  }
  ShowByScale(*mContent, !NetManager::Instance->mbFightServer);
}

void MainLeftPanel::OnSwitchScene(const Value& mode) {
  PATCHABLE(this, mode);
  // The new mode is stored before the quests are rebuilt, and the old one is kept for LeaveScene,
  // which needs the scene that was left.
  const SceneMode left = std::exchange(mSceneType, mode.As<SceneMode>());
  RebuildQuests();
  QuestManager::LeaveScene(left);
  updateTeamUI();
  SetTeamPanel();
  if (mSceneType != SceneMode::PVP15Scene) ShowByScale(*mTeam, true);  // that battle shows the team itself
}

void MainLeftPanel::CheckDead() {
  PATCHABLE(this);
  const Ref role = GetRole();
  if (role && RoleMirror().QueryPropInt("Dead") == 1 && role->mWorldPkFlag != 1 &&
      mSceneType != SceneMode::ChapterScene)
    OpenPanel("RevivePanel");
}

// tabIndex has to change first, as the drawing reads it. Quests marked as stale while another tab
// was open are rebuilt on the return to theirs.
void MainLeftPanel::SelectTab(Tab tab) {
  tabIndex = tab;
  SetTabButtonStatus(true);
  if (tab == kQuestTab && mTaskNeedRefresh) RebuildQuests();
}

// In a team competition the quests' tab stands for the competition: SetTabButtonStatus hides the
// quest list there, and the side panels take its place.
bool MainLeftPanel::ShowsActivity() const {
  return tabIndex == kActivityTab || (tabIndex == kQuestTab && SceneModeNow() == SceneMode::TeamCompetition);
}

void MainLeftPanel::WriteTabLabel(Text& label, const std::string& text, bool dark) {
  label.SetContent(LabelTexts::Colored(dark ? "8a4d2f" : "f8e6d0", text));
}

void MainLeftPanel::WriteTabLabels() {
  const bool competing = SceneModeNow() == SceneMode::TeamCompetition;
  WriteTabLabel(*mTaskTextTex, TextData::GetText(competing ? "TeamCompetition19" : "UI_MainLeft_01"),
                tabIndex == kQuestTab);
  SetArmyText(TearmCount);
  WriteTabLabel(*mCurrentActivityTex, TextData::GetText("UI_MainLeft_03"), tabIndex == kActivityTab);
}

void MainLeftPanel::SetTabButtonStatus(bool val) {
  PATCHABLE(this, val);
  constexpr int kWithoutTeams = 2;  // "PlayerTemp"
  const bool quests = tabIndex == kQuestTab, team = tabIndex == kTeamTab, activity = tabIndex == kActivityTab;
  // The new year's tab matches none of the three, so for it the call changes nothing, whatever val
  // is.
  if (!team && !(val && (quests || activity))) return;
  const SceneMode mode = SceneModeNow();
  const bool competing = mode == SceneMode::TeamCompetition;

  Activate(*mTaskImaSelect, quests);
  Activate(*mTeamImaSelect, team);
  Activate(*mCurrentActivityImaSelect, activity);
  Activate(*NewyearSelect, false);
  WriteTabLabels();
  Activate(*mTask, quests && !competing);
  Activate(*mTeamMemberIma, team && hasTeam);
  Activate(*mCreateTeamIma, team && !hasTeam);
  Activate(*mShortCutBg, false);
  NewYearSetUI(false);
  SetCurrentPanelVisble(ShowsActivity());

  if (activity && mode == SceneMode::PVP15Scene) RaiseEvent("MainLeftToTeamPVPEvent", false);
  if (!quests) return;
  Activate(*mTaskIma, true);
  // Such a role gets neither the team's tab nor the hide button. They are just switched off here;
  // this method doesn't bring them back.
  if (RoleMirror().QueryPropInt("PlayerTemp") == kWithoutTeams) {
    Activate(*mTeamIma, false);
    Activate(*mHideIma, false);
  }
  SetMainTaskEffectStatsu();
}

void MainLeftPanel::onClickTaskButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  if (SceneModeNow() == SceneMode::TeamCompetition) {
    RaiseEvent("ShowHuituBossPanel", true);
    return SelectTab(kQuestTab);
  }
  // The first tap selects the tab, and a tap on the selected one opens the full panel. In a team
  // competition the branch above always selects instead.
  if (tabIndex == kQuestTab) return OpenPanel("QuestPanel");
  SelectTab(kQuestTab);
  updateTeamData();
}

void MainLeftPanel::onClickCurrentActHandler(SceneObject* go) {
  PATCHABLE(this, go);
  if (SceneModeNow() == SceneMode::TeamCompetition) RaiseEvent("ShowHuituBossPanel", false);
  SelectTab(kActivityTab);
  updateTeamData();
}

bool MainLeftPanel::TaskImaShowStatus() const {
  PATCHABLE(this);
  return !IsOneOf(SceneModeNow(), {SceneMode::TeamCompetitionReady, SceneMode::TeamCompetition});
}

void MainLeftPanel::DynamicCtrlCurrentBtn(bool vis) {
  PATCHABLE(this, vis);
  constexpr float kHideButtonX = 27, kBelowTabs[] = {-338, -431, -486, -544};
  if (!GUIManager::Instance->HasView("MainLeftPanel") || !mCurrentActivityIma || !mHideIma) return;
  // The tab must be switched before the count, which includes it. The hide button then sits below
  // the last visible tab: three active children give a y of -486. With none, or more than four, it
  // stays where it is.
  Activate(*mCurrentActivityIma, vis);
  int tabs = 0;
  for (int i = 0; i < mSCLeftIma->ChildCount(); ++i) tabs += IsActivated(mSCLeftIma->Child(i));
  if (tabs >= 1 && tabs <= std::ssize(kBelowTabs))
    mHideIma->GetRectTransform().SetAnchoredPosition({kHideButtonX, kBelowTabs[tabs - 1]});
}

void MainLeftPanel::onClickHideHandler(SceneObject* go) {
  PATCHABLE(this, go);
  // StartSlide puts the column at one end before moving it, so a tap in mid-slide would make it
  // jump.
  if (bRotate || bMove) return;
  StartSlide(!QuestMainLeftCheck::MainLeftHide());
}

void MainLeftPanel::OnHideLeftTask(const Value& obj) {
  PATCHABLE(this, obj);
  // This can hide the column but not bring it back, and goes through the button's handler so that
  // a slide under way is respected.
  if (!QuestMainLeftCheck::MainLeftHide()) onClickHideHandler(nullptr);
}

void MainLeftPanel::StartSlide(bool out) {
  constexpr float kSeconds = 0.5f;
  // With a resting x of 60 and moveXDis at 50, the column slides between 60 and 10. It is first
  // set to the end it leaves, so an interrupted slide can't shift the path.
  const Vector2 away = startShortCutPos - Vector2(moveXDis, 0);
  QuestMainLeftCheck::SetMainLeftHide(out);
  mShortCurTras->SetAnchoredPosition(out ? startShortCutPos : away);
  Tweens::AnchoredMove(*mShortCurTras, out ? away : startShortCutPos, kSeconds)
      .SetEase(Ease::Linear)
      .OnComplete({this, &MainLeftPanel::EndSlide});
  bRotate = bMove = true;
  bForward = out;
  // The two flags are opposites, so that a single fade runs and a leftover one in the other
  // direction is called off.
  bHideAni = out;
  bShowAni = !out;
  currRotate = out ? 0 : 180;
  out ? mLeftPanel->RemoveEvent() : mLeftPanel->AddEvent();
  RaiseEvent("ShowHideFrameKuangEffect", !out);
  RaiseEvent("MainLeftHideEvent", out);
}

// Serves both the tween's end and OnHide. bMove has to be cleared here, or the hide button would
// refuse further taps after an interrupted slide. The turn and the fade are left to OnUpdate.
void MainLeftPanel::EndSlide() {
  if (mShortCurTras) Tweens::Kill(*mShortCurTras);
  bMove = false;
}

void MainLeftPanel::TurnHideButton() {
  constexpr int kDegreesPerFrame = 30;
  // The step grows with the frames that have passed, so a slow device turns as fast: half a turn
  // takes 6 usual frames. The clamp makes it end exactly on 0 or 180; from 90, four frames would
  // give 210 and become 180.
  const int turn = kDegreesPerFrame * Time::UsualFramesPassed();
  currRotate = std::clamp<float>(currRotate + float(bForward ? turn : -turn), 0, 180);
  mHideIma->GetTransform().SetLocalAngles({0, 0, currRotate});
  bRotate = bForward ? currRotate < 180 : currRotate > 0;
}

void MainLeftPanel::FadeColumn() {
  constexpr float kPerFrame = 0.1f;
  auto fade = [&](bool& running, bool in) {
    if (!running) return;
    const float change = kPerFrame * float(Time::UsualFramesPassed());
    mCanvasGroup->SetAlpha(mCanvasGroup->Alpha() + (in ? change : -change));
    // The fade takes about ten usual frames and ends when alpha is exactly 0 or 1, which relies on
    // SetAlpha keeping it within these bounds. Taps are switched at the end: a column fading in
    // takes none until it is fully visible.
    if (mCanvasGroup->Alpha() != (in ? 1 : 0)) return;
    mCanvasGroup->interactable = mCanvasGroup->takesPointer = in;
    running = false;
    SetMainTaskEffectLayer(in);
  };
  fade(bHideAni, false);
  fade(bShowAni, true);
}

void MainLeftPanel::OnClearScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  isBeHide = true;
}

void MainLeftPanel::OnRestoreScreenPanel(const Value& obj) {
  PATCHABLE(this, obj);
  isBeHide = false;
}

// The child keeps its local placement under the new parent. A null parent detaches it and leaves
// its layer alone.
void MainLeftPanel::ChangeParentByLayer(Transform& child, Transform* parent) {
  PATCHABLE(this, child, parent);
  child.SetParent(parent, false);
  if (parent) GameTools::SetLayer(child, parent->GetSceneObject().Layer());
}

// Takes over the layer without moving the child in the hierarchy.
void MainLeftPanel::UseParentLayer(Transform& child, Transform* parent) {
  PATCHABLE(this, child, parent);
  if (parent) GameTools::SetLayer(child, parent->GetSceneObject().Layer());
}

}  // namespace game
