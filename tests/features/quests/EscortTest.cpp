/*
 * Drives a quest in which an NPC walks with the role, and checks that it lasts through halts,
 * scene changes, a lost connection and other errands without the NPC being doubled. The fixture
 * brings the role to scene 1002, takes the quest and makes sure that the NPC exists, so a test
 * body starts with the escort under way. The bodies then disturb it through events, server orders
 * or changed table rows, let time pass, and look at the NPC, the quest's state and the reports
 * sent to the server. Manager, tables and role are shared singletons, so the order of disturbing,
 * playing and checking matters.
 */
#include "app/events/RaiseEvent.h"
#include "camera/story/StoryData.h"
#include "features/quests/QuestCriteriaData.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/QuestTest.h"
#include "features/quests/escorts/QuestFlowNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "session/connection/NetManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {
namespace {

using nlohmann::json;
using testing::ElementsAre;

class EscortTest : public QuestTest {
 protected:
  // kEscort is the criterion of quest kQuest whose table row describes the walk; kDog only serves
  // the follower test at the end.
  static constexpr int64_t kQuest = 104, kEscort = 10401, kDog = 2007;

  void SetUp() override {
    QuestTest::SetUp();
    ASSERT_TRUE(GoToScene(1002));
    Take(kQuest);
    Play(0.3);
    // Taking the quest may have brought the NPC already. Creating it only when it is absent keeps
    // the start at one unit, which the counts below rely on. If it is still absent afterwards, the
    // fatal assertion keeps the test body from running.
    if (!Apprentice()) Escorts().CheckCreateFlowNpc(kEscort);
    ASSERT_TRUE(Apprentice());
  }
  static QuestFlowNpcManager& Escorts() { return *QuestFlowNpcManager::Instance; }
  static IUnitObject* Apprentice() { return Escorts().FindFlowNpcObject(kApprentice); }
  static void Pursue() { QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(kQuest)); }
  // The escort walks towards falling x, to about -16, so this holds as soon as the NPC is below x:
  // AwaitWalkTo(0) ends at -0.1, for example. The NPC is looked up anew for each check, as a scene
  // change can remove it.
  bool AwaitWalkTo(float x) {
    return PlayUntil([x] { return Apprentice() && Apprentice()->Position().x < x; });
  }
};

TEST_F(EscortTest, WaitsForTheRoleAndGoesOnWithIt) {
  // Ends the role's own walk, so that the NPC gets ahead and has to wait. It should stand 7.5 to
  // 10.5 away from the role by the time it is measured.
  RaiseEvent("BreakAutoPath");
  Play(10);
  ASSERT_TRUE(Apprentice());
  EXPECT_FALSE(Apprentice()->IsFindingPath());
  EXPECT_NEAR(distance(Apprentice()->Position(), UnitObjectManager::Role()->Position()), 9, 1.5);

  Pursue();
  ASSERT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
  Play(0.5);
  EXPECT_EQ(UnitsOf(kApprentice), 0);
  EXPECT_FALSE(UnitObjectManager::Role()->mIsFlowQuestNpc);
  // Two reports are expected for the whole escort: kind 1 carries the place of arrival, with x at
  // index 4, and kind 2 ends the escort. The size is asserted first, because the lines below index
  // into the list.
  std::vector<json> reports = Sent(469);
  ASSERT_EQ(reports.size(), 2);
  EXPECT_EQ(reports[0][0], 1);
  EXPECT_NEAR(reports[0][4].get<float>(), -16, 1);
  EXPECT_EQ(reports[1], (json{2, kEscort, kApprentice}));
}

TEST_F(EscortTest, OneThatDoesntWaitArrivesOnce) {
  // The row is changed while the NPC already exists. Nothing pursues the quest here; the escort
  // has to finish by itself.
  QuestCriteriaData::GetQuestCriteriaItem(kEscort)->IsWaitPlayer = false;
  ASSERT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
  // Only reports of kind 1 are counted, so a second arrival fails the test while reports of other
  // kinds don't matter.
  EXPECT_EQ(std::ranges::count(Sent(469), 1, [](const json& report) { return report[0].get<int>(); }), 1);
}

TEST_F(EscortTest, OneThatIsRestoredAsArrivedStillEndsItsQuest) {
  RaiseEvent("BreakAutoPath");
  // The client's NPC has to go before the server's row is written, or the one found later could be
  // the old one instead of the restored one.
  Escorts().RemoveFlowNpcUnit(Escorts().FindFlowCacheNpc(kApprentice));
  // The row names the criterion, the scene, the NPC and its position. Its x of -16 is where the
  // first test sees the arrival reported, so the NPC is restored at its goal.
  Order({{"do", "rows"},
         {"id", {1, 1}},
         {"record", "QuestFlowNpcRecord"},
         {"rows", {{kEscort, 1002, kApprentice, -16, 0, -4}}}});
  // Clears the mark of an earlier recovery, so that the call below reads the server's rows again.
  // Leaving the scene and coming back then has to bring the NPC up with flowIsReach already set.
  QuestFlowNpcManager::mRecovered = false;
  Escorts().RecoverNpcDataFromServer();
  for (int scene : {1001, 1002}) ASSERT_TRUE(GoToScene(scene));
  ASSERT_TRUE(Apprentice() && Apprentice()->flowIsReach);
  Pursue();
  EXPECT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
}

