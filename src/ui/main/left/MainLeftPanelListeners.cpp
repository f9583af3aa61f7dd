/*
 * Connects the panel to its buttons, to the role's records and properties, and to app events and
 * server messages. AddEvent registers them through mSubscriptions, so a single Clear undoes them
 * together. The list's selection callback is the exception, as it is assigned directly and has to
 * be reset separately in RemoveEvent. The widgets and the list must exist before AddEvent runs,
 * because they are dereferenced without a check.
 */
#include "engine/ui/graphics/Image.h"
#include "net/messages/CallbackDefine.h"
#include "net/values/ObjID.h"
#include "ui/lists/pooled/CustomList.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

void MainLeftPanel::AddEvent() {
  PATCHABLE(this);
  // Clearing first lets AddEvent run again without registering a handler twice.
  mSubscriptions.Clear();
  BindClicks();
  mCList->onSelectItem = {this, &MainLeftPanel::OnSelectItem};
  // Records are registered with the panel itself rather than with a method per record, so telling
  // them apart is left to the receiver.
  for (const char* record :
       {"team_rec", "BeRequestRecord", "QuestRecord", "QuestCriteriaRecord", "QuestAcceptRecord",
        "LoopQuestRecord", "LoopQuestCanAcceptRecord", "KillLordSceneRec", "QuestRandomTORFNpcRec",
        "QuestRedPointRemoveRecord", "AdventureBookProxyRec"})
    mSubscriptions.RoleRecord(record, this);
  ListenToEvents();
  mSubscriptions.Message(CallbackDefine::SERVER_CUSTOMMSG_TEAM_PROP_CHANGE,
                         {this, &MainLeftPanel::OnTeamMemberPropChange});
  mSubscriptions.Message(CallbackDefine::SERVER_CUSTOM_MEMBER_POSITION,
                         {this, &MainLeftPanel::OnSyncPosition});
  FollowRole();
  mSubscriptions.Event("StartPlayCG", {this, &MainLeftPanel::OnPlayCG});
  mSubscriptions.Message(CallbackDefine::NewYearForClient, {this, &MainLeftPanel::NewYearMessage});
}

void MainLeftPanel::RemoveEvent() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // The list may already be gone at this point, so it is checked here. An empty delegate stops it
  // from calling back into this panel.
  if (mCList) mCList->onSelectItem = {};
}

void MainLeftPanel::BindClicks() {
  using Panel = MainLeftPanel;
  // The table holds references to this panel's widgets, so it is built anew on each call and can't
  // be static. Several buttons may share a handler, as the three for team matching do.
  const std::pair<Component&, void (Panel::*)(SceneObject*)> clicks[] = {
      {*mTaskIma, &Panel::onClickTaskButtonHandler},
      {*mTeamIma, &Panel::onClickTeamButtonHandler},
      {*mHideIma, &Panel::onClickHideHandler},
      {*mExitIma, &Panel::onClickExitHandler},
      {*mArrayImg, &Panel::onClickArrayHandler},
      {*mFollowIma, &Panel::onClickFollowHandler},
      {*mNewTeamIma, &Panel::onCreateNewTeam},
      {*mTeamHallIma, &Panel::onOpenTeamHall},
      {*mAroundTeamIma, &Panel::onOpenTeamAround},
      {*mCurrentActivityIma, &Panel::onClickCurrentActHandler},
      {*mBtnAutoMatch, &Panel::OnClickTeamMatch},
      {*mBtnAutoMatchjiahao, &Panel::OnClickTeamMatch},
      {*mBtnAutoMatchSmall, &Panel::OnClickTeamMatch},
      {*mNotTeamMatchBtnIma, &Panel::OnClickNotTeamMatch},
      {*mBtnInvitePlayer, &Panel::OnClickeInvitePlayer},
      {*mBtnInvitePlayerjiahao, &Panel::OnClickeInvitePlayer},
      {*NewYearBtn, &Panel::NewYearBtnWay},
      {*mImgBtn_mac, &Panel::onClickImgBtn_macHandler},
      {*mImgBtn_speak, &Panel::onClickImgBtn_speak},
      {*mHiredKillerBtn, &Panel::OnClickHiredKiller}};
  for (auto [widget, handler] : clicks) mSubscriptions.Click(widget, {this, handler});
}

