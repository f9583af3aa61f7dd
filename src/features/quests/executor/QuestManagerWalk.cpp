/*
 * Takes a quest one step further: sends it in, opens a panel or sets the role walking. TakeUp ends
 * what was going on and checks whether the quest may be pursued here. Pursue then builds a single
 * FindPathInfo order, AimAt changes it for a criterion under way, and SetOut hands it to the path
 * manager. They share that order, so the targets for accepting, submitting and grouping go in
 * before the criteria are looked at. For another scene the order is stored first, then a cast by
 * the role leads by way of an event to SwitchScene.
 */
#include "actions/fighting/PlayerBehaviourManager.h"
#include "app/defines/ClientConstDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/ScriptRows.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "features/dungeons/TeamSceneData.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/executor/QuestScenes.h"
#include "features/quests/tables/LoopQuestData.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathInfo.h"
#include "world/paths/FindPathManager.h"

namespace game {

namespace {

// The position is tested first because the distance needs it. A role within 1 of the target that
// already fights automatically has no walk left to make.
bool FightsAtTheTarget(const FindPathInfo& order) {
  constexpr float kThere = 1;
  return order.pos && IsThisScene(order.sceneId) &&
         distance(Ref(UnitObjectManager::Role())->Position(), *order.pos) <= kThere &&
         UnitObjectManager::Instance->GetAutoFight();
}

// False for a chapter that the role walks to instead.
bool OpenChapterPanel(const QuestCriteriaItem& criterion) {
  constexpr uint16_t kChapterPanel = 2273;
  constexpr int kNormalTab = 1, kDifficultTab = 2;
  int64_t chapter = QuestCriteriaData::GetCriteriaPassChapter(criterion.ID);
  // The caller goes on to the next criterion on false, so nothing may be opened or stopped before
  // this point.
  if (TeamSceneData::GetInfoByID(int(chapter)) || criterion.NotOpenPanel) return false;
  Own<script::Table> choice = NewScriptTable();
  // Slot 1 holds the tab and slot 2 the chapter, so a difficult chapter opens on tab 2.
  choice->Set(1, ChapterData::IsDifficult(chapter) ? kDifficultTab : kNormalTab);
  choice->Set(2, chapter);
  OpenPanel(kChapterPanel, ToValue(choice));
  FindPathManager::Instance->LuaStopAutoMove();
  return true;
}

}  // namespace

void QuestManager::ExcutTask(const Own<QuestDataItem>& data) {
  PATCHABLE(this, data);
  TakeUp(data, false);
}

// An automatic fight ends, unless it goes on with this quest.
void QuestManager::TakeUp(const Own<QuestDataItem>& data, bool fightsOn) {
  const Own<QuestDataItem> quest = data;  // the events below rebuild the caller's list
  // Null data and a quest without a row both end here, before any panel is closed.
  QuestItem* row = quest ? QuestData::GetQuestItem(quest->taskId) : nullptr;
  if (!row) return;
  const int state = quest->taskState;
  GUIManager& gui = *GUIManager::Instance;
  for (const char* shop : {"ShopPanel", "ShopNewPanel", "StorePanel"}) gui.DestroyView(shop);
  // Such a quest needs no walk, so it is sent in before the role, cutscene and scene are looked
  // at.
  if (row->LibertySubmit && state == QUEST_STATUS_CAN_SUBMIT)
    return QuestDataProvider::SendLibertySubmit(row->ID);
  const GameSceneObj* role = UnitObjectManager::RoleData();
  if (!role || IsStoryTold()) return;
  if (role->QueryPropInt("VelishaTrialGroupID") >= 1) return ShowTip(TextData::GetText("UI_Trial_07"));

  OnCancelMapEvent();  // he was about to leave for another quest
  QuestFlowNpcManager::Instance->LeaveEscortsBut(row->ID);
  RaiseEvent("CloseExcuteTaskEffect");
  QuestDataProvider::SendAutoQuest(row->ID);
  // A failed quest gets no effect and no task behaviour. It still has to pass MayPursueHere before
  // its removal is sent.
  if (state != QUEST_STATUS_FAILED) {
    RaiseEvent("ExcuteTaskEffect", row->ID);
    // A role that follows an escort keeps its present behaviour, as does one whose fight goes on.
    const bool followsEscort = FieldOr(UnitObjectManager::Role(), &RoleObject::mIsFlowQuestNpc);
    if (!fightsOn && !followsEscort) PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::TASK);
  }
  if (!MayPursueHere(*quest, *row)) return;
  if (state == QUEST_STATUS_FAILED) return QuestDataProvider::SendRemoveTask(row->ID);
  Pursue(quest, *row);
}