TEST_F(EscortTest, DrawsTheRoleBackFromAnotherSceneAndIsStillOne) {
  ASSERT_TRUE(AwaitWalkTo(0));
  ASSERT_TRUE(GoToScene(1001));
  // Nothing is pursued in between: the escort itself has to bring the role back to 1002. The NPC
  // must still be below 0, which shows that its progress has outlasted the scene change.
  ASSERT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1002 && Apprentice(); }));
  EXPECT_LT(Apprentice()->Position().x, 0);
  EXPECT_EQ(UnitsOf(kApprentice), 1);
  Pursue();
  EXPECT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
}

TEST_F(EscortTest, OneThatTheServerKnowsOfIsStillOneAfterScenesAndALogin) {
  QuestCriteriaItem& row = *QuestCriteriaData::GetQuestCriteriaItem(kEscort);
  row.reachStoryIDStr = "404";  // never told, so the quest goes on
  ASSERT_TRUE(PlayUntil([] { return Apprentice()->flowIsReach; }));
  RaiseEvent("BreakAutoPath");
  Play(0.5);
  // Each return to 1002 is a chance to create the NPC a second time, from the client's list and
  // from the server's record. The same is tried again after the login below.
  for (int scene : {1001, 1002, 1001, 1002}) ASSERT_TRUE(GoToScene(scene));
  EXPECT_EQ(UnitsOf(kApprentice), 1);

  // Looked at before the connection is dropped, so that it speaks only for the scene changes.
  EXPECT_THAT(Errors(), testing::IsEmpty());
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  Play(2);
  Pursue();
  ASSERT_TRUE(PlayUntil([] { return Apprentice(); }));
  RaiseEvent("BreakAutoPath");
  EXPECT_EQ(UnitsOf(kApprentice), 1);
  for (int scene : {1001, 1002}) ASSERT_TRUE(GoToScene(scene));
  EXPECT_EQ(UnitsOf(kApprentice), 1);
}

TEST_F(EscortTest, IsHandedOverToTheNextCriterionAsOneEntry) {
  QuestCriteriaItem& next = QuestCriteriaData::mQuestCriteriaDic.FindOrAdd(2);
  // The positions are written as scene:x,y,z. The new target has x = 6, while the first criterion
  // leads to about -16, so the x that is reported tells which of the two was followed.
  next.ID = 2, next.SceneID = 1002, next.IsWaitPlayer = true;
  next.FlowNpcStr = "2303", next.FlowNpcBornPosStr = "1002:0,0,0", next.FlowNpcTargetPosStr = "1002:6,0,-3";
  // Hands over in the middle of the first walk, once x is below 3, so the NPC has to turn round
  // for its new target.
  ASSERT_TRUE(AwaitWalkTo(3));
  Escorts().CheckCreateFlowNpc(2);
  EXPECT_EQ(QuestFlowNpcManager::mQuestFlowNpcList.size(), 1);
  ASSERT_TRUE(PlayUntil([] { return Apprentice()->flowIsReach; }));
  Play(1);
  std::vector<json> reports = Sent(469);
  ASSERT_EQ(reports.size(), 2);
  // Kind 3 names the old criterion, the NPC and the new criterion. With only two reports in all,
  // the first criterion can't have reported an arrival of its own.
  EXPECT_EQ(reports[0], (json{3, kEscort, kApprentice, 2}));
  EXPECT_NEAR(reports[1][4].get<float>(), 6, 1);
}

TEST_F(EscortTest, WhoeverSetsOutForSomethingElseLeavesIt) {
  auto scene = [] { return GameSceneManager::Instance->SceneId; };
  ASSERT_TRUE(UnitObjectManager::Role()->mIsFlowQuestNpc);
  RaiseEvent("ProgressSwitchScene", 1001);  // as the map does
  ASSERT_TRUE(PlayUntil([&] { return scene() == 1001; }));
  // Time for the escort to draw the role back to 1002, as it does after a plain scene change in
  // the test above. Staying in 1001 shows that the role has really left it.
  Play(4);
  EXPECT_EQ(scene(), 1001);

  Pursue();
  ASSERT_TRUE(PlayUntil([&] { return scene() == 1002 && UnitObjectManager::Role()->mIsFlowQuestNpc; }));
  Take(201);
  QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201));
  ASSERT_TRUE(PlayUntil([&] { return scene() == 1001; }));
  Play(1);
  EXPECT_EQ(QuestManager::currentExcuteTaskID, 201);
  EXPECT_TRUE(PlayUntil(
      [] { return QuestData::GetOneCriteriaByID(20101)->subTaskState == QUEST_CRITERIA_STATUS_COMPLETED; }));
}

