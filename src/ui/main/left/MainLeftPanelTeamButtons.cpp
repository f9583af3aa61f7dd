/*
 * Runs the team side of the main screen's left panel: the team tab, the join badge, the prompts
 * about the team and the buttons that open team panels. Membership is read from the role's TeamID,
 * where a value above 0 means a team, and kept in hasTeam for the tab and the join panel. Leaving
 * and creating a team take two steps: one method asks the player, and the callback it hands over
 * calls TeamDataProvider. In an adventure group scene RefusesTeamChanges stops inviting and the
 * panels that the team tab would open.
 */
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/quests/QuestDataProvider.h"
#include "features/social/team/JoinGroupMessagePanelInfo.h"
#include "features/social/team/TeamDataProvider.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

void MainLeftPanel::onTeamChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // Without role data no property is read, and hasTeam and the tab keep their last state.
  if (!UnitObjectManager::RoleData()) return;
  hasTeam = RoleMirror().QueryPropInt("TeamID") > 0;
  if (hasTeam) {
    needSwitchArmyTab = true;
    ShowMatchingInTeam();
    // A team of one does not pull the player to the team tab. It switches to the quest tab
    // instead, if TaskImaShowStatus() allows that and the tab is not open yet.
    if (TeamDataProvider::GetTeamNum() < 2) {
      if (tabIndex != kQuestTab && TaskImaShowStatus()) onClickTaskButtonHandler(nullptr);
      return;
    }
    // If the team tab is already open, this counts as a second press and opens a panel as well.
    onClickTeamButtonHandler(nullptr);
  }
  if (tabIndex == kTeamTab) ShowTeamView();
}

void MainLeftPanel::onTeamLeaderChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  updateTeamData();
}

void MainLeftPanel::updateTeamUI() {
  PATCHABLE(this);
  hasTeam = RoleMirror().QueryPropInt("TeamID") > 0;
  // Only the loss of a team needs work here; with a team the method just renews hasTeam.
  if (hasTeam) return;
  SetArmyText(0);
  if (tabIndex == kTeamTab) ShowTeamView();
}

// This is more than a query: a refusal also shows a tip. Call it at the moment the player's action
// would be carried out, and once per action.
bool MainLeftPanel::RefusesTeamChanges() const {
  if (SceneModeNow() != SceneMode::AdventureGroupScene) return false;
  ShowTip(TextData::GetSystemText("sys_adventure_book_23"));
  return true;
}

void MainLeftPanel::onClickTeamButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  const SceneMode mode = SceneModeNow();
  if (mode == SceneMode::TeamCompetition) RaiseEvent("ShowHuituBossPanel", false);
  if (!UnitObjectManager::RoleData()) return;

  // The exchange selects the tab and tells in one step whether it was open before. A first press
  // shows the team, a further press opens a panel.
  if (std::exchange(tabIndex, kTeamTab) == kTeamTab) {
    if (!RefusesTeamChanges())
      IsShowNinjaPanel() ? OpenPanel(UIPanelIDDefine::NinjaTrainHallPanel)
                         : OpenPanel("JoinGroupPanel", hasTeam);
  } else {
    // In a PVP15Scene the event takes the place of this panel's own view: mTeam is scaled away,
    // and the item, timer and data updates below are skipped.
    const bool battleShowsTeam = mode == SceneMode::PVP15Scene;
    if (battleShowsTeam) RaiseEvent("MainLeftToTeamPVPEvent", true);
    ShowByScale(*mTeam, !battleShowsTeam);
    SetTabButtonStatus(false);
    if (battleShowsTeam) return;
    updateTeamMatch();
    if (!RefusesTeamChanges())
      RoleMirror().QueryPropInt("TeamID") != 0 ? SetTeamTypeStatus(RoleMirror().QueryPropInt64("TeamTarget"))
                                               : OpenPanel("JoinGroupPanel", hasTeam);
  }
  ShowTeamView();
  if (hasTeam) InitTeamItems(kUsualTeamSize);
  updateTeamMathTimer();
  updateTeamData();
}

// Requests to join feed the badge and its number, and 0 hides it. Array requests bring up a
// prompt, and of several pending ones the last in the list is used.
void MainLeftPanel::updateTeamRequest() {
  PATCHABLE(this);
  const std::string prompt = "JoinGroupMessagePanel";
  const int askingToJoin = TeamDataProvider::GetRequestNum();
  Activate(*msgTipIma, askingToJoin > 0);
  if (askingToJoin > 0) msgTipNum->SetContent(std::to_string(askingToJoin));

  const auto calls = TeamDataProvider::GetArrayRequest();
  if (calls.empty()) return;
  // If the leader is in another copy, a check is started and the prompt gets its data but is not
  // opened here. Otherwise it opens at once.
  const bool serverDecides = LeaderIsInOtherCopy();
  if (serverDecides) TeamDataProvider::CheckLeaderCanBeFollow(0);
  SetUIData(prompt,
            ToValue(Make<JoinGroupMessagePanelInfo>(
                1, TextData::GetText("Team_Tips_05"), Value(calls.back()->uid), "BeArrayOkEvent",
                "BeArrayCancelEvent", calls.back()->time, TextData::GetText("UI_Team_30"), true, true)));
  if (!serverDecides) OpenPanel(prompt);
}

