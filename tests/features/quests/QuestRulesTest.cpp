/*
 * Checks the rules behind the quest screens: list order, formulas, awards, path targets, offers,
 * arrival and the replies of the server. Tests write table rows straight into the static
 * dictionaries and let the server send the role's records, then call the quest manager or raise
 * the event that makes it look again. Results are read from return values, raised events, shown
 * texts or sent messages. Static fields that a test sets outlive it and have to be put back.
 */
#include <random>

#include "app/events/Subscriptions.h"
#include "config/game/GameData.h"
#include "features/quests/QuestComparer.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestTest.h"
#include "features/quests/achievements/AchievementDataProvider.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/screens/QuestTexts.h"
#include "features/quests/tables/AdventureManualData.h"
#include "features/quests/tables/LoopQuestData.h"
#include "fuzz/driver/FuzzTargets.h"
#include "net/values/VarList.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/paths/FindPathInfo.h"
#include "world/paths/FindPathManager.h"

namespace game {
namespace {

using nlohmann::json;
using testing::ElementsAre;

class QuestRulesTest : public QuestTest {
 protected:
  // Writes to the row in place: an existing one keeps its other fields, a new one starts with
  // defaults. The reference points into the static dictionary, so later changes through it are
  // seen by the game code at once.
  static QuestItem& AddQuestRow(int64_t id, int type) {
    QuestItem& row = QuestData::mQuestDic.FindOrAdd(id);
    row.ID = id, row.Type = type;
    return row;
  }
  // Tests hold two of these references at a time, so adding a row must not move the ones that are
  // already there.
  static QuestCriteriaItem& AddCriterionRow(int64_t id, int kind) {
    QuestCriteriaItem& row = QuestCriteriaData::mQuestCriteriaDic.FindOrAdd(id);
    row.ID = id, row.CriteriaType = kind;
    return row;
  }
  // The role {1, 1} gets the records from the server, as in play, and not by a write to the
  // client's own lists. Each inner array is one row in column order and starts with the id of the
  // quest or criterion.
  void AddRows(const std::string& record, const json& rows) {
    Order({{"do", "rows"}, {"id", {1, 1}}, {"record", record}, {"rows", rows}});
  }
  QuestManager& Quests() { return *QuestManager::Instance; }
};

TEST_F(QuestRulesTest, CriteriaSplitTheirTextsForScripts) {
  QuestCriteriaItem& row = AddCriterionRow(9, 5);
  // The number after the comma is the count: item 502 is needed 3 times, and an item that isn't
  // named gives 0.
  row.CollectItemStr = "501;502,3";
  // No sub-tab is named, so panelSubTab falls back to 1.
  row.panelInfo = "BagPanel,2";
  // Only "7:Hello" has both an id and a text; the piece without a colon is dropped.
  row.DoingBubbleStr = "7:Hello,nobody";
  row.DestroyNpcEffectIDStr = "1;2;3";
  // "nowhere" has no position and is dropped, which leaves one entry with z at 3.
  row.FlowNpcBornPosStr = "1001:1,2,3;nowhere";
  Lua(R"(
    local row = QuestCriteriaData.GetQuestCriteriaItem(9)
    assert(row.CollectItemList.Count == 3 and row.CollectItemList.Items[2] == 502)
    assert(QuestCriteriaData.GetCollectItemCount(9, 502) == 3 and QuestCriteriaData.GetCollectItemCount(9, 1) == 0)
    assert(row.panel == 'BagPanel' and row.panelTab == 2 and row.panelSubTab == 1)
    assert(#row.DoingBubble == 1 and #row.DestroyNpcEffectID == 2)
    assert(row.FlowNpc[1] == 0 and #row.FlowDestoryNpc == 0)
    assert(#row.FlowNpcBornPos == 1 and row.FlowNpcBornPos[1].pos.z == 3)
    assert(row.KillNpcList == nil and QuestCriteriaData.GetNeedPassChapterScene(9) == nil)
    assert(QuestData.GetOneTaskByRow(-1) == nil and QuestData.GetOneCanAcceptByRow(0).taskId > 0))");
}

TEST_F(QuestRulesTest, TheListsOrderIsAStrictOne) {
  struct Entry {
    int64_t id;
    int type, state = 1, row = 0;
  };
  // The entries stand in the order that the comparer must produce, so an entry's index is its
  // expected rank. Rows that differ in one thing show a single rule: quest 28 with row 5 comes
  // before 29 with row 4.
  const Entry wanted[] = {{11, 1, 2},    {10, 1},       {20, 2}, {21, 13}, {22, 2}, {23, 2},
                          {56190031, 4}, {56190010, 2}, {24, 2}, {25, 7},  {26, 6}, {27, 2, 2},
                          {28, 2, 1, 5}, {29, 2, 1, 4}, {30, 3}, {31, 0},  {32, 8}};
  QuestList quests;
  for (const Entry& entry : wanted) {
    // Type 0 means that the test adds no table row. Quest 31 shows that the comparer can also
    // place a quest without one.
    if (entry.type != 0) AddQuestRow(entry.id, entry.type);
    QuestDataItem& quest = *quests.emplace_back(Make<QuestDataItem>());
    quest.taskId = entry.id, quest.taskState = entry.state, quest.row = entry.row;
  }
  quests[3]->hiredKillerInfo = Make<HiredKillerDataInfo>();
  quests[3]->hiredKillerInfo->CanFollow = 1;
  // Quest 24 follows from 23, which lifts it above the other quests of type 2 that have nothing
  // special about them.
  QuestData::GetQuestItem(23)->postQuestList = {24};
  // These three ids lift 20, 22 and 23. Quest 21 gets its place between them from a bounty that
  // can be followed.
  QuestManager::currentExcuteTaskID = 20, QuestManager::currentAddQuestID = 22;
  QuestManager::changeSceneExcuteTaskID = 23;

  auto comparer = Make<QuestComparer>();
  // Each pair is compared both ways and each quest with itself, since a sort gives no reliable
  // result with an order that contradicts itself. The expected value is -1, 0 or 1: for a = 0 and
  // b = 3 it is 0 - 1 = -1.
  for (size_t a = 0; a < quests.size(); ++a)
    for (size_t b = 0; b < quests.size(); ++b)
      EXPECT_EQ(comparer->Compare(quests[a].Get(), quests[b].Get()), (a > b) - (a < b)) << a << " and " << b;
  // The ids are static and would lift quests of the same number in later tests.
  QuestManager::currentExcuteTaskID = QuestManager::currentAddQuestID =
      QuestManager::changeSceneExcuteTaskID = 0;
}

TEST_F(QuestRulesTest, TheFirstRowThatNamesAnNpcShowsOrHidesIt) {
  AddCriterionRow(1, 2).DoingHideNpc = {70};
  AddCriterionRow(2, 2).DoingDisplayNpc = {70, 71};
  AddQuestRow(3, 2).DoingHideNpc = {71, 72, kGatekeeper};
  AddQuestRow(4, 2).DoingHideNpc = {73};
  AddRows("QuestCriteriaRecord", {{1, 2, 0, 1, 3, 0, ""}, {2, 1, 0, 1, 3, 0, ""}});
  AddRows("QuestRecord", {{3, 1, 0, 0, 0, 0, 0, 0, 0, 0}, {4, 5, 0, 0, 0, 0, 0, 0, 0, 0}});
  auto verdict = [](int npc) {
    return std::pair(QuestData::NpcNeedDisplay(npc), QuestData::NpcNeedHide(npc));
  };
  // Criterion 1 hides 70 and criterion 2 displays it; the first one decides. For 71, criterion 2
  // displays and quest 3 hides, and the criterion wins, as criteria are asked before quests. Only
  // quest 3 names 72, so it is hidden.
  EXPECT_EQ(verdict(70), std::pair(false, true));
  EXPECT_EQ(verdict(71), std::pair(true, false));
  EXPECT_EQ(verdict(72), std::pair(false, true));
  // Quest 4 hides 73, but its record has state 5 and not 1, so its row has no say.
  EXPECT_EQ(verdict(73), std::pair(false, false));
  // The two answers don't exclude each other: the offer makes him displayed, although quest 3
  // hides him.
  EXPECT_EQ(verdict(kGatekeeper), std::pair(true, true));  // he has an offer
}

TEST_F(QuestRulesTest, ComparesFormulas) {
  // The role is at level 12. The last value is the number on the right side, which screens can
  // show as the goal. The left side loses its fraction, so 2.9 equals 2. A text with two
  // comparisons or with none doesn't hold and gives 0.
  for (auto [formula, holds, number] : {std::tuple("@Level>=12", true, 12),
                                        {"@Level<12", false, 12},
                                        {"@Level<=12", true, 12},
                                        {"2.9>=3", false, 3},
                                        {"2.9==2", true, 2},
                                        {"2*3>5", true, 5},
                                        {"1<=2<=3", false, 0},
                                        {"7", false, 0}}) {
    // Both outputs start with wrong values, so a formula that leaves one of them unset is noticed
    // too.
    bool result = !holds;
    int target = -1;
    Quests().CalculateCondition(formula, result, target);
    EXPECT_EQ(std::pair(result, target), std::pair(holds, number)) << formula;
  }
}

TEST_F(QuestRulesTest, APathConditionTellsBuildingOneFromBuildingTen) {
  // The first name is the beginning of the second. If it were replaced inside the longer one,
  // #GuildBuildLevel10 would turn into 50 and the sum into 55. Read as whole names they give 5 + 2
  // = 7.
  Lua(R"(Patch.Set(QuestManager, 'GetGuildConditionParam', function()
    return { ['#GuildBuildLevel1'] = 5, ['#GuildBuildLevel10'] = 2 } end))");
  QuestCriteriaItem& criterion = AddCriterionRow(1, 2);
  criterion.FindPathCondition = "#GuildBuildLevel1+#GuildBuildLevel10==7,sys_quest_0025";
  EXPECT_TRUE(Quests().MatchFindPathConditions(&criterion));
  // A colon joins a second condition, and each has its message behind the comma. As 2 >= 3 fails,
  // the whole text fails, and the message of the failing part is shown.
  criterion.FindPathCondition += ":#GuildBuildLevel10>=3,sys_autofight_01";
  EXPECT_FALSE(Quests().MatchFindPathConditions(&criterion));
  ASSERT_TRUE(Await("TipsPanel/Tip1"));
  EXPECT_EQ(TextAt("TipsPanel/Tip1/Text"), "You have to find your own way here.");
}

TEST_F(QuestRulesTest, ListsAwards) {
  // A colon separates sections, and "a" and "b" yield no award. "7,2*3" is worked out to 6 pieces
  // and bound by default, "8,1,0" is explicitly unbound, and "9" has no count and is dropped.
  AdventureManualData::mConfigDic.FindOrAdd(102).RewardStr = "a;7,2*3:b;8,1,0;9";
  QuestManager::Awards awards = *Quests().FomatQuestViewAward(102, 2);
  // Appends to the same list. The fourth number is the job: "2,1,1,2" is for job 2 and left out,
  // "3,1,0,1" fits job 1, and "1,1" is too short to count.
  Quests().GetQuestAwardItem("1,1;2,1,1,2;3,1,0,1", /*job*/ 1, awards);
  std::string shown;
  for (const auto& award : awards)
    shown += fmt::format("{}x{}/{} ", award->sprName, award->count, award->bind);
  EXPECT_EQ(shown, "39999901x4800/0 39999911x200/0 500002x1/0 7x6/1 8x1/0 3x1/0 ");
}

TEST_F(QuestRulesTest, APlaceIsReportedOnlyWhileItsCriterionIsHeld) {
  AddQuestRow(3, 2);
  QuestCriteriaItem& place = AddCriterionRow(1, QUEST_CRITERIA_TYPE_POSITION);
  place.SceneID = 1001, place.Position = {12.5f, 9, 10}, place.Radius = 2;
  AddRows("QuestRecord", {{3, 1, 0, 0, 0, 0, 0, 0, 0, 0}});
  AddRows("QuestCriteriaRecord", {{1, 1, 0, 1, 3, 0, ""}});
  auto reports = [&] {
    // Takes out the messages sent so far, so that the count covers only the 1.5 seconds that
    // follow.
    Sent(880);
    Play(1.5);
    return std::ranges::count(Sent(880), json{15, 1});
  };
  RaiseEvent("QuestMainLeftRefresh");
  EXPECT_EQ(reports(), 0);
  // A radius of 0 is no empty circle: with it the place counts as reached, where a radius of 2
  // didn't suffice. The event has to be raised again after the row has changed.
  place.Radius = 0;
  RaiseEvent("QuestMainLeftRefresh");
  // More than one, because the report is repeated for as long as the role stands there.
  EXPECT_GT(reports(), 1);
  Quests().QuestCriteriaDeleteEvent(1);
  // Lets a report that is already under way go out before the count begins.
  Play(0.5);
  EXPECT_EQ(reports(), 0);
}

TEST_F(QuestRulesTest, OfTwoLoopQuestsOfAnActivityOneIsOfferedUntilItRuns) {
  // The result isn't used. The lookup comes first so that loading on first use can't happen after
  // the rows below have been added.
  LoopQuestData::GetLoopQuestItem(0);
  for (auto [id, activity] : {std::pair(1, 900), {2, 900}, {3, 901}, {5, 0}, {6, 0}}) {
    LoopQuestItem& row = LoopQuestData::mLoopQuestDic.FindOrAdd(id);
    row.ID = id, row.NinjaId = activity;
  }
  AddRows("LoopQuestCanAcceptRecord", {{1, 0}, {2, 0}, {3, 0}, {4, 0}, {5, 0}, {6, 0}});
  auto offered = [] {
    LoopQuestData::Groups groups;
    LoopQuestData::CanAcceptLoopQuest(groups);
    std::vector<int64_t> ids;
    for (const auto& group : groups) ids.push_back(group->loopQuestId);
    return ids;
  };
  // Quests 1 and 2 share activity 900, so only the first is offered. An activity of 0 ties nothing
  // together, which keeps both 5 and 6. Quest 4 has no table row and is left out.
  EXPECT_THAT(offered(), ElementsAre(1, 3, 5, 6));
  // Quest 2 is now running, and that takes the whole activity 900 off the offers, quest 1
  // included. Quest 3 has a record too, but with a 0 in its fourth column, and stays on offer.
  AddRows("LoopQuestRecord", {{2, 1, 1, 1, 5, 0, 201, 0}, {3, 1, 1, 0, 5, 0, 201, 0}});
  EXPECT_THAT(offered(), ElementsAre(3, 5, 6));
}

TEST_F(QuestRulesTest, FollowsTheBountysTarget) {
  GameData::mGameDataDic["AcceptHiredQuestID"] = "201";  // the main screen drops a target without a quest
  Take(201);
  Play(0.3);
  std::vector<bool> urgent;
  Subscriptions listening;
  listening.Event("HiredKillerRefreshTask", [&](const Value& now) { urgent.push_back(now.AsBool()); });
  // The three zeros stand in front of the fields that the handler reads. The final 100 is the time
  // already spent on the bounty, in seconds.
  auto sync = [](int64_t id, const char* name, int power, int canFollow) {
    auto values = Make<VarList>();
    values->Add(0, 0, 0, id, name, power, 77, canFollow, 100);
    RaiseEvent("HiredKillerSyncInfo", ToValue(values));
  };
  auto line = [&] { return BountyLine("{0} {1} {2} {3} {4}", Quests().mHiredKillerInfo.Get()); };
  sync(0, "", 0, 0);
  EXPECT_EQ(line(), " 0 can't be followed  not yet running");
  sync(5, "Ren", 99, 0);
  sync(5, "Another", 99, 0);
  // The repeated message with another name changed nothing, so Ren is still shown. The last three
  // digits of the power are masked: 99 becomes "xxx", 123456 becomes "123xxx". The time left is
  // 1800 - 100 = 1700 seconds, or 00:28:20.
  EXPECT_EQ(line(), "Ren xxx can't be followed somewhere 00:28:20");
  sync(5, "Ren", 123456, 0);
  sync(5, "Ren", 123456, 1);
  EXPECT_EQ(line(), "Ren 123xxx can be followed somewhere 00:28:20");
  // Five messages raise three events, so a message without news isn't passed on.
  EXPECT_THAT(urgent, ElementsAre(true, false, true));
  Play(3.5);
  // The time spent runs on by itself between messages: 100 plus 3.5 seconds of play.
  EXPECT_NEAR(Quests().mHiredKillerInfo->AcceptTime, 103.5, 0.5);

  QuestCriteriaData::GetQuestCriteriaItem(20101)->CriteriaType = QUEST_CRITERIA_TYPE_HIRED_KILLER;
  RaiseEvent("HiredKillerRefreshTask", true);
  EXPECT_THAT(Sent(571), ElementsAre(json{8})) << "the row asks for the target that it lacks";
}

TEST_F(QuestRulesTest, OfParallelGoalsTheOneThatIsChosenSaysWhere) {
  AddQuestRow(3, 2);
  QuestCriteriaItem &kill = AddCriterionRow(1, QUEST_CRITERIA_TYPE_KILL),
                    &gather = AddCriterionRow(2, QUEST_CRITERIA_TYPE_PROGRESS);
  kill.SceneID = 1002, kill.TargetNpc = 2004, kill.TargetNpcPos = {20, 0, -4};
  gather.SceneID = 1001, gather.Position = {1, 0, 2};
  AddRows("QuestRecord", {{3, 1, 0, 0, 0, 0, 0, 0, 0, 0}});
  AddRows("QuestCriteriaRecord", {{1, 1, 0, 1, 3, 0, ""}, {2, 1, 0, 1, 3, 0, ""}});
  // Carries out quest 3 and reads the path order that comes of it: the scene, the x of the goal
  // and the id of the chosen criterion.
  auto target = [&] {
    Quests().ExcutTask(QuestData::GetOneServerData(3));
    const FindPathInfo& order = *FindPathManager::Instance->mCurrFindPathInfo;
    return std::tuple(order.sceneId, order.pos->x, order.conf.As<QuestCriteriaItem>().ID);
  };
  // The kill is chosen although it lies in scene 1002 and the other goal's place is in this one.
  EXPECT_EQ(target(), std::tuple(1002, 20, 1));
  Order({{"do", "npc"},
         {"id", {90, 1}},
         {"config", kill.TargetNpc},
         {"position", {12, 0, 12}},
         {"properties", {{"Dead", 1}}}});
  // Makes sure that the fallen NPC is really here; without it the next check would prove nothing.
  ASSERT_EQ(UnitsOf(kill.TargetNpc), 1);
  EXPECT_EQ(target(), std::tuple(1002, 20, 1)) << "not to where one has fallen here";
  gather.CriteriaType = QUEST_CRITERIA_TYPE_GATHER, gather.TargetNpc = kGatekeeper;
  // The x of 8 is where the gatekeeper stands. The row's own Position has x = 1, so the unit that
  // was found goes before the written place.
  EXPECT_EQ(target(), std::tuple(1001, 8, 2)) << "what can be done here comes first";
}

TEST_F(QuestRulesTest, AnAutomaticFightLastsWhileItsQuestGoesOn) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 3}}}}));
  AddQuestRow(3, QUEST_TYPE_CLONE);
  QuestCriteriaItem& kill = AddCriterionRow(1, QUEST_CRITERIA_TYPE_KILL);
  kill.SceneID = 1002, kill.TargetNpcPos = {-20, 0, 20};
  AddRows("QuestRecord", {{3, 1, 0, 0, 0, 0, 0, 0, 0, 0}});
  AddRows("QuestCriteriaRecord", {{1, 1, 0, 1, 3, 0, ""}});
  // Ten units away from the place of the kill, so the automatic fight first has to walk there.
  Order({{"do", "locate"}, {"id", {1, 1}}, {"position", {-10, 0, 20}}});
  UnitObjectManager::Instance->SetAutoFight(true);
  int ends = 0;
  Subscriptions listening;
  listening.Event("AutoFight_False", [&](const Value&) { ++ends; });
  EXPECT_TRUE(PlayUntil([] { return UnitObjectManager::Role()->Position().x < -19; }));
  // Arriving must not end the fight either, hence the wait after the place is reached.
  Play(3);
  EXPECT_EQ(ends, 0);
  EXPECT_TRUE(UnitObjectManager::Instance->GetAutoFight());
  Quests().ExcutTask(QuestData::GetOneServerData(3));
  EXPECT_EQ(ends, 1) << "the player has taken it up himself";
}

