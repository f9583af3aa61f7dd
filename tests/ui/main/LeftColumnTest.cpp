/*
 * Plays the left column of the main screen, with its tabs for quests, the team and passing
 * activities, against the server that the fixture provides. Order and Change alter what the server
 * holds, RaiseEvent and Lua reach the client directly, and TapWhenFree acts as the player.
 * Afterwards the tests read the widget tree or, for what is hidden by alpha, scale or position
 * rather than taken away, the fields of the Lua object left. Several end by asking that no error
 * was logged.
 */
#include "app/events/RaiseEvent.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/TaskNpcManager.h"
#include "features/quests/executor/QuestManager.h"
#include "ui/main/MainScreenTest.h"
#include "ui/panels/GUIManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using LeftColumnTest = MainScreenTest;
// kTabs is built from kColumn, so kColumn has to come first.
const std::string kColumn = "MainLeftPanel/content/LT/", kTabs = kColumn + "ShortCut/SCLeft/";
const std::string kQuestPage = kColumn + "ShortCut/SCRight/Task/";
const std::string kMembers = kColumn + "ShortCut/SCRight/Team/Tab_TeamMember/";

}  // namespace

TEST_F(LeftColumnTest, TheQuestsRowsFollowTheRecordsAndATapSetsOut) {
  EXPECT_NE(TextAt(kQuestPage + "main/Title").find("[Main]</color>"), std::string::npos);
  EXPECT_TRUE(Widget(kQuestPage + "TaskView/_Viewport/Content/201")) << "an offer";
  EXPECT_FALSE(Widget(kTabs + "Task/RedPoint"));
  QuestData::GetQuestItem(201)->CanAcceptShowInLeft = 0;
  RaiseEvent("GuideDoMainTask");
  EXPECT_TRUE(Widget(kTabs + "Task/RedPoint")) << "201 is offered, but not listed";
  // Heard is called before the order so that the events which the order brings are caught; the
  // reference fills while the game plays.
  auto& criteria = Heard("QuestCheckFlowNpcCreate");
  Order({{"do", "take quest"}, {"id", 201}});
  const std::string row = kQuestPage + "TaskView/_Viewport/Content/201";
  ASSERT_TRUE(Await(row));
  Play(0.2);
  EXPECT_EQ(criteria, (std::vector<std::string>{"20101", "20102"})) << "both came in one frame";
  EXPECT_FALSE(Widget(kTabs + "Task/RedPoint"));

  TapWhenFree(row);
  EXPECT_EQ(QuestManager::currentExcuteTaskID, 201);
  EXPECT_TRUE(Widget(row + "/BG/RoundEffect1"));
  EXPECT_TRUE(PlayUntil([] { return glm::distance(Role().Position(), Vector3(-8, 0, -10)) < 3; }));
  TapWhenFree(kQuestPage + "main");
  const std::string frame = kQuestPage + "main/ExcuteTask";
  ASSERT_TRUE(Widget(frame));
  EXPECT_GT(Widget(frame)->GetTransform().Scale().x, 0);
  QuestDataProvider::SendGiveupTask(201);
  EXPECT_TRUE(PlayUntil([&] { return !Widget(row); }));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LeftColumnTest, AQuestTakenUpWhileTheColumnIsHiddenIsFramedOnItsReturn) {
  Order({{"do", "take quest"}, {"id", 201}});
  Play(0.5);
  GUIManager::Instance->HideView("MainLeftPanel");
  // The quest is set out on while the column is hidden, so the frame must come from the state read
  // on showing, and no time is played in between.
  QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(201));
  GUIManager::Instance->ShowView("MainLeftPanel");
  EXPECT_TRUE(Widget(kQuestPage + "TaskView/_Viewport/Content/201/ExcuteTask"));
}

