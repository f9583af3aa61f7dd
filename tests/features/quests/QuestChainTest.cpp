/*
 * Plays quests as a player would, by tapping rows, talking to NPCs and using panels, and compares
 * what is shown in several places with the state of the quests. The long first test goes through
 * the main story in order, each step relying on the one before; the others take single quests and
 * look at travel, fights, hand-ins, timers and lost connections. Some edit table rows, before or
 * after taking a quest, or send orders to the server to reach a state quickly. A step usually
 * waits for a condition instead of a fixed time, and checks that something does not happen only
 * after a pause.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/gear/LiveComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/events/Subscriptions.h"
#include "config/RowMap.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/QuestTest.h"
#include "features/quests/TaskNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/tables/TalkData.h"
#include "session/containers/ViewPortManager.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/map/MapDataProvider.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/paths/FindPathManager.h"

namespace game {
namespace {

using testing::HasSubstr;

// The main quest has a fixed row, while those of side quests lie in the scrolled list under their
// quest's number.
const std::string kQuests = "MainLeftPanel/content/LT/ShortCut/SCRight/Task/", kRow = kQuests + "main";

class QuestChainTest : public QuestTest {
 protected:
  // The row and the log both come to say it, and the NPC has this flag. The map marks those who wait.
  void Expect(const std::string& goal, int npc, const std::string& flag) {
    SCOPED_TRACE(goal);
    EXPECT_TRUE(PlayUntil([&] { return TextAt(kRow + "/Condition").find(goal) != std::string::npos; }))
        << TextAt(kRow + "/Condition");
    // The row's text can change before the flag and the map have followed, so they are read a
    // little later.
    Play(1);
    EXPECT_EQ(TaskNpcManager::GetTaskFlag(npc), flag);
    // The NPC may belong to another scene. Its flag in TaskNpcManager is checked all the same, but
    // the one over its head and the mark on the map need the unit to be here.
    const bool isHere = UnitsOf(npc) > 0;
    if (isHere)
      Lua(fmt::format(
          "assert(UnitObjectManager.Instance:FindUnitObjectByConfigId({}).HudComponent.mTaskFlag == '{}')",
          npc, flag));
    // Only a quest ready to be handed in is marked. A gatekeeper in this scene with quest_offer
    // must have no row here, and with quest_done he must have one.
    EXPECT_EQ(LookupRow(MapDataProvider::GetSyncPosData(), npc) != nullptr, isHere && flag == "quest_done");
    Open("UI_Quest_Log");
    EXPECT_TRUE(Await("QuestPanel/content/CC/TaskContent"));
    EXPECT_THAT(TextAt("QuestPanel/content/CC/TaskContent"), HasSubstr(goal));
    // Closing the log matters to callers, whose next step is often a tap on what lies beneath it.
    TapWhenFree("QuestPanel/content/CC/Close");
  }

  static bool Speaks(int npc) {
    // Without a unit in this scene the answer is false, so waiting for silence also ends when the
    // NPC is gone.
    const IUnitObject* unit = UnitObjectManager::Instance->FindUnitObjectByConfigId(npc);
    return unit && unit->mShowSpeakUI;
  }
  void Pursue(const std::string& row = kRow) {
    Play(1.5);  // a tap during a blow or a story counts for nothing
    TapWhenFree(row);
  }
  // The tap sends the role to the NPC, and the talk has to end with this button. A failure leaves
  // only this helper, so callers wrap it in ASSERT_NO_FATAL_FAILURE.
  void TalkUntil(const std::string& button) {
    Pursue();
    ASSERT_EQ(Talk(), button);
  }
};

TEST_F(QuestChainTest, ANewRolePlaysTheStoryByTaps) {
  QuestData::GetQuestItem(201)->CanAcceptShowInLeft = 0;  // or the gatekeeper's flag would be for that, too
  RaiseEvent("GuideDoMainTask");
  Expect("Talk to the gatekeeper", kGatekeeper, "quest_offer");
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Accept"));
  TapWhenFree("StoryPlotPanel/Skip");
  EXPECT_TRUE(GUIManager::Instance->HasView("FightingPanel")) << "a change of power would not be told";
  Expect("Run to the end of the yard", kGatekeeper, "quest_doing");
  Pursue();
  ASSERT_TRUE(AwaitState(101, QUEST_STATUS_CAN_SUBMIT));
  Expect("Report to the gatekeeper", kGatekeeper, "quest_done");
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Hand in"));

  Expect("Talk to the gatekeeper", kGatekeeper, "quest_offer");
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Accept"));
  Expect("Pick moonleaves(0/2)", kGatekeeper, "quest_doing");
  Pursue();
  ASSERT_TRUE(AwaitState(102, QUEST_STATUS_CAN_SUBMIT));
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Hand in"));

  ASSERT_NO_FATAL_FAILURE(TalkUntil("Accept"));
  // This quest can be handed in as far as the hermit is concerned, so his flag is quest_done
  // although the quest was accepted only just now.
  Expect("Bring the hermit his leaves", kHermit, "quest_done");
  Pursue();
  ASSERT_TRUE(Await("ActionProgressPanel/Info"));
  EXPECT_EQ(TextAt("ActionProgressPanel/Info"), "Travelling to Fox Forest");
  // There is no second tap after the change of scene: the one above has to lead through the
  // journey right up to the hermit.
  ASSERT_EQ(Talk(), "Farewell");  // the walk has gone on there
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1002);
  Expect("Drive the foxes away(0/2)", kHermit, "quest_doing");
  // Leaving and coming back builds the scene anew, and the hermit has to speak again while the
  // foxes are still there.
  for (int scene : {1001, 1002}) ASSERT_TRUE(GoToScene(scene));
  EXPECT_TRUE(PlayUntil([] { return Speaks(kHermit); }));
  Pursue();
  ASSERT_TRUE(AwaitState(103, QUEST_STATUS_CAN_SUBMIT));
  // The quest had switched the automatic fight on, so its end has to switch it off.
  EXPECT_FALSE(UnitObjectManager::Instance->GetAutoFight());
  Expect("Report to the hermit", kHermit, "quest_done");
  EXPECT_FALSE(Speaks(kHermit)) << "the foxes are gone";
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Hand in"));

  ASSERT_NO_FATAL_FAILURE(TalkUntil("Accept"));
  // The escort needs no further tap after it is accepted. Handing it in leads back to the yard, as
  // the scene below shows.
  ASSERT_TRUE(AwaitState(104, QUEST_STATUS_CAN_SUBMIT));
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Hand in"));
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1001);
  Play(1);
  EXPECT_FALSE(Widget(kRow));
  EXPECT_EQ(TaskNpcManager::GetTaskFlag(kGatekeeper), "quest_offer") << "he knows the way to the fairground";
  // Money from the rewards: 2100 in all.
  EXPECT_EQ(UnitObjectManager::RoleData()->QueryRecordInt64("capital_rec", 0, 2), 1500 + 600);
  EXPECT_EQ(RolePropQueryMgr::Level(), 13) << "the rewards' experience is that of a level";
}

TEST_F(QuestChainTest, ASideQuestsRowHasALineForEachGoalAndIsHandedInFromAnywhere) {
  const std::string row = kQuests + "TaskView/_Viewport/Content/201";
  QuestCriteriaItem& wall = *QuestCriteriaData::GetQuestCriteriaItem(20101);
  wall.CountHidden = 0;
  wall.GuidePanel = "NoPanel";
  // Three prompts separated by semicolons, of which only the middle one may show. Its {0} is
  // filled with the 11 from its condition, which gives the line "Over 11" below.
  wall.PromptMessage = "@Level[10,Too young;@Level]=11,Over {0};@Level]1,Not asked";
  Take(201);
  ASSERT_TRUE(Await(row + "/bangzhu"));
  EXPECT_EQ(TextAt(row + "/Condition"), "Look at the old wall(0/1)\nOver 11");
  // The height with two lines. Once the goals are done the row must have shrunk by more than 30.
  const float twoGoals = Widget(row)->Get<RectTransform>()->SizeDelta().y;
  // Two taps on the help button must lead to a single message to the server.
  TapWhenFree(row + "/bangzhu");
  TapWhenFree(row + "/bangzhu");
  Play(0.5);
  EXPECT_EQ(Sent(490).size(), 1);

  TapWhenFree(row);
  Play(0.5);
  // Confirms that the walk had begun, so the 0 after the blow can't come from a tap that went
  // unnoticed.
  EXPECT_EQ(QuestManager::currentExcuteTaskID, 201);
  TapWhenFree("JoyStickPanel/RB/RB/Attack");
  Play(1);
  EXPECT_EQ(QuestManager::currentExcuteTaskID, 0) << "the blow has ended the walk";
  Pursue(row);
  EXPECT_TRUE(PlayUntil(
      [&] { return TextAt(row + "/Condition").starts_with("<color=#61ec32>Look at the old wall(1/1)"); }));
  Play(1);
  // The first goal is done, and the same row now leads to the second.
  TapWhenFree(row);
  ASSERT_TRUE(AwaitState(201, QUEST_STATUS_CAN_SUBMIT));
  EXPECT_LT(Widget(row)->Get<RectTransform>()->SizeDelta().y, twoGoals - 30);
  EXPECT_FALSE(Widget(row + "/bangzhu"));
  Play(1);
  // Read before handing in, so that exactly one more item can be told from those already held.
  const int held = ViewPortManager::Instance->GetItemCountByItemId("2", 500002);
  TapWhenFree(row);
  EXPECT_TRUE(AwaitState(201, -1));
  EXPECT_TRUE(PlayUntil([&] {
    return ViewPortManager::Instance->GetItemCountByItemId("2", 500002) == held + 1;
  })) << "from the adventure manual";
}

TEST_F(QuestChainTest, AQuestLeadsToTheLevelThatItAsksFor) {
  const std::string rows = kQuests + "TaskView/_Viewport/Content/", row = rows + "202";
  // Quest 205 serves as the competing journey: it is under way when the row of 202 is tapped, and
  // the tap has to cancel it.
  for (int quest : {202, 205}) Take(quest);
  TapWhenFree(rows + "205");
  ASSERT_TRUE(Await("ActionProgressPanel/Cancel"));
  const Vector2 list = PlaceOf(*Widget(rows + "205"));
  // Drags the list by 150 units so that the row of quest 202 can be tapped.
  Drag(list, list + Vector2(0, 150));
  TapWhenFree(row);
  ASSERT_TRUE(Await("CopyPanel/content"));
  EXPECT_FALSE(Widget("ActionProgressPanel")) << "or he would still leave for the other one";
  // Both panels would cover the row that is tapped next.
  for (const char* panel : {"CopyPanel", "NewNinjaDelegaPanel"}) GUIManager::Instance->DestroyView(panel);

  // With this set, the same tap has to lead to the level's own window with its Enter button, where
  // it opened CopyPanel before.
  QuestCriteriaData::GetQuestCriteriaItem(20201)->NotOpenPanel = 1;
  TapWhenFree(row);
  TapWhenFree("CopyLevelInfoPanel/Window/Enter");
  ASSERT_TRUE(PlayUntil([] { return TextAt("CopySceneMainPanel/Bar/Progress") == "Bamboo Path:\n2 left"; }));
  TapWhenFree("JoyStickPanel/RB/RB/AutoFight");
  EXPECT_TRUE(AwaitState(202, QUEST_STATUS_CAN_SUBMIT));
}

TEST_F(QuestChainTest, WhatAQuestHasCollectedIsHandedIn) {
  auto tails = [] { return ViewPortManager::Instance->GetItemCountByItemId("2", 500002); };
  const std::string row = kQuests + "TaskView/_Viewport/Content/203";
  // Takes away however many tails the role has, so that the count begins at 0/2. Otherwise the
  // quest could be complete as soon as it is taken.
  Order({{"do", "take"}, {"item", 500002}, {"amount", tails()}});
  Take(203);
  ASSERT_TRUE(PlayUntil([&] { return TextAt(row + "/Condition").starts_with("Collect fox tails(0/2)"); }));
  // The lines are awaited in turn, so they have to appear in this order, and the panel has to go
  // after the last.
  for (const char* line : {"And mind their teeth!", "They had better mind me."})
    EXPECT_TRUE(PlayUntil([&] { return TextAt("TalkBubblePanel/Bubble/Line") == line; }));
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("TalkBubblePanel"); }));
  // One more than needed: handing in takes 2 of the 3, and the tail that is left shows that no
  // more than that was taken.
  Order({{"do", "give"}, {"item", 500002}, {"amount", 3}});
  ASSERT_TRUE(AwaitState(203, QUEST_STATUS_CAN_SUBMIT));
  Pursue(row);
  TapWhenFree("SubmitItemPanel/Window/HandIn");
  EXPECT_TRUE(PlayUntil(
      [] { return TextAt("TalkDialogPanel/Window/Line") == "Soft ones! Now let the winter come."; }));
  EXPECT_TRUE(AwaitState(203, -1));
  EXPECT_TRUE(PlayUntil([&] { return tails() == 1; }));
  EXPECT_EQ(TaskNpcManager::GetTaskFlag(kGatekeeper), "quest_offer") << "he still has others";
}

TEST_F(QuestChainTest, ATalkOnArrivalClosesThePanelsButNoQuestion) {
  GUIManager& panels = *GUIManager::Instance;
  // Puts the role far enough from the gatekeeper that the walk is still going on while the panels
  // are opened.
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {0, 0, -5}}});
  Pursue();
  Open("Guild_Title");
  TapWhenFree(
      "GuildMainPanel/content/CC/MainPanel/MainItemList/MainItemViewport/MainContent/Guild_Act_Ranking/Tween/"
      "ClickBtn");
  ASSERT_TRUE(Await("RankPanel/content"));
  Order({{"do", "join team"}});
  Order({{"do", "call to gather"}});
  AskPlayer("Really?", "", {});
  // Guards the test itself: if the talk had opened already, the panels and questions would have
  // come after it and the checks below would mean nothing.
  ASSERT_FALSE(panels.HasView("TalkDialogPanel"));
  ASSERT_TRUE(PlayUntil([&] { return panels.HasView("TalkDialogPanel"); }));
  Play(0.5);
  for (const char* closed : {"RankPanel", "GuildMainPanel"}) EXPECT_FALSE(panels.HasView(closed)) << closed;
  // One panel is the call to gather and the other the question from AskPlayer. Both wait for an
  // answer, so the talk must not close them.
  for (const char* asks : {"JoinGroupMessagePanel", "MessageBoxPanel"})
    EXPECT_TRUE(panels.HasView(asks)) << asks;
}

TEST_F(QuestChainTest, AStoryLeavesTheWayToReviveAndNoTalkOpensOverIt) {
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Hp", 0}, {"Dead", 1}}}});
  ASSERT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("RevivePanel"); }));
  Take(101);
  ASSERT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("StoryPlotPanel"); }));
  // Asks for a talk directly while the story is showing. It has to be refused, and after the story
  // is skipped the way to revive has to be there again.
  QuestManager::Instance->ShowTalkDialog(Make<TalkDialogPanelData>(0, 0, kGatekeeper, Value(), Value()));
  Play(0.3);
  EXPECT_FALSE(GUIManager::Instance->HasView("TalkDialogPanel"));
  TapWhenFree("StoryPlotPanel/Skip");
  EXPECT_TRUE(Await("RevivePanel"));
}

TEST_F(QuestChainTest, NobodySpeaksOfAQuestThatIsGivenUp) {
  ASSERT_TRUE(GoToScene(1002));
  Take(103);
  QuestDataProvider::SendUpdateQuest(10301);  // he has his leaves
  // He must be speaking before the quest is given up, or the silence afterwards would prove
  // nothing.
  ASSERT_TRUE(PlayUntil([] { return Speaks(kHermit); }));
  QuestDataProvider::SendGiveupTask(103);
  EXPECT_TRUE(PlayUntil([] { return !Speaks(kHermit); }));
}

TEST_F(QuestChainTest, NobodyTravelsForAQuestThatIsGivenUp) {
  ASSERT_TRUE(GoToScene(1002));
  Take(201);
  QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201));
  ASSERT_TRUE(Await("ActionProgressPanel/Info"));
  QuestDataProvider::SendGiveupTask(201);
  EXPECT_TRUE(PlayUntil([] { return !Widget("ActionProgressPanel"); }));
  // The panel's end alone isn't enough, since the transfer could still follow. The role must not
  // be on its way after a pause either.
  Play(1);
  EXPECT_FALSE(UnitObjectManager::Role()->IsTransfer());
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1002);

  ASSERT_TRUE(GoToScene(1001));
  Take(201);
  QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201));
  // The quest's walk gets under way before the map asks for a journey of its own. Giving the quest
  // up has to end only what belongs to it.
  Play(0.3);
  RaiseEvent("ProgressSwitchScene", 1002);  // as the map does
  ASSERT_TRUE(Await("ActionProgressPanel/Info"));
  QuestDataProvider::SendGiveupTask(201);
  EXPECT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1002; })) << "for another reason";
}

TEST_F(QuestChainTest, AHintThatComesWithTheRolesPowerMovesTheRowsBelow) {
  const std::string rows = kQuests + "TaskView/_Viewport/Content/";
  // The prompt has a threshold of 50000, and the order below sets 60000, which makes the line
  // appear on a row that is already shown.
  QuestCriteriaData::GetQuestCriteriaItem(20301)->PromptMessage = "@FightingCapacity]50000,Strong enough";
  for (int quest : {201, 203}) Take(quest);
  ASSERT_TRUE(Await(rows + "203") && Await(rows + "201"));
  auto top = [&](const char* row) { return Widget(rows + row)->GetTransform().LocalPosition().y; };
  const float before = top("201");
  // A greater y is higher up, so quest 201 lies below 203 and has to move down when the row above
  // it grows.
  ASSERT_LT(before, top("203"));
  Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"FightingCapacity", 60000}}}});
  // Read directly after the order, without playing on, so the row has to follow the change of the
  // property itself.
  EXPECT_THAT(TextAt(rows + "203/Condition"), HasSubstr("Strong enough"));
  EXPECT_LT(top("201"), before - 10);
}

TEST_F(QuestChainTest, ACarpIsCaughtWithARodAtThePond) {
  Take(204);
  Pursue(kQuests + "TaskView/_Viewport/Content/204");
  // Waits for the rod in the role's hands first. The quest's state alone wouldn't show that it was
  // ever there.
  EXPECT_TRUE(PlayUntil([] { return bool(UnitObjectManager::Role()->LiveComponent->mGoLiveTool); }));
  EXPECT_TRUE(AwaitState(204, QUEST_STATUS_CAN_SUBMIT));
}

TEST_F(QuestChainTest, ALoopQuestIsTakenFromTheLogAndCountsItsSteps) {
  Take(201);
  // Without an NPC to accept them from, the offers have to be found in the log.
  for (const auto& [id, offered] : RowMap(QuestData::mQuestDic)) offered->AcceptNpc = 0;
  // Changes the quest's row on the server, so that the tap below hands it in without the errand
  // being done.
  Order({{"do", "cell"}, {"id", {1, 1}}, {"record", "QuestRecord"}, {"row", 0}, {"column", 1}, {"value", 2}});
  TapWhenFree(kQuests + "TaskView/_Viewport/Content/201");
  ASSERT_TRUE(AwaitState(201, -1));
  Play(0.5);  // until the next offers have come too
  EXPECT_EQ(TaskNpcManager::GetTaskFlag(kGatekeeper), "quest_offer");
  // The gatekeeper's flag has to be the same after the new login as before it.
  Order({{"do", "drop"}});
  Play(5);
  EXPECT_EQ(TaskNpcManager::GetTaskFlag(kGatekeeper), "quest_offer");
  Open("UI_Quest_Log");
  TapWhenFree("QuestPanel/content/CC/CanScrollView/cViewport/cContent/Quest1");
  EXPECT_EQ(TextAt("QuestPanel/content/CC/TaskTitle"), "[Errand]Lanterns");
  TapWhenFree("QuestPanel/content/CC/AcceptTask");
  ASSERT_EQ(Talk(), "Accept");
  // Only the first quest is accepted by hand. The row of 302 has to appear by itself after 301 is
  // handed in, with the next step in its title.
  for (auto [quest, step] : {std::pair(301, "(1/2)"), {302, "(2/2)"}}) {
    const std::string row = kQuests + "TaskView/_Viewport/Content/" + std::to_string(quest);
    ASSERT_TRUE(Await(row));
    EXPECT_THAT(TextAt(row + "/Title"), HasSubstr(step));
    // The first tap carries the quest out and the second hands it in, after which the state is -1.
    for (int state : {int(QUEST_STATUS_CAN_SUBMIT), -1}) {
      Play(1);
      TapWhenFree(row);
      ASSERT_TRUE(AwaitState(quest, state));
    }
  }
}

TEST_F(QuestChainTest, ABountysTargetGetsAwayUnlessHeIsFollowedAndCaught) {
  const std::string row = kQuests + "TaskView/_Viewport/Content/501";
  Take(501);
  ASSERT_TRUE(
      PlayUntil([&] { return TextAt(row + "/Condition").starts_with("Catch Goro\nFox Forest, 00:"); }));
  // 1900 seconds are 31 minutes and 40 seconds, more than the half hour from which the time in the
  // row runs down.
  Order({{"do", "skip time"}, {"seconds", 1900}});
  ASSERT_TRUE(AwaitState(501, QUEST_STATUS_FAILED));
  QuestManager::Instance->mHiredKillerInfo->AcceptTime = 1800;
  // A tap on the failed quest puts it away, so that it can be taken again.
  Pursue(row);
  ASSERT_TRUE(AwaitState(501, QUEST_STATUS_NONE)) << "on offer again";

  Take(501);
  // A time beginning with 00:29 means that the countdown has started afresh and hasn't gone on
  // from the one that ran out.
  EXPECT_TRUE(PlayUntil([&] { return TextAt(row + "/Condition").find(", 00:29:") != std::string::npos; }))
      << "the next one has its own time";
  TapWhenFree(row + "/bangzhu");
  ASSERT_TRUE(
      PlayUntil([] { return GameSceneManager::Instance->SceneId == 1002 && !Widget("LoadingPanel"); }));
  Pursue(row);
  EXPECT_TRUE(AwaitState(501, QUEST_STATUS_CAN_SUBMIT));
  EXPECT_FALSE(UnitObjectManager::Instance->GetAutoFight());
}

TEST_F(QuestChainTest, AQuestsFightEndsWithItsLastFoeAlsoAfterALostConnection) {
  ASSERT_TRUE(GoToScene(1002));
  Take(103);
  // The connection is lost before the fight begins, so the end of the fight has to be noticed by a
  // client that has logged in again.
  Order({{"do", "drop"}});
  Play(5);
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Farewell"));
  Pursue();
  ASSERT_TRUE(AwaitState(103, QUEST_STATUS_CAN_SUBMIT));
  EXPECT_FALSE(UnitObjectManager::Instance->GetAutoFight());
}

TEST_F(QuestChainTest, WhoSetsOutAsHeCastsInAnAutomaticFightGoesOnceHeHasCast) {
  for (int quest : {103, 201}) Take(quest);
  QuestDataProvider::SendUpdateQuest(10301);
  std::function<void()> setOut;
  Subscriptions listening;
  listening.Event("AutoFight_Skill", [&](const Value& button) {
    // The function is taken out before it is called, so it runs once however many skills follow,
    // and an empty setOut tells the loop below that it has run.
    if (button.AsInt() >= 0 && setOut) std::exchange(setOut, nullptr)();
  });
  // The two lambdas have different types, so the list names std::function as the type for both.
  for (const std::function<void()>& way : std::initializer_list<std::function<void()>>{
           [] { QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201)); },
           [] { RaiseEvent("ProgressSwitchScene", 1001); }}) {
    ASSERT_TRUE(GoToScene(1002));
    // Armed only after arriving in the forest and before the fight starts, so that the departure
    // falls into the first skill cast there.
    setOut = way;
    Pursue();
    ASSERT_TRUE(PlayUntil([&] { return !setOut; }));
    EXPECT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1001; }));
  }
}

TEST_F(QuestChainTest, ATapLeadsOutOfAQuestsFightAlsoDuringABlow) {
  const Vector3 goal(12, 0, -20);
  ASSERT_TRUE(GoToScene(1002));
  for (int quest : {103, 201}) Take(quest);
  QuestDataProvider::SendUpdateQuest(10301);
  // Looks the role up at each check and asks for a blow, not just for the automatic fight, because
  // the way out has to work in the middle of one.
  auto strikes = [] {
    const RoleObject& role = *UnitObjectManager::Role();
    return role.AutoFight() && role.AnimatorComponent->isAttack();
  };
  Pursue();
  ASSERT_TRUE(PlayUntil(strikes));
  // A walk that doesn't belong to the quest. Giving the quest up during it must not stop the role
  // short of the goal.
  FindPathManager::Instance->FindPathByLua(FindPathType_Daily, 0, goal, 0, {}, {}, "", false, ObjID::zero);
  QuestDataProvider::SendGiveupTask(103);
  EXPECT_TRUE(PlayUntil([&] { return distance(UnitObjectManager::Role()->Position(), goal) < 1; }))
      << "he isn't on his way for it any more";

  Take(103);
  QuestDataProvider::SendUpdateQuest(10301);
  Pursue();
  ASSERT_TRUE(PlayUntil(strikes));
  // A plain tap, without the wait of TapWhenFree or Pursue, as it has to land during the blow.
  Tap(*Widget(kQuests + "TaskView/_Viewport/Content/201"));
  EXPECT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1001; }));
}

TEST_F(QuestChainTest, AQuestsFightEndsWithAFoeWhoFallsAsTheConnectionIsLost) {
  constexpr int kCellChanged = 118;
  ASSERT_TRUE(GoToScene(1002));
  Take(103);
  ASSERT_NO_FATAL_FAILURE(TalkUntil("Farewell"));
  Pursue();
  // One of the two foxes is down, so the next count to change is the one that completes the quest.
  ASSERT_TRUE(PlayUntil([] { return TextAt(kRow + "/Condition").find("1/2") != std::string::npos; }));
  // Ties the loss of the connection to the message of a changed cell, so that it comes with the
  // last foe's fall and not at some random moment.
  mServer.Do({{"do", "cut"}, {"message", kCellChanged}});
  ASSERT_TRUE(AwaitState(103, QUEST_STATUS_CAN_SUBMIT));
  Play(5);
  // The client may learn of the quest's end only through the new login. The fight has to be over
  // by then too.
  EXPECT_FALSE(UnitObjectManager::Instance->GetAutoFight());
}

TEST_F(QuestChainTest, AQuestsStoryIsNotToldAgainInTheNextSceneOrAfterALostConnection) {
  Take(101);
  TapWhenFree("StoryPlotPanel/Skip");
  // From here on another telling raises an error. The patch comes after the skip, since the first
  // telling needs the real function.
  Lua("Patch.Set(QuestManager, 'PlayQuestCG', function() error('told again') end)");
  EXPECT_TRUE(GoToScene(1002));
  Order({{"do", "drop"}});
  Play(5);
  // Building the panel anew makes it read the quests again, which must not set the story off
  // either.
  Lua("local panels = GUIManager.Instance "  // as after a new login
      "panels:DestroyView('MainLeftPanel') panels:CreateView('MainLeftPanel', true)");
  Order({{"do", "drop"}});
  Play(5);
}

}  // namespace
}  // namespace game