TEST_F(QuestRulesTest, AQuestThatCantBePursuedHereAsksToLeave) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 14}}}}));
  Quests().ExcutTask(QuestData::GetOneCanAcceptByID(101));
  TapWhenFree("MessageBoxPanel/Window/Ok");
  Play(0.5);
  EXPECT_THAT(Sent(401), testing::Contains(json{2}));
}

TEST_F(QuestRulesTest, AchievementsAreListedClaimableFirstAndNoCountRunsBeyondTheMessage) {
  std::string listed;
  Subscriptions listening;
  listening.Event("AchievementSeverDataEvent", [&](const Value& kinds) {
    for (const auto& kind : kinds.As<std::vector<Own<AchievementSeverData>>>())
      for (const auto& entry : *kind->data)
        listed += fmt::format("{}:{} ", entry->conf->ID, entry->currentProgress);
  });
  VarList reply;
  // INT_MAX promises far more entries than the five that follow, so reading must stop at the end
  // of the message.
  reply.Add(0, 888, 1, INT_MAX, /*kind*/ 1, 0, 0, INT_MAX);
  for (auto [id, state, shown] :
       {std::tuple(1001, 2, 1), {1002, 0, 1}, {1003, 1, 1}, {3001, 1, 0}, {9, 1, 1}})
    reply.Add(int64_t(id), 1, 1, -5, 3, state, shown, int64_t(0));
  AchievementDataProvider::GetSeverAchievementData(reply);
  // State 1 can be claimed and leads, 0 is still open, 2 is claimed and goes last. Achievement
  // 3001 has its last flag at 0 and isn't listed, 9 has no table row, and the -5 is shown as 0.
  EXPECT_EQ(listed, "1003:0 1002:0 1001:0 ");
}