TEST_F(LeftColumnTest, TheWorldFollowsTheQuestsWhicheverTabIsOpen) {
  constexpr int kHermit = 2302, kApprentice = 2303, kRewarder = 2304;
  // Both criteria of quest 201 become talks, one with the hermit and one with the apprentice, and
  // the rewarder is made the one who appears on completion.
  Lua(R"(for criterion, npc in pairs { [20101] = 2302, [20102] = 2303 } do
           local talk = QuestCriteriaData.GetQuestCriteriaItem(criterion)
           talk.CriteriaType, talk.TargetNpc = 2, npc
         end
         QuestData.GetQuestItem(201).CompleteDisplayNpc = { 2304 })");
  auto flagOf = [](int npc) { return TaskNpcManager::GetTaskFlag(npc); };
  // The name just labels the trace. The first round runs with the quests open; joining the team at
  // its end opens the other tab, which the second round needs.
  for (const char* tab : {"Task", "Army"}) {
    SCOPED_TRACE(tab);
    // Hidden by default, the rewarder shows himself when both criteria are met.
    SendNpc(11, kRewarder, {12, 0, 12}, {{"DefaultHide", 1}});
    Order({{"do", "take quest"}, {"id", 201}});
    Play(0.5);
    EXPECT_EQ(flagOf(kHermit), "quest_done");
    QuestDataProvider::SendUpdateQuest(20101);
    Play(0.5);
    EXPECT_EQ(flagOf(kHermit), "") << "he has been talked to";
    EXPECT_EQ(flagOf(kApprentice), "quest_done");
    EXPECT_FALSE(Find(11) && Find(11)->SelfVisible());
    QuestDataProvider::SendUpdateQuest(20102);
    Play(1);
    EXPECT_EQ(flagOf(kApprentice), "");
    EXPECT_TRUE(Find(11) && Find(11)->SelfVisible());

    // Npc and quest are taken back so that the second round starts as the first did.
    Remove(11);
    QuestDataProvider::SendGiveupTask(201);
    Order({{"do", "join team"}});
    Play(0.5);
  }
  EXPECT_TRUE(Widget(kTabs + "Army/Select"));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LeftColumnTest, OtherScenesListOtherQuests) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 5}}}}));
  EXPECT_TRUE(Widget(kTabs + "Task") && !Widget(kQuestPage + "main"));
  ASSERT_TRUE(GoToScene(1001));
  EXPECT_TRUE(Widget(kQuestPage + "main"));
}