// Has the role set out for what comes next, or does that on the spot.
void QuestManager::Pursue(const Own<QuestDataItem>& quest, QuestItem& row) {
  // The order starts without a place and with scene 0, which SetOut takes for nowhere to go. It
  // carries the quest itself, which AimAt reads back from its data.
  auto order = Make<FindPathInfo>(FindPathType_Quest, 0, std::nullopt, 0, ToValue(quest), Value(&row), false,
                                  "", ObjID::zero, true);
  QuestDataProvider::Target target;
  // Scene 0 after a failed look-up is a gap that the lines below, or AimAt, fill from the tables.
  auto turnTo = [&](const QuestDataProvider::Target& next) {
    target = next;
    order->npcId = next.npcId;
    order->pos = next.pos;
    order->sceneId = next.found ? SceneIdNow() : 0;
  };
  turnTo(QuestDataProvider::GetNpcUnitPos(*quest));
  // Just the NPC and the scene are replaced here; the position stays the one looked up.
  if (quest->taskState == QUEST_STATUS_CAN_SUBMIT)
    order->npcId = row.SubmitNpc, order->sceneId = row.SubmitAreaID;
  if (quest->taskState == QUEST_STATUS_NONE) {
    order->npcId = row.AcceptNpc, order->sceneId = row.AcceptAreaID;
    QuestFlowNpcManager::Instance->CheckFollowRoleNpc(&row);
  } else {
    QuestFlowNpcManager::Instance->RemoveFollowRoleNpc();
  }
  // A group quest sends a role without a group (GroupID 0 or less) to the group's meeting place
  // first. With isDoGroup set, the loop below no longer turns the order to each criterion's own
  // target.
  if (quest->IsUnderWay() && row.NeedGroup &&
      Ref(UnitObjectManager::RoleData())->QueryPropInt("GroupID") <= 0) {
    order->pos = row.GroupPos;
    order->sceneId = row.SceneID;
    order->isDoGroup = true;
  }

  // Asked anew at each use, since turnTo can replace the target within the loop.
  auto isPlaced = [&] { return order->isDoGroup || target.pos; };
  // The look-up passes over enemies that aren't here for what can be done here.
  const QuestCriteriaItem* chosen = target.found ? target.criterion : nullptr;
  // Criteria before the chosen one are skipped, and those after it get their turn. With A, B and C
  // under way and B chosen, A is passed over, B is aimed at, and C follows if B answers
  // NextCriterion.
  for (size_t place = 0; QuestCriteriaItem* criterion = quest->NextUnderWay(place);) {
    if (chosen && criterion != chosen) continue;
    chosen = nullptr;
    // The first look-up already describes its own criterion, so just the others need one of their
    // own.
    if (criterion != target.criterion && !order->isDoGroup)
      turnTo(QuestDataProvider::GetNpcUnitPos(*criterion));
    NextStep next = AimAt(row, *criterion, order, isPlaced(), target.found);
    // Nothing ends the pursuit without SetOut. Walk leaves the loop for it, and so does running
    // out of criteria.
    if (next == NextStep::Nothing) return;
    if (next == NextStep::Walk) break;
  }
  // This holds just while the quest is under way; the ways to accept and to submit it are still
  // walked.
  if (row.NotFindPath && quest->IsUnderWay()) return FindPathManager::Instance->LuaStopAutoMove();
  SetOut(order, isPlaced());
}