TEST_F(QuestRulesTest, NoiseInFormulasAndRepliesHarmsNothing) {
  constexpr std::string_view kLetters = "0123456789,;:<=>@#()+-*/^.e";
  // The fixed seed gives the same bytes in each run, so a failure can be repeated.
  std::mt19937 random(7);
  std::vector<uint8_t> noise(40);
  for (int round = 0; round < 400; ++round) {
    // Odd rounds use arbitrary bytes, even rounds only characters that occur in formulas and
    // lists, which get further into the parsing than plain noise.
    std::ranges::generate(noise, [&] { return round % 2 ? random() : kLetters[random() % kLetters.size()]; });
    FuzzTargets().at("QuestTexts")(noise.data(), noise.size());
  }
  // TearDown fails a test that leaves errors behind, so the expected ones are removed here.
  mErrors.clear();  // formulas that can't be evaluated
}

TEST_F(QuestRulesTest, ArrivalDoesWhatTheCriterionsKindAsksFor) {
  std::string events;
  Subscriptions listening;
  for (std::string name : {"QuestShowOtherPanel", "OnOpenTeamPromptPanel", "CloseExcuteTaskEffect"})
    listening.Event(name, [&events, name](const Value&) { events += name[0]; });
  auto arrive = [&](int kind, bool toGroup = false) {
    // The kind also serves as the id, so each kind has its own criterion, and a sent id tells
    // which arrival it belongs to.
    QuestCriteriaItem& criterion = AddCriterionRow(kind, kind);
    criterion.QteID = 7;
    auto quest = Make<QuestDataItem>();
    quest->taskId = 3, quest->taskState = QUEST_STATUS_DOING;
    events.clear();
    Quests().OnQuestFindPathOver(Make<FindPathInfo>(FindPathType_Quest, 99, std::nullopt, 0, ToValue(quest),
                                                    Value(&criterion), toGroup, "", ObjID::zero, true));
    return events;
  };
  for (auto [kind, raised] : {std::pair(2, ""), {7, "OC"}, {12, "QC"}, {16, "C"}, {18, "C"}, {19, ""}})
    EXPECT_EQ(arrive(kind), raised) << kind;
  // Arriving with the group raises nothing and sends nothing, so the 465 below has criterion 16
  // once, from the earlier arrival.
  EXPECT_EQ(arrive(16, true), "");
  Play(0.3);
  EXPECT_THAT(Sent(465), ElementsAre(json{1, 16}));
  EXPECT_THAT(Sent(468), ElementsAre(json{1, 7}));
  EXPECT_THAT(Sent(880), testing::Contains(json{10, 3}));
}

TEST_F(QuestRulesTest, AnIdleNewcomerIsPromptedUntilHeOpensAPanel) {
  auto isPrompted = [] { return Widget("NewGuidePanel/Tip") != nullptr; };
  ForceAction(*UnitObjectManager::Role(), "NormalIdle");
  Play(18);
  // Eighteen seconds aren't enough yet; the tip comes some time after that and then stays.
  EXPECT_FALSE(isPrompted());
  EXPECT_TRUE(PlayUntil(isPrompted));
  Play(25);
  EXPECT_TRUE(isPrompted());
  Open("UI_Quest_Log");
  // Longer than the wait in which the tip first appeared could have begun, so a tip that merely
  // restarts its count would have time to return.
  Play(25);
  EXPECT_FALSE(isPrompted());
}

}  // namespace
}  // namespace game