bool MainLeftPanel::LeaderIsInOtherCopy() const {
  // Without a leader in teamList this is the fallback of FieldOr. A scene that GameData does not
  // know yields false.
  int scene = FieldOr(FirstWhere(teamList, &TeamDataInfo::isLeader, true), &TeamDataInfo::sceneId);
  const auto* info = GameData::GetSceneInfo(scene);
  return info && SceneMode(info->SceneType) == SceneMode::MultiScene &&
         !GameTools::IsSameScene(scene, GameSceneManager::Instance->SceneId);
}

void MainLeftPanel::BeArrayOkEvent(const Value& leader) {
  PATCHABLE(this, leader);
  if (leader.AsInt() < 1) return;
  // This is tested on acceptance, not when the prompt was made. On failure nothing is sent and the
  // follow flags stay as they are.
  if (!TeamDataProvider::LeaderCanBeFollow()) return ShowTip(TextData::GetText("Team_Tips_20"));
  // The second argument is the answer: 1 agrees, and 0, as in BeArrayCancelEvent, refuses.
  TeamDataProvider::AgreeOrRefuseArray(leader.AsInt(), 1);
  TeamDataProvider::realBreakFollow = false;
  needStopFollow = false;  // else who has gone his own way would follow without a step
}

void MainLeftPanel::BeArrayCancelEvent(const Value& leader) {
  PATCHABLE(this, leader);
  if (leader.AsInt() >= 1) TeamDataProvider::AgreeOrRefuseArray(leader.AsInt(), 0);
}

void MainLeftPanel::OnClickeInvitePlayer(SceneObject* go) {
  PATCHABLE(this, go);
  if (!RefusesTeamChanges()) OpenPanel("GroupInvitePanel");
}

void MainLeftPanel::onClickExitHandler(SceneObject* go) {
  PATCHABLE(this, go);
  AskPlayer(TextData::GetText("UI_Team_44"), TextData::GetText("UI_Team_43"),
            {this, &MainLeftPanel::onOkBtn});
}

void MainLeftPanel::onOkBtn(const Value& arg) {
  PATCHABLE(this, arg);
  TeamDataProvider::ExitGroup();
}

void MainLeftPanel::onClickArrayHandler(SceneObject* go) {
  PATCHABLE(this, go);
  if (teamList.empty()) return ShowTip(TextData::GetText("Team_Tips_14"));
  // A dead role gets no tip, unlike an empty team list.
  if (isDead == 1) return;
  TeamDataProvider::ArrayTeam();
  ShowTip(TextData::GetText("Team_Tips_11"));
}

void MainLeftPanel::onCreateNewTeam(SceneObject* go) {
  PATCHABLE(this, go);
  TeamDataProvider::CreateGroup(0);
  // The panel is destroyed first so that it starts anew. The false stands where other calls pass
  // hasTeam, since the group has only just been asked for.
  GUIManager::Instance->DestroyView("JoinGroupPanel");
  OpenPanel("JoinGroupPanel", false);
}

void MainLeftPanel::onOpenTeamHall(SceneObject* go) {
  PATCHABLE(this, go);
  // Both hall buttons open the same panel, and the number passed tells it which list is wanted.
  constexpr int kAllTeams = 1000;
  OpenPanel("JoinGroupHallPanel", kAllTeams);
}

void MainLeftPanel::onOpenTeamAround(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kTeamsNearby = 1001;
  OpenPanel("JoinGroupHallPanel", kTeamsNearby);
}

void MainLeftPanel::onCreateTeam(const Value& obj) {
  PATCHABLE(this, obj);
  AskPlayer(TextData::GetText("UI_Team_09"), TextData::GetText("UI_Team_14"),
            {this, &MainLeftPanel::onCreateTeamBtn});
}

void MainLeftPanel::onCreateTeamBtn(const Value& arg) {
  PATCHABLE(this, arg);
  // The button is not used there, so null will do, and the prompt shares one path with the direct
  // button.
  onCreateNewTeam(nullptr);
}

void MainLeftPanel::OnClickOpenTeamPanel(SceneObject* go) {
  PATCHABLE(this, go);
  // TeamID is read afresh instead of taking hasTeam. The value is stored first because the
  // OpenPanel call below passes none.
  SetUIData("JoinGroupPanel", RoleMirror().QueryPropInt("TeamID") != 0);
  OpenPanel(UIPanelIDDefine::JoinGroupPanel);
}

void MainLeftPanel::onCancelConvey(const Value& obj) {
  PATCHABLE(this, obj);
  TeamDataProvider::CancelConvey();
}

void MainLeftPanel::JoyStackStart(const Value& obj) {
  PATCHABLE(this, obj);
  // Steering by hand interrupts automatic questing.
  QuestDataProvider::SendBreakAutoQuest();
}

}  // namespace game