TEST_F(LeftColumnTest, TheTeamsRowsFollowItsRecordAndFollowingWalksToTheLeader) {
  AddPlayer(20, {10, 0, 25}, {{"RGuid", 7101}});
  Order({{"do", "join team"}});
  const std::string first = kMembers + "Scrv_Team/Viewport/Content/Member1/Frm_Member/";
  ASSERT_TRUE(Await(first + "Txt_Name"));
  EXPECT_EQ(TextAt(first + "Txt_Name"), "Mika");
  EXPECT_NE(TextAt(kTabs + "Army/ArmyText").find(" 3/3"), std::string::npos);
  EXPECT_TRUE(PlayUntil([&] { return FillAt(first + "Img_ProgMpBg/Img_ProgMp") == 0.75f; }))
      << "it is asked for";
  EXPECT_FALSE(Widget(kMembers + "Tab_BtnList/ImgBtn_Array"));

  TapWhenFree(kMembers + "Tab_BtnList/ImgBtn_Follow");
  auto isWithLeader = [] { return glm::distance(Role().Position(), Find(20)->Position()) <= 2; };
  EXPECT_TRUE(PlayUntil(isWithLeader));
  // The role sets out for z 12 while the leader stands at z 25, so a z below 13 can't come from
  // following.
  Lua(R"(FindPathManager.Instance:FindPathByLua(FindPathType.FindPathType_Daily, 0, Vector3(10, 0, 12), 0,
                                                nil, nil, '', false, ObjID.zero, true))");
  EXPECT_TRUE(PlayUntil([] { return Role().Position().z < 13; })) << "who sets out follows no longer";
  Order({{"do", "call to gather"}});
  ASSERT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("JoinGroupMessagePanel"); }));
  TapWhenFree("JoinGroupMessagePanel/Window/Ok");
  EXPECT_TRUE(PlayUntil(isWithLeader));
  Order({{"do", "scene"}, {"id", 1002}});
  // The inner lambda copies id, as it is called after the outer one has returned.
  auto isInScene = [](int id) { return [id] { return GameSceneManager::Instance->SceneId == id; }; };
  ASSERT_TRUE(PlayUntil(isInScene(1002)));
  Play(1);  // in which the panel asks by itself, in vain
  // The leader stayed in scene 1001, so following leads back through a change of scene.
  TapWhenFree(kMembers + "Tab_BtnList/ImgBtn_Follow");
  ASSERT_TRUE(PlayUntil(isInScene(1001)));
  TapWhenFree(kMembers + "Tab_BtnList/ImgBtn_Exit");
  ASSERT_TRUE(Await("MessageBoxPanel/Window/Ok"));
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(Await(kColumn + "ShortCut/SCRight/Team/Tab_CreateTeam/ImgBtn_NewTeam"));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LeftColumnTest, TheLeadersCallIsAnsweredAndABreakEndsTheFollowing) {
  AddPlayer(20, {10, 0, 40}, {{"RGuid", 7101}});
  Order({{"do", "join team"}});
  Order({{"do", "call to gather"}});
  ASSERT_TRUE(PlayUntil([] { return GUIManager::Instance->HasView("JoinGroupMessagePanel"); }));
  RaiseEvent("BeArrayOkEvent", int64_t(7101));
  ASSERT_TRUE(PlayUntil([] { return Role().Position().z > 12; }));
  RaiseEvent("BreakFollow");
  // mRguid holds who is followed, 0 for nobody, and is compared as text because that is how Lua's
  // result comes back.
  EXPECT_TRUE(PlayUntil([] { return Lua("return left.mRguid") == "0"; }));
  Play(3);
  // The role was past z 12 and the leader is at 40, so staying below 20 shows that the walk was
  // cut short.
  EXPECT_LT(Role().Position().z, 20);
}

TEST_F(LeftColumnTest, WhoFollowsARunningLeaderRunsWithoutAPauseAndReportsWhereHeStops) {
  AddPlayer(20, {10, 0, 13}, {{"RGuid", 7101}});
  Order({{"do", "join team"}});
  TapWhenFree(kMembers + "Tab_BtnList/ImgBtn_Follow");
  ASSERT_TRUE(PlayUntil([] { return Lua("return left.mRguid") != "0"; }));
  Order({{"do", "motion"}, {"id", Id(20)}, {"position", {10, 0, 35}}, {"speed", 5}});
  ASSERT_TRUE(PlayUntil([] { return Role().Position().z > 12; }));
  // The leader runs 22 at speed 5, which takes 4.4 seconds; the 25 looks take 2.5, so a pause
  // would be one of the follower's own.
  for (int tenth = 0; tenth < 25; ++tenth) {
    EXPECT_TRUE(Role().IsMoving()) << tenth;
    Play(0.1);
  }
  // Sent hands over the messages and forgets them, so this call drops the reports of the run and
  // the last one read below comes from the stop.
  Sent(301);
  ASSERT_TRUE(PlayUntil([] { return !Role().IsMoving(); }));
  const Json last = Json(Sent(301)).back();
  EXPECT_EQ(last[0], 0);
  EXPECT_NEAR(last[3].get<float>(), Role().Position().z, 0.01);
}