// Tells the player when not.
bool QuestManager::MayPursueHere(const QuestDataItem& quest, const QuestItem& row) {
  using enum SceneMode;
  // The first case that fits decides, and each of them refuses the quest. Leaving the group is
  // merely asked for by event, so the quest isn't pursued in this call either.
  const SceneMode mode = SceneModeNow();
  const bool isCopyQuest = row.Type == QUEST_TYPE_CLONE;
  const GameSceneObj* role = UnitObjectManager::RoleData();
  const bool isInLove = mode == LoveScene || (role && role->QueryPropInt("ForeverLoveDoing") == 1);
  if (isInLove && row.Type != QUEST_TYPE_LOVE) {
    AskToLeave("UI_QYTask_17");
  } else if (role && role->QueryPropInt("QuestInGroup") == 1 && !row.NeedGroup) {
    RaiseEvent("ExitGroupEvent");
  } else if (IsOneOf(mode, {ChapterScene, CloneScene}) && !isCopyQuest) {
    AskToLeave("Fuben_27");
  } else if (quest.IsUnderWay() && FieldOr(quest.FirstCriterion(), &QuestCriteriaItem::NotFindPath)) {
    if (isCopyQuest ? HasCopyQuests(mode) : mode == AdventureGroupScene)
      ShowTip(TextData::GetSystemText("sys_autofight_01"));
    RaiseEvent("CloseExcuteTaskEffect");
  } else {
    return true;
  }
  return false;
}

void QuestManager::AskToLeave(const std::string& question) {
  // The answer arrives later through on_ok_btn_func; the quest isn't pursued meanwhile.
  AskPlayer(TextData::GetText(question), "", {this, &QuestManager::on_ok_btn_func});
}

// Points the order at a criterion under way, or does what that asks for in place of a walk. `isHere`: a unit
// of the target is in this scene.
QuestManager::NextStep QuestManager::AimAt(const QuestItem& row, QuestCriteriaItem& criterion,
                                           const Own<FindPathInfo>& order, bool isPlaced, bool isHere) {
  const Own<QuestDataItem> quest = RowIn<QuestDataItem>(order->data);
  const bool walks = !row.NotFindPath;
  // Unmet conditions end the whole pursuit; later criteria aren't tried.
  if (!MatchFindPathConditions(&criterion)) return NextStep::Nothing;
  if (criterion.CriteriaType == QUEST_CRITERIA_TYPE_CUSTOM && criterion.CustomType == "Treasure") {
    RaiseEvent("LuaEventExcuteQuest", order->data);
    return NextStep::Nothing;
  }
  // The place comes from the quest's own data here, not from the criterion's row.
  if (criterion.UseCustomPos == 1) {
    order->pos = Vector3(quest->x, quest->y, quest->z);
    order->sceneId = quest->sceneId;
    return NextStep::Walk;
  }
  // A target in this scene keeps the scene id that turnTo gave it.
  if (!isHere) order->sceneId = criterion.SceneID;
  order->conf = &criterion;
  // With no unit here and no known position, or for a quest that doesn't walk, the panel takes the
  // place of the walk. OnQuestFindPathOver is therefore called directly.
  if (!criterion.panel().empty() && ((!isHere && !isPlaced) || !walks)) {
    OnQuestFindPathOver(order);
    return NextStep::Nothing;
  }

  switch (criterion.CriteriaType) {
    case QUEST_CRITERIA_TYPE_KILL:
      // A new walk would take the role out of a fight it is already in at the right place.
      return FightsAtTheTarget(*order) ? NextStep::Nothing : NextStep::Walk;
    case QUEST_CRITERIA_TYPE_TALK:
      order->npcId = criterion.TargetNpc;
      return NextStep::Walk;
    case QUEST_CRITERIA_TYPE_PASS_CHAPTER:
      return OpenChapterPanel(criterion) ? NextStep::Nothing : NextStep::NextCriterion;
    case QUEST_CRITERIA_TYPE_DAILY:
      if (walks) OpenPanel("NewNinjaDelegaPanel");
      RaiseEvent("CloseExcuteTaskEffect");
      return NextStep::Nothing;
    case QUEST_CRITERIA_TYPE_POSITION:
      order->pos = criterion.Position;
      return NextStep::Walk;
    case QUEST_CRITERIA_TYPE_FLOW_NPC:
      return QuestFlowNpcManager::Instance->CheckRoleFlow(criterion.ID) ? NextStep::Nothing
                                                                        : NextStep::NextCriterion;
    case QUEST_CRITERIA_TYPE_ENTER_SCENE:
      // Once the role is in the scene, the 0 keeps this criterion from counting as a destination.
      // turnTo sets the scene again for a next one; if none follows, SetOut finds the 0 and shows
      // its tip.
      if (order->sceneId != SceneIdNow()) return NextStep::Walk;
      order->sceneId = 0;
      return NextStep::NextCriterion;
    default:
      return NextStep::Walk;
  }
}

