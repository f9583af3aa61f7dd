/*
 * Carries out what a quest asks for once the role has walked to its goal. OnQuestFindPathOver
 * takes the quest and its table row from the finished path and settles offers, submissions and
 * group switches itself; what is left goes to ActOn, which picks a fight, dialog, panel, story or
 * request by the kind of criterion. Dialogs pass through ShowTalkDialog and criterion panels
 * through QuestOpenPanel, so their conditions and bookkeeping sit in one place. PlayQuestCG starts
 * stories, with DelayShowTalkBubble as its delayed second half. Apart from the walk,
 * on_ok_btn_func sends the request to leave the current scene.
 */
#include "actions/fighting/AutoFightComponent.h"
#include "app/defines/ClientConstDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "camera/story/CGMultipleRoleDataManager.h"
#include "camera/story/StoryData.h"
#include "config/RowIn.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/QuestRows.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "features/quests/tables/TalkData.h"
#include "features/social/team/TeamDataProvider.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/help/LinkData.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathInfo.h"
#include "world/paths/FindPathManager.h"

namespace game {

namespace {

bool IsTalking() {
  return GUIManager::Instance->HasView(GameDefine::Panel_TalkDialog);
}

Own<TalkDialogPanelData> TalkWith(int64_t npcId, const Value& conf = {}, const Value& data = {}) {
  return Make<TalkDialogPanelData>(0, 0, npcId, conf, data);
}

// False for null, so the result of FirstCriterion can be passed in unchecked.
bool TakesItems(const QuestCriteriaItem* criterion) {
  return criterion && IsOneOf<int>(criterion->CriteriaType,
                                   {QUEST_CRITERIA_TYPE_COLLECT, QUEST_CRITERIA_TYPE_SUBMIT_ITEM});
}

// The flag is set together with the fight mode, so start quest fights here rather than through
// SetAutoFight alone.
void BeginFight() {
  UnitObjectManager::Instance->SetAutoFight(true);
  QuestManager::isQuestOpenAutoFight = true;
}

// In the open world and in chapters the role also waits for enemies that aren't there yet.
void FightOnArrival() {
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  // The walk ends even when no fight follows, because the check for enemies comes after this.
  FindPathManager::Instance->LuaStopAutoMove();
  const SceneMode mode = SceneModeNow();
  // Without the component the radius is 0, yet in the open world and in chapters the fight still
  // begins.
  float radius = role->AutoFightComponent ? role->AutoFightComponent->GetSearchRadiusByEnum(mode) : 0;
  if (UnitObjectManager::Instance
          ->GetEnemysInCircle(role, role->Position(), role->Transform()->Forward(), radius, 0, true, false)
          .empty() &&
      !IsOpenWorld(mode) && mode != SceneMode::ChapterScene)
    return;
  BeginFight();
  QuestDataProvider::SendAutoFight(1);
}

// Empty parts unless the text has just so many.
std::vector<std::string> LookParts(const std::string& text, size_t count) {
  // Callers index the result without looking at its size, so it must have exactly count entries:
  // "5#a" asked for three parts comes back as three empty strings.
  auto parts = ReadDelimited<std::vector<std::string>>(text, "#");
  return parts.size() == count ? parts : std::vector<std::string>(count);
}

// Fills the story's role slots with the team, leaving out the player. The old data is cleared
// first, so members of an earlier team don't stay in slots that this team is too small to
// overwrite.
void CastTeamInStory() {
  const GameSceneObj* role = UnitObjectManager::RoleData();
  const int64_t own = role ? role->QueryPropInt64("RGuid") : 0;
  std::vector<Own<TeamDataInfo>> team;
  TeamDataProvider::GetTeamDataList(team, true);
  CGMultipleRoleDataManager::ClearData();
  int slot = 0;
  for (const Own<TeamDataInfo>& member : team) {
    // Skipping comes before the slot is counted, so the slots have no gap: with the player second
    // of three, the other two get slots 1 and 2.
    if (member->rguid == own) continue;
    std::vector<std::string> outfit = LookParts(member->fashion, 3), weapon = LookParts(member->enchant, 2);
    CGMultipleRoleDataManager::SetUIData(++slot, member->job, member->sex, GameTools::IntParse(outfit[0]),
                                         outfit[1], outfit[2],
                                         GameTools::GetPlayerModel(member->job, member->sex),
                                         GameTools::IntParse(weapon[0]), GameTools::IntParse(weapon[1]));
  }
}

template <class PanelData>
void PlayStoryIn(const std::string& panel, StoryItem& story) {
  // PanelData must take the path, the row, the type, the id and a flag in this order. Closing
  // comes before opening, since the other way round the new panel could be among those closed.
  const Value data = ToValue(Make<PanelData>(story.Path, Value(&story), story.Type, story.ID, false));
  GUIManager::Instance->CloseCanDestroyPanel();
  OpenPanel(panel, data);
}

}  // namespace

void QuestManager::OnQuestFindPathOver(const Own<FindPathInfo>& info) {
  PATCHABLE(this, info);
  const Own<FindPathInfo> order = info;  // stopping the walk drops the path finder's
  // A path that wasn't walked for a quest, or that has no table row with it, ends here without any
  // effect.
  Own<QuestDataItem> quest = order ? RowIn<QuestDataItem>(order->data) : nullptr;
  if (!quest || !order->conf) return;
  // Must come before the next check, which also covers quests ready to submit but would show a
  // dialog instead of the panel for handing in items.
  if (quest->taskState == QUEST_STATUS_CAN_SUBMIT && TakesItems(quest->FirstCriterion()))
    return OpenPanel("SubmitItemPanel", quest->taskId);
  // For these two states conf holds the quest's own row, not a criterion's, so they have to be
  // dealt with before conf is read as a criterion below. The event is raised even if a dialog is
  // already open and no new one is shown.
  if (quest->taskState == QUEST_STATUS_NONE || quest->taskState == QUEST_STATUS_CAN_SUBMIT) {
    if (!IsTalking())
      ShowTalkDialog(TalkWith(order->npcId, ToValue(RowIn<QuestItem>(order->conf)), ToValue(quest)));
    return RaiseEvent("CloseExcuteTaskEffect");
  }
  // Only the switch is requested on this arrival; the criterion isn't acted on. The id is kept in
  // SwitchGroupTaskId before the request goes out.
  if (order->isDoGroup) {
    SwitchGroupTaskId = quest->taskId;
    return QuestDataProvider::SendSwitchGroup(quest->taskId);
  }
  Own<QuestCriteriaItem> criterion = RowIn<QuestCriteriaItem>(order->conf);
  if (!criterion) return;
  // A panel named by the criterion is asked for whatever its kind, before the action that belongs
  // to the kind.
  if (!criterion->panel().empty()) QuestOpenPanel(*criterion);
  if (ActOn(*criterion, quest, order->npcId)) RaiseEvent("CloseExcuteTaskEffect");
}

// Whether that ends the carrying out of the quest.
bool QuestManager::ActOn(QuestCriteriaItem& criterion, const Own<QuestDataItem>& quest, int64_t npcId) {
  // Killing, talking and flow NPCs return false, so the caller doesn't raise the closing event for
  // them; every other kind returns true.
  const int kind = criterion.CriteriaType;
  switch (kind) {
    case QUEST_CRITERIA_TYPE_KILL:
      if (!criterion.NotAutoFight) FightOnArrival();
      return false;
    case QUEST_CRITERIA_TYPE_TALK:
      // The dialog needs the NPC to be present as a unit and no other dialog to be open; otherwise
      // the arrival passes silently.
      if (QuestDataProvider::GetUnit(npcId) && !IsTalking())
        ShowTalkDialog(TalkWith(npcId, &criterion, ToValue(quest)));
      return false;
    case QUEST_CRITERIA_TYPE_COLLECT:
    case QUEST_CRITERIA_TYPE_SUBMIT_ITEM:
    case QUEST_CRITERIA_TYPE_PANEL:
    case QUEST_CRITERIA_TYPE_OTHER_PANEL:
      // With enough items the quest can be handed in, so the submit panel gets the quest's id. The
      // two panel kinds go to the other branch even if isEnough is set, as TakesItems is false for
      // them.
      if (quest->isEnough && TakesItems(&criterion)) {
        OpenPanel("SubmitItemPanel", quest->taskId);
      } else {
        QuestOpenPanel(criterion);
      }
      return true;
    case QUEST_CRITERIA_TYPE_PASS_CHAPTER:
      RaiseEvent("OnOpenTeamPromptPanel", QuestCriteriaData::GetCriteriaPassChapter(criterion.ID));
      return true;
    case QUEST_CRITERIA_TYPE_CG:
      PlayQuestCG(criterion.cgID, criterion.ID);
      return true;
    case QUEST_CRITERIA_TYPE_ANSWER:
      QuestDataProvider::SendGetAnswerMsg(criterion.ID);
      return true;
  }

  // Unlike a kill criterion, this starts the fight without looking for enemies, and it doesn't end
  // the method: a talk on arrival may still follow.
  if (kind == QUEST_CRITERIA_TYPE_HIRED_KILLER) BeginFight();
  // Talking on arrival takes the place of the kind's own action: a QTE criterion with
  // TalkWhenReach 1 and a target NPC shows the dialog and sends no start. The kinds that return
  // from the switch above don't get here.
  if (criterion.TalkWhenReach == 1 && criterion.TargetNpc != 0) {
    ShowTalkDialog(TalkWith(criterion.TargetNpc));
  } else if (kind == QUEST_CRITERIA_TYPE_QTE) {
    QuestDataProvider::SendStartQte(criterion.QteID);
  } else if (kind == QUEST_CRITERIA_TYPE_FLOW_NPC) {
    QuestFlowNpcManager::Instance->CheckCreateFlowNpc(criterion.ID);
  } else if (kind == QUEST_CRITERIA_TYPE_OMBRISK) {
    OpenPanel("OmbriskPanel", criterion.ID);
  } else if (kind == QUEST_CRITERIA_TYPE_PANEL_WITH_DATA) {
    OpenPanel(criterion.panel(), 1);
  }
  return kind != QUEST_CRITERIA_TYPE_FLOW_NPC;
}

// A dialog that comes during a camera animation or a story is dropped, not kept for later.
void QuestManager::ShowTalkDialog(const Own<TalkDialogPanelData>& data) {
  PATCHABLE(this, data);
  if (!CameraManager::Instance->IsCameraAnimation() && !IsStoryTold())
    OpenPanel(GameDefine::Panel_TalkDialog, ToValue(data));
}

// Opens nothing directly: listeners of the event get the row, and the panel's name is kept in
// questOpenPanel.
void QuestManager::QuestOpenPanel(QuestCriteriaItem& criteria) {
  PATCHABLE(this, criteria);
  RaiseEvent("QuestShowOtherPanel", &criteria);
  questOpenPanel = criteria.panel();
}

void QuestManager::PlayQuestCG(int storyId, int64_t criteriaId) {
  PATCHABLE(this, storyId, criteriaId);
  // The values are those of the story table's Type, so the order counts: 1 is a video, 2 bubbles,
  // 3 and 4 cutscenes.
  enum StoryKind { kVideo = 1, kBubbles, kCutscene, kOtherCutscene };
  constexpr float kBubbleDelay = 1;
  StoryItem* story = StoryData::GetStoryItem(storyId);
  const QuestCriteriaItem* criterion = QuestCriteriaData::GetQuestCriteriaItem(criteriaId);
  if (!story || !criterion) return;
  // The cast has to be ready before a panel that plays the story is opened.
  if (criterion->TeamFlag == 1) CastTeamInStory();
  if (story->Type == kCutscene || story->Type == kOtherCutscene) {
    PlayStoryIn<ClientConstDefine::StoryPlotPanelData>("StoryPlotPanel", *story);
  } else if (story->Type == kVideo) {
    PlayStoryIn<ClientConstDefine::VideoPlayerPanelData>("VideoPlayerPanel", *story);
  } else if (story->Type == kBubbles) {
    // The panel opens at once and the talk follows a second later, with the story row handed on
    // through the timer.
    OpenPanel("TalkBubblePanel");
    TimerManager::Instance->AddLuaOnceTimer("TalkBubblePanelShowTalk", kBubbleDelay,
                                            {this, &QuestManager::DelayShowTalkBubble}, story);
  }
  // Set for every story whose rows were found, even if its Type matched none of the branches.
  mIsQuestPlayCg = true;
  if (LinkData::GetBarrageItem(storyId)) OpenPanel("BarragePanel", storyId);
}

void QuestManager::DelayShowTalkBubble(const Value& arg) {
  PATCHABLE(this, arg);
  if (!RowIn<StoryItem>(arg)) return;
  // The panel may have been closed during the delay, and the event needs it open to show anything.
  if (!GUIManager::Instance->HasView("TalkBubblePanel")) OpenPanel("TalkBubblePanel");
  RaiseEvent("ShowTalkBubble", arg);
}

// Asks to leave the scene the role is in. Scenes missing from the table send nothing.
void QuestManager::on_ok_btn_func(const Value& arg) {
  PATCHABLE(this, arg);
  using enum SceneMode;
  // Each message has its own numbering of requests, so the two values only make sense as a pair:
  // leaving is 2 for a multi scene but 3 for a team.
  struct WayOut {
    SceneMode mode;
    int message, request;
  };
  using Ids = CustomHeader;
  constexpr int kLeave = 2, kLeaveTeam = 3;
  static constexpr WayOut kWaysOut[] = {
      {ChapterScene, Ids::MSG_CLIENT_CUSTOMMSG_CHAPTER, Ids::ChapterCustom_Quit},
      {MultiScene, Ids::MSG_CLIENT_CUSTOMMSG_MULTISCENE, kLeave},
      {LoveScene, Ids::MSG_CLIENT_CUSTOMMSG_MULTISCENE, kLeave},
      {MarryScene, Ids::MSG_CLIENT_CUSTOMMSG_MULTISCENE, kLeave},
      {TreasureScene, Ids::MSG_CLIENT_CUSTOMMSG_MULTISCENE, kLeave},
      {PartnerBattleScene, Ids::MSG_CLIENT_CUSTOMMSG_MULTISCENE, kLeave},
      {TowerScene, Ids::MSG_CLIENT_CUSTOMMSG_TOWERSCENE, kLeave},
      {AdventureGroupScene, Ids::MSG_CLIENT_CUSTOMMSG_TEAM, kLeaveTeam},
      {SmallBattReal, Ids::CLIENT_CUSTOMMSG_SMALL_FIGHT, Ids::C2S_SMALL_FIGHT_EXIT},
  };
  // The loop doesn't stop at a match. Each mode is listed once, so one request goes out at most; a
  // second row for a mode would send both.
  for (const WayOut& way : kWaysOut)
    if (way.mode == SceneModeNow()) GameCommand::SendCustom(way.message, way.request);
}

}  // namespace game