TEST_F(LeftColumnTest, ATeamOfEightHasAGridThatBearsAnyJobAndName) {
  Order({{"do", "join team"}, {"target", 28}});
  Order({{"do", "teammate"}, {"rguid", 7200}, {"name", "a忍者さん"}, {"job", 9}});
  Play(0.5);
  EXPECT_EQ(TextAt(kMembers + "NinjaTeam/Grid/Member1/ShowUnit/NameText"), "Mika");
  // The cut has to fall between characters: the second one takes three bytes in UTF-8 and stays
  // whole.
  EXPECT_EQ(TextAt(kMembers + "NinjaTeam/Grid/Member3/ShowUnit/NameText"), "a忍...");
  EXPECT_TRUE(Widget(kMembers + "NinjaTeam/Grid/Member4/ShowUnit/7001")) << "the role is the last";
  EXPECT_TRUE(Widget(kMembers + "NinjaTeam/Grid/Member5/AddBtn"));
  // Both team lists stay in the tree and the one not in use is put off the screen, so finding the
  // widget proves nothing and its x decides.
  auto onScreen = [](const std::string& path) { return PlaceOf(*Widget(kMembers + path)).x > 0; };
  EXPECT_TRUE(onScreen("NinjaTeam") && !onScreen("Scrv_Team"));

  Change(kRole, {{"TeamTarget", 0}});
  Order({{"do", "remove row"}, {"id", Id(kRole)}, {"record", "team_rec"}, {"row", 3}});
  Play(0.5);
  EXPECT_TRUE(!onScreen("NinjaTeam") && onScreen("Scrv_Team"));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LeftColumnTest, ATeamsTabFollowsItsTargetAndTheScene) {
  auto members = [] { return TextAt(kTabs + "Army/ArmyText"); };
  Order({{"do", "join team"}, {"target", 28}});
  Play(0.5);
  EXPECT_THAT(members(), testing::HasSubstr(" 3/8"));
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Show");
  EXPECT_THAT(members(), testing::HasSubstr(" 3/8"));
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Hide");
  Change(kRole, {{"TeamTarget", 1}});
  // Target 28 gives room for eight and target 1 for three; the activity before changed neither.
  EXPECT_THAT(members(), testing::HasSubstr(" 3/3"));

  Change(kRole, {{"TeamTarget", 28}});
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 6}}}}));
  TapWhenFree(kTabs + "Army");
  const std::string health =
      kMembers + "Scrv_Team/Viewport/Content/Member1/Frm_Member/Img_ProgHpBg/Img_ProgHp";
  EXPECT_TRUE(PlayUntil([&] { return FillAt(health) == 0.85f; })) << FillAt(health);

  ASSERT_TRUE(GoToScene(1001, {{"properties", {{"SceneType", 8}}}}));
  Lua("left.tabIndex = 1 left:onClickTeamButtonHandler(nil)");
  // Scale hides the team without taking it from the tree, so the widget isn't asked for.
  EXPECT_EQ(Lua("return left.mTeam.LocalScale.x"), "0.0") << "the battle shows the team";
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 1}}}}));
  EXPECT_EQ(Lua("return left.mTeam.LocalScale.x"), "1.0");
}