TEST_F(EscortTest, WhoFollowsHisLeaderLeavesIt) {
  Order({{"do", "join team"}});
  RaiseEvent("AutoFollowCaption");
  ASSERT_TRUE(PlayUntil([] { return GameSceneManager::Instance->SceneId == 1001; }));
  // Long enough for a pull back to the escort to show, if the role were still bound to it.
  Play(6);
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1001);
  EXPECT_FALSE(UnitObjectManager::Role()->mIsFlowQuestNpc);
  EXPECT_FALSE(QuestManager::Excuting());
}

TEST_F(EscortTest, GoesOnAfterAnAutomaticFight) {
  // Switches the fight on and then off again. Nobody pursues the quest afterwards, so the escort
  // has to resume by itself.
  for (bool fights : {true, false}) {
    UnitObjectManager::Instance->SetAutoFight(fights);
    Play(1);
  }
  EXPECT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
}

TEST_F(EscortTest, WhoGivesItUpOnTheWayStays) {
  ASSERT_TRUE(AwaitWalkTo(0));
  QuestDataProvider::SendGiveupTask(kQuest);
  ASSERT_TRUE(PlayUntil([] { return !Apprentice(); }));
  const RoleObject& role = *UnitObjectManager::Role();
  // A copy of the position, while role is a reference that is read again after the pause. A drift
  // of up to half a unit still counts as staying.
  const Vector3 here = role.Position();
  Play(2);
  EXPECT_LT(distance(role.Position(), here), 0.5f);
  EXPECT_FALSE(role.mIsFlowQuestNpc);
}

TEST_F(EscortTest, WhoGivesItUpOnHisWayBackToItStays) {
  ASSERT_TRUE(GoToScene(1001));
  // The panel shows that the way back has begun; giving up any earlier would test nothing.
  ASSERT_TRUE(Await("ActionProgressPanel/Info"));
  QuestDataProvider::SendGiveupTask(kQuest);
  EXPECT_TRUE(PlayUntil([] { return !Widget("ActionProgressPanel"); }));
  Play(2);
  EXPECT_FALSE(UnitObjectManager::Role()->IsTransfer());
  EXPECT_EQ(GameSceneManager::Instance->SceneId, 1001);
}

TEST_F(EscortTest, ItsFarewellDoesntStopWhoIsOnHisWayElsewhere) {
  ASSERT_TRUE(PlayUntil([] { return Apprentice()->flowIsReach; }));
  Take(201);
  // The role leaves for quest 201 after the NPC has arrived but before the escort's quest can be
  // handed in, so the end of the escort falls into the new walk.
  QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201));
  ASSERT_TRUE(AwaitState(kQuest, QUEST_STATUS_CAN_SUBMIT));
  EXPECT_TRUE(PlayUntil(
      [] { return QuestData::GetOneCriteriaByID(20101)->subTaskState == QUEST_CRITERIA_STATUS_COMPLETED; }));
}

TEST_F(EscortTest, EachLineOfASpeakerIsSeen) {
  RaiseEvent("BreakAutoPath");
  StoryItem &first = *StoryData::GetStoryItem(10411), &second = *StoryData::GetStoryItem(10412);
  // Both lines go to the same NPC, so the end of the first must not hide the bubble that the
  // second needs. A false among the first three samples would show such a gap.
  first.NpcId = second.NpcId = kApprentice;
  Play(5);
  Escorts().PlayStoryBubble(10411, 0, kEscort, true, 10411);
  std::vector<bool> speaks;
  for (int i = 0; i < 4; ++i) {
    Play(1);
    speaks.push_back(Apprentice()->mShowSpeakUI);
  }
  EXPECT_THAT(speaks, ElementsAre(true, true, true, false));
}

TEST_F(EscortTest, AFollowerKeepsBehindTheRoleUntilItsQuestIsTaken) {
  RaiseEvent("BreakAutoPath");
  QuestItem& quest = *QuestData::GetQuestItem(201);
  quest.FlowRoleNpc = kDog, quest.AcceptAreaID = 1002;
  // The record's name decides: an entry in QuestAcceptRecord brings the follower, and one in
  // QuestRecord, at the end, takes it away.
  Escorts().AcceptQuest(&quest, "QuestAcceptRecord");
  ASSERT_EQ(UnitsOf(kDog), 1);
  UnitObjectManager::Role()->FindPathMove({12, 0, 0}, 5, true);
  // The role walks to x = 12, so a follower beyond 8 is less than 4 behind it along x.
  EXPECT_TRUE(PlayUntil([] { return Escorts().mFollowRoleNpc->FlowNpcObject->Position().x > 8; }));
  for (int scene : {1001, 1002}) {  // the quest's own, and back
    ASSERT_TRUE(GoToScene(scene));
    EXPECT_EQ(UnitsOf(kDog), 1) << scene;
  }
  Escorts().AcceptQuest(&quest, "QuestRecord");
  EXPECT_EQ(UnitsOf(kDog), 0);
}

}  // namespace
}  // namespace game