void MainLeftPanel::ListenToEvents() {
  using Panel = MainLeftPanel;
  // This table can be static because it holds just names and member pointers; the loop below binds
  // them to this panel. An event may appear twice, as "SwitchScene" does for two handlers, and a
  // handler may serve two events, as CtrlTeamNum does. A new entry needs a handler that takes a
  // single const Value&.
  static constexpr std::pair<const char*, void (Panel::*)(const Value&)> kListeners[] = {
      {"TeamPeopleChangeEvent", &Panel::CtrlTeamNum},
      {"SwitchScene", &Panel::OnSwitchScene},
      {"SwitchScene", &Panel::onEnterScene},
      {"UniqueClearScreen", &Panel::OnClearScreenPanel},
      {"UniqueRestoreScreen", &Panel::OnRestoreScreenPanel},
      {"QuestFlowingNpc", &Panel::OnQuestFlowingNpc},
      {"CancelTeamFollow", &Panel::OnCancelTeamFollow},
      {"CreateTeamEvent", &Panel::onCreateTeam},
      {"BreakFollow", &Panel::onBreakFollow},
      {"CancelConvey", &Panel::onCancelConvey},
      {"BeArrayOkEvent", &Panel::BeArrayOkEvent},
      {"BeArrayCancelEvent", &Panel::BeArrayCancelEvent},
      {"ExcuteTaskEffect", &Panel::ExcuteTaskEffect},
      {"CloseExcuteTaskEffect", &Panel::CloseExcuteTaskEffect},
      {"ClickTaskCancelFollow", &Panel::onClickTaskCancelFollow},
      {"AggroArrowSet", &Panel::updateAggroArrow},
      {"StorageCurrActivity", &Panel::OnStorage},
      {"GuideDoMainTask", &Panel::OnGuideDoTask},
      {"HiredKillerRefreshTask", &Panel::OnHiredKillerSyncInfo},
      {"QuestRowChanged", &Panel::OnQuestRowChanged},
      {"ShinoToMainLeftEvent", &Panel::ZadezevarHandle},
      {"ShowHuituBossDamage", &Panel::HuituBossCtrl},
      {"AutoFollowCaption", &Panel::AutoFollowCaptain},
      {"JoyStack_Start", &Panel::JoyStackStart},
      {"FunctionSwitchEvent", &Panel::CtrlTeamNum},
      {"HideLeftPanelTask", &Panel::OnHideLeftTask}};
  for (auto [event, listener] : kListeners) mSubscriptions.Event(event, {this, listener});
}

void MainLeftPanel::FollowRole() {
  Subscriptions& on = mSubscriptions;
  // These handlers take the changed scene object rather than a Value, so they can't join the event
  // table. "TeamAutoMatch" and "TeamTarget" drive the matching display, and "TeamTarget" also
  // decides between the team list and the grid.
  on.RoleProperty("TeamID", {this, &MainLeftPanel::onTeamChanged});
  on.RoleProperty("LeaderID", {this, &MainLeftPanel::onTeamLeaderChanged});
  on.RoleProperty("TeamAutoMatch", {this, &MainLeftPanel::onTeamMatchChanged});
  // The follow state, the team target and the level are registered with kFirstCall, unlike the
  // other four properties. Keep the flag when moving these lines.
  on.RoleProperty("TeamFollowRGUID", {this, &MainLeftPanel::onFollowChanged}, Subscriptions::kFirstCall);
  on.RoleProperty("Dead", {this, &MainLeftPanel::OnDeadChanged});
  on.RoleProperty("TeamTarget", {this, &MainLeftPanel::OnTeamTargetChanged}, Subscriptions::kFirstCall);
  on.RoleProperty("Level", {this, &MainLeftPanel::OnLevelChanged}, Subscriptions::kFirstCall);
}

}  // namespace game