TEST_F(LeftColumnTest, ALeaderSetsAGoalRecruitsAndTalksToWhoComes) {
  const std::string list = kMembers + "Scrv_Team/Viewport/Content/";
  Lua("TeamDataProvider.CreateGroup(0)");
  Play(0.5);
  TapWhenFree(kTabs + "Army");
  // The same button has two uses: without a goal it opens the choice of one, and with a goal it
  // starts recruiting.
  TapWhenFree(list + "TeamBtnCtrl/Common_Match");
  ASSERT_TRUE(Await("AdjustGroupTargetPanel/Window/Target1"));
  TapWhenFree("AdjustGroupTargetPanel/Window/Target1/Choose");
  ASSERT_TRUE(PlayUntil([&] { return TextAt(list + "TeamBtnCtrl/Common_Match/Text") == "Recruit"; }));
  TapWhenFree(list + "TeamBtnCtrl/Common_Match");
  EXPECT_TRUE(PlayUntil([&] { return TextAt(list + "Img_Wait/STxt_Pare").starts_with("Matching."); }));
  TapWhenFree(list + "Img_Wait");
  EXPECT_TRUE(Await(list + "TeamBtnCtrl/Common_Match"));

  const std::string microphone = kMembers + "Tab_BtnList/ImgBtn_mac";
  EXPECT_FALSE(Widget(microphone));
  Order({{"do", "teammate"}, {"rguid", 7200}, {"name", "Ren"}});
  ASSERT_TRUE(Await(microphone));
  // The label is compared with itself, so the test doesn't depend on its wording.
  const std::string before = TextAt(microphone + "/_STxt_Exit");
  TapWhenFree(microphone);
  EXPECT_NE(TextAt(microphone + "/_STxt_Exit"), before);
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(LeftColumnTest, TheMainRowFoldsWhileTheListIsScrolled) {
  Lua("for _, id in ipairs { 103, 104 } do QuestData.GetQuestItem(id).Type = 2 end");
  for (int id : {201, 103, 104, 102}) Order({{"do", "take quest"}, {"id", id}});
  Play(1);
  auto mainHeight = [] { return std::stof(Lua("return left.mMainTaskObj.SizeDelta.y")); };
  // The ring isn't switched off but moved far to the side, so an x of 1000 or more counts as gone.
  auto isRinged = [] {
    return Lua("return left.mTaskClickRoundEffectMain.Transform.LocalPosition.x < 1000") == "true";
  };
  const float unfolded = mainHeight();
  TapWhenFree(kQuestPage + "main");
  Play(1);
  EXPECT_FLOAT_EQ(mainHeight(), unfolded);
  EXPECT_TRUE(isRinged());
  const Vector2 list = PlaceOf(*Widget(kQuestPage + "TaskView")) - Vector2(80, 20);

  // Upwards by 70 folds the main row and takes its ring away; the longer way down brings both
  // back.
  Drag(list, list + Vector2(0, 70));
  Play(2);
  EXPECT_LT(mainHeight(), unfolded);
  EXPECT_FALSE(isRinged());
  Drag(list, list - Vector2(0, 200));
  Play(2);
  EXPECT_FLOAT_EQ(mainHeight(), unfolded);
  EXPECT_TRUE(isRinged());
}

TEST_F(LeftColumnTest, ALongListStaysUnderTheFingerWhileTheMainRowFolds) {
  constexpr int kStep = 5;
  Lua("for _, id in ipairs { 103, 104 } do QuestData.GetQuestItem(id).Type = 2 end");
  for (int id : {201, 103, 104, 102}) Order({{"do", "take quest"}, {"id", id}});
  Play(1);
  auto mainHeight = [] { return std::stof(Lua("return left.mMainTaskObj.SizeDelta.y")); };
  const float unfolded = mainHeight();
  const SceneObject& row = *Widget(kQuestPage + "TaskView/_Viewport/Content/201");
  Vector2 finger = PlaceOf(*Widget(kQuestPage + "TaskView")) - Vector2(80, 20);
  Press(finger);
  for (int frame = 0; frame < 10; ++frame) {
    const float before = PlaceOf(row).y;
    Slide(finger += Vector2(0, kStep), 1);
    // Folding moves the list's upper edge while the drag scrolls its rows, so the two must add up
    // to the 5 of the finger. The first three frames are left out while the drag gets under way.
    if (frame > 2) EXPECT_NEAR(PlaceOf(row).y, before + kStep, 0.1f) << frame;
  }
  EXPECT_LT(mainHeight(), unfolded);

  // The finger went up by 50 and now comes down by 100, enough to unfold the row; a height that
  // shrinks in between would be a flicker.
  for (int frame = 0; frame < 50; ++frame) {
    const float before = mainHeight();
    Slide(finger -= Vector2(0, 2), 1);
    EXPECT_GE(mainHeight(), before) << "it unfolds once";
  }
  EXPECT_FLOAT_EQ(mainHeight(), unfolded);

  while (mainHeight() == unfolded) Slide(finger += Vector2(0, 2), 1);
  // The frames right after the folding begins are checked, as a jump of the list would show there.
  for (int frame = 0; frame < 2; ++frame) {
    const float before = PlaceOf(row).y;
    Slide(finger += Vector2(0, 2), 1);
    EXPECT_NEAR(PlaceOf(row).y, before + 2, 0.1f) << frame;
  }
  const float released = PlaceOf(row).y;
  Release();
  Play(1);
  // The glide keeps the direction, and the main row must stay folded meanwhile.
  EXPECT_GT(PlaceOf(row).y, released) << "it goes on as the finger did";
  EXPECT_LT(mainHeight(), unfolded);
}

TEST_F(LeftColumnTest, AnActivityTakesTheColumnAndBringsItBack) {
  TapWhenFree(kColumn + "Image");
  Play(1);
  EXPECT_EQ(Lua("return left.mCanvasGroup.Alpha"), "0.0");
  RaiseEvent("StorageCurrActivity", "BagPanel:Show");
  EXPECT_FALSE(Widget(kTabs + "CurrentActivity"));
  // An activity brings the column back even though the player had put it away.
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Show");
  Play(2);
  EXPECT_EQ(Lua("return left.mCanvasGroup.Alpha"), "1.0");
  EXPECT_TRUE(Widget(kTabs + "CurrentActivity/Select"));
  EXPECT_THAT(TextAt(kTabs + "Task/TaskText"), testing::HasSubstr("f8e6d0")) << "light on dark";
  EXPECT_FALSE(Widget(kQuestPage + "main"));
  RaiseEvent("UniqueClearScreen");
  EXPECT_EQ(Lua("return left.mCanvasGroup.Alpha"), "0.0") << "it makes way as before";
  RaiseEvent("UniqueRestoreScreen");

  RaiseEvent("StorageCurrActivity", "KillStarPanel:Hide");
  EXPECT_FALSE(Widget(kTabs + "CurrentActivity"));
  EXPECT_TRUE(Widget(kQuestPage + "main"));
  TapWhenFree(kColumn + "Image");
  // The slide that hides the column is still running and must not win over the activity's showing.
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Show");  // while the column still slides
  Play(2);
  EXPECT_EQ(Lua("return left.mCanvasGroup.Alpha"), "1.0");
  EXPECT_TRUE(Widget(kTabs + "CurrentActivity/Select"));
}

TEST_F(LeftColumnTest, TheNewYearsTabCountsDownUntilTheEventEnds) {
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Show");
  Order({{"do", "new year boss"}, {"count", 4}});
  EXPECT_TRUE(Widget(kTabs + "CurrentActivity")) << "it leads back to the activity";
  // 24:00 is ahead at whatever hour the test runs, so there is a next time to count down to.
  Lua("GameData.mGameDataDic.NewYearBOSSEndTime = '2030-01-01 24:00' left.mNewYearBossTime = { '00:00', "
      "'24:00' }");
  TapWhenFree(kTabs + "NewYearAct");
  Play(1.5);
  const std::string page = kColumn + "ShortCut/SCRight/NewYear/";
  EXPECT_EQ(TextAt(page + "Title2"), "Bosses: 4");
  EXPECT_TRUE(TextAt(page + "Title3").starts_with("The next come in "));
  RaiseEvent("StorageCurrActivity", "KillStarPanel:Show");
  EXPECT_FALSE(Widget(page + "Title2")) << "it gives way to the activity";
  TapWhenFree(kTabs + "NewYearAct");
  EXPECT_TRUE(Widget(page + "Title2"));
  // Midnight at the day's start is past, which ends the event: its tab goes and the quests return.
  Lua("GameData.mGameDataDic.NewYearBOSSEndTime = '00:00'");
  EXPECT_TRUE(Await(kQuestPage + "main"));
  EXPECT_FALSE(Widget(kTabs + "NewYearAct"));
}

}  // namespace game