void QuestManager::SetOut(const Own<FindPathInfo>& order, bool isPlaced) {
  FindPathManager& paths = *FindPathManager::Instance;
  // Tested before isPlaced, so that an order without a scene gets its tip whether or not a
  // position is known.
  if (order->sceneId == 0) {
    ShowTip(TextData::GetSystemByLua("sys_quest_0025"));
    OnQuestFindPathOver(order);
    return paths.LuaStopAutoMove();
  }
  if (!isPlaced) return;
  if (IsThisScene(order->sceneId)) return paths.FindPathByLua(order);
  // Stored before the cast begins, because TransferTo passes on nothing but the scene id.
  paths.SetLuaFindPathData(order);
  TransferTo(order->sceneId);
}

// The scripts count down once the role has begun its cast.
void QuestManager::TransferTo(int sceneId) {
  RoleObject* role = UnitObjectManager::Role();
  if (!role) return;
  // The callback outlives this call, so it takes a copy of the scene id. SwitchScene and
  // OnCancelMapEvent go along as the two ways the countdown can end.
  role->SetRoleTransfer([self = Ref(this), sceneId] {
    // For a scene the map doesn't know, the text is the prefix alone.
    std::optional<std::string> name = SceneNameKey(sceneId);
    RaiseEvent("CommonProgress_Show",
               ToValue(Make<ClientConstDefine::TransferDataInfo>(
                   IntDelegate(&*self, &QuestManager::SwitchScene),
                   VoidDelegate(&*self, &QuestManager::OnCancelMapEvent), sceneId,
                   TextData::GetText("CS_Tips_002") + (name ? TextData::GetCharacterByLua(*name) : ""),
                   GameTools::IntParse(GameData::GetGameData("SwitchSceneTime")))));
  });
}

void QuestManager::SwitchScene(int sceneId) {
  PATCHABLE(this, sceneId);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SWITCH_SCENE, sceneId);
}

void QuestManager::ExcutAcceptLoopTask(const Own<LoopQuestDataItem>& data) {
  PATCHABLE(this, data);
  LoopQuestItem* group = data ? LoopQuestData::GetLoopQuestItem(data->loopQuestId) : nullptr;
  const RoleObject* role = UnitObjectManager::Role();
  constexpr int kStays = IUnitObject::Carries | IUnitObject::Sits;
  // Either bit is enough to keep the role where it is: one that carries something stays even when
  // it doesn't sit.
  if (!group || !UnitObjectManager::RoleData() || role->Occupations() & kStays) return;
  FindPathManager::Instance->FindPathByLua(FindPathType_Talk, group->AcceptNpcId, group->AcceptNpcPos,
                                           group->AcceptNpcScene, ToValue(data), group, "", false,
                                           ObjID::zero);
}

}  // namespace game
