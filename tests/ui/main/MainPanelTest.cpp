/*
 * Checks the main panel against the fixture's server: the role's frame, buffs, warnings of poor
 * ping readings, walks to an npc, gathering and the wedding drink. The gathering tests share one
 * path: a quest brings the button near a herb, a tap, countdown or shake starts, and Sent(881)
 * tells what the client reported. There {1} begins a gathering, {2, ...} finishes it with the herb
 * and the button's index, and {3} breaks it off. Sent hands over what has come since it was last
 * asked, so the order of its calls matters.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "engine/device/Phone.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/main/MainScreenTest.h"
#include "ui/panels/GUIManager.h"
#include "ui/widgets/pointer/UGUIEventListener.h"
#include "world/loading/SceneMode.h"

namespace game {

class MainPanelTest : public MainScreenTest {
 protected:
  static constexpr const char* kGatherButton = "MainPanel/content/CB/Gather/GatherBtn";

  void GoToTheHerbs() {
    Order({{"do", "take quest"}, {"id", 102}});
    // The role is set down beside a herb. A failed ASSERT leaves just this helper, and the calling
    // test goes on.
    Locate(kRole, {-4, 0, 13});
    ASSERT_TRUE(Await(kGatherButton));
  }
};

static const std::string kRoleFrame = "MainPanel/content/LT/Role/";

TEST_F(MainPanelTest, TheRolesFrameFollowsTheServerThroughDeathAndRevival) {
  // The 200 come on top of a maximum of 1000, so 300 of 1200 fills a quarter.
  Change(kRole, {{"Hp", 300}, {"MaxHpAdd", 200}, {"Mp", 5}, {"MaxMp", 20}});
  EXPECT_EQ(TextAt(kRoleFrame + "Hp/HpText"), "300/1200");
  EXPECT_FLOAT_EQ(FillAt(kRoleFrame + "Hp/RoleHpFill"), 0.25f);
  EXPECT_EQ(TextAt(kRoleFrame + "Mp/MpText"), "5/20");

  // A dead role shows 0 even though the server still says 7.
  Change(kRole, {{"Dead", 1}, {"Hp", 7}});
  EXPECT_EQ(TextAt(kRoleFrame + "Hp/HpText"), "0/1200");
  ASSERT_TRUE(Await("RevivePanel/Window/Revive"));
  TapWhenFree("RevivePanel/Window/Revive");
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("RevivePanel"); }));
  Play(0.2);
  EXPECT_EQ(TextAt(kRoleFrame + "Hp/HpText"), "1000/1200");

  Change(kRole, {{"Dead", 1}});
  ASSERT_TRUE(Await("RevivePanel/Window/Jump/1"));
  TapWhenFree("RevivePanel/Window/Jump/1");
  EXPECT_TRUE(Await("ForgePanel")) << "what helps the next time";
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("RevivePanel"); }));

  Change(kRole, {{"GuildGuid", 0}, {"Dead", 1}});
  TapWhenFree("RevivePanel/Window/Jump/3");
  EXPECT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("RevivePanel"); }));
  EXPECT_TRUE(Await("GuildListPanel/Window"));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MainPanelTest, ABuffShowsItsStacksAndWhileHeldItsTip) {
  // The buff runs for a time, so the server's clock has to be known first.
  ASSERT_TRUE(PlayUntil([] { return TimeSyncManager::Instance->RecievedServerTime(); }));
  Order(
      {{"do", "buff"}, {"id", Id(kRole)}, {"buff", 30000001}, {"seconds", 600}, {"stacks", 3}, {"uid", 55}});
  ASSERT_TRUE(Await(kRoleFrame + "Buff/55"));
  EXPECT_EQ(TextAt(kRoleFrame + "Buff/55/_Layer"), "3");
  SceneObject& icon = *Widget(kRoleFrame + "Buff/55/_Icon");
  // The listener is called directly: true begins the press and false ends it, and the tip must
  // live just that long.
  UGUIEventListener::Get(icon).onPress(&icon, true);
  EXPECT_NE(TextAt(kRoleFrame + "Buff/RoleBuffDescBg/BuffDesc"), "");
  UGUIEventListener::Get(icon).onPress(&icon, false);
  EXPECT_FALSE(Widget(kRoleFrame + "Buff/RoleBuffDescBg"));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MainPanelTest, ThreePoorReadingsInARowWarnOnce) {
  auto& tips = Heard("TipsPanel_ShowTip");
  // Pairs of a reading and the tips so far. Two 1s are cut off by the 2, the third 1 after it
  // brings the tip, and the later ones add none.
  for (auto [reading, warnings] :
       {std::pair(1, 0), {1, 0}, {2, 0}, {1, 0}, {1, 0}, {1, 1}, {1, 1}, {1, 1}, {1, 1}}) {
    GameTools::mPing = reading;
    Lua("panels:GetView('MainPanel'):CheckSystemState()");
    EXPECT_EQ(tips.size(), warnings);
  }
}

TEST_F(MainPanelTest, ATappedNpcIsWalkedToAsItsScriptAsks) {
  NpcObject& npc = AddNpc(10, kGatekeeper, {10, 0, 30});
  // The expected text joins type, npc and panel of the walk, so an empty panel leaves a space at
  // the end; an empty text means no walk at all.
  const std::pair<Json, const char*> cases[] = {
      {{{"HandleType", 0}}, "5 2002 "},
      {{{"HandleType", 4}}, "9 0 "},
      {{{"Script", "AdventureManualDelegaNpc"}}, "6 0 AdventureManualDeletaPanel"},
      {{{"Script", "Mounts"}}, ""},
      {{{"Script", "FunctionNpc"}, {"NpcType", 222}}, ""}};
  for (const auto& [properties, request] : cases) {
    Change(10, properties);
    // Without this the walk of the case before would stand for a click that starts none.
    Lua("FindPathManager.Instance:ClearCSFindPathData()");
    RaiseEvent("ClickNpc", Value(&npc));
    EXPECT_EQ(Lua("local walk = FindPathManager.Instance.mCurrFindPathInfo "
                  "return walk and table.concat({ walk.type, walk.npcId, walk.panel }, ' ')"),
              request);
  }
}

int HiddenHerbs() {
  auto herbs = UnitObjectManager::Instance->FindUnitObjectsByConfigId(2301).value();
  return std::ranges::count_if(herbs, [](auto& herb) { return !herb->SelfVisible(); });
}

TEST_F(MainPanelTest, HerbsAreGatheredByTapOrCountdownAndEachComesBack) {
  GoToTheHerbs();
  TapWhenFree(kGatherButton);
  ASSERT_TRUE(PlayUntil([&] { return HiddenHerbs() == 1; }));
  Play(0.2);
  EXPECT_EQ(Sent(881), (std::vector<Json>{{1}, {2, 10, 2301, 0}}));

  Lua("panels:GetView('MainPanel').mDelay = 1");  // the second is done while the first is still hidden
  Locate(kRole, {-7, 0, 16});
  ASSERT_TRUE(PlayUntil([&] { return HiddenHerbs() == 2; }));
  EXPECT_TRUE(PlayUntil([&] { return HiddenHerbs() == 0; }));
  EXPECT_FALSE(Widget(kGatherButton));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MainPanelTest, OneTapGathersOneHerbHoweverLateTheServerAnswers) {
  GoToTheHerbs();
  TapWhenFree(kGatherButton);
  ASSERT_TRUE(PlayUntil([] { return Units().GetGathering(); }));
  // The server falls silent once the gathering runs, so the client hides the herb on its own and
  // mustn't begin the next one while it waits.
  Order({{"do", "silent"}, {"on", true}});
  ASSERT_TRUE(PlayUntil([] { return HiddenHerbs() == 1; }));
  Play(4);
  EXPECT_EQ(HiddenHerbs(), 1);
}

TEST_F(MainPanelTest, AStepBreaksAGatheringOff) {
  // Five seconds keep the gathering running until the step comes.
  Lua("QuestCriteriaData.GetQuestCriteriaItem(10201).GatherTime = 5");
  GoToTheHerbs();
  const auto gatherAndStep = [&] {
    TapWhenFree(kGatherButton);
    EXPECT_TRUE(PlayUntil([] { return Role().AnimatorComponent->isGather() && Units().GetGathering(); }));
    Press({180, 160});
    Slide({180, 240});
    Play(0.3);
    Release();
  };
  gatherAndStep();
  Play(2);
  EXPECT_EQ(Sent(881), (std::vector<Json>{{1}, {3}}));
  gatherAndStep();
  // The break of the old gathering must not end the new one, which with its five seconds is still
  // running at the end.
  TapWhenFree(kGatherButton);  // at once
  Play(2);
  EXPECT_EQ(Sent(881), (std::vector<Json>{{1}, {3}, {1}}));
  EXPECT_TRUE(Units().GetGathering());
}

TEST_F(MainPanelTest, WhoFallsGathersNothing) {
  GoToTheHerbs();
  TapWhenFree(kGatherButton);
  ASSERT_TRUE(PlayUntil([] { return Units().GetGathering(); }));
  Change(kRole, {{"Dead", 1}});
  Play(5);
  EXPECT_EQ(Sent(881), (std::vector<Json>{{1}, {3}}));
  EXPECT_FALSE(Widget(kGatherButton));
}

TEST_F(MainPanelTest, AChoiceOfButtonsRingsTheRightOneAndReportsTheTappedOne) {
  // Index 1 is the second button, as the names 0 and 1 count from zero.
  Lua("local goal = QuestCriteriaData.GetQuestCriteriaItem(10201) "
      "goal.btnListStr, goal.NeedGatherIndex = 'Hud_PickUp01,Hud_PickUp01', 1");
  Order({{"do", "take quest"}, {"id", 102}});
  Locate(kRole, {-4, 0, 13});
  const std::string buttons = "MainPanel/content/CB/Gather/GatherBtnList/";
  ASSERT_TRUE(Await(buttons + "1/effect"));
  EXPECT_FALSE(Widget(buttons + "0/effect"));
  Play(5);
  EXPECT_EQ(Sent(881), std::vector<Json>()) << "no countdown chooses for the player";
  Order({{"do", "silent"}, {"on", true}});
  TapWhenFree(buttons + "1");
  AddNpc(10, 2301, Role().Position());  // nearer than the other, before the server answers
  Play(1.5);
  Order({{"do", "silent"}, {"on", false}});
  Change(kRole, {{"Gathering", 1}});
  RaiseEvent("QuestMainLeftRefresh");  // another quest has changed meanwhile
  Play(4);
  // No {1} is here, as the tap fell into the silent time; the last 1 is the tapped button.
  EXPECT_EQ(Sent(881), (std::vector<Json>{{2, 10, 2301, 1}}));
}

TEST_F(MainPanelTest, WhatIsGivenUpOrGoneBeforeTheServerAnswersIsntGathered) {
  Order({{"do", "take quest"}, {"id", 102}});
  // Three things that may happen between the tap and the server's answer: the role goes elsewhere,
  // the herb goes, or a step breaks the pose.
  const std::function<void()> turns[] = {
      [&] {
        Locate(kRole, {-7, 0, 16});
      },  // to another herb
      [&] { Remove(10); },
      [&] {
        Change(kRole, {{"ActionState", 5}});
        EXPECT_TRUE(PlayUntil([] { return Role().AnimatorComponent->isGather(); }));
        Play(0.5);  // well into the pose
        Press({180, 160});
        Slide({180, 240});
        Play(0.3);
        Release();
        Change(kRole, {{"ActionState", 0}});
      }};
  for (const std::function<void()>& turn : turns) {
    Locate(kRole, {-4, 0, 13});
    // The second turn takes herb 10 away, so it is put back for the third.
    if (!Find(10)) AddNpc(10, 2301, {-4, 0, 13});
    Play(1);
    ASSERT_TRUE(Await(kGatherButton));
    // Drops what was sent before the tap, so that at(0) below is the first message after the
    // silence.
    Sent(881);
    Order({{"do", "silent"}, {"on", true}});
    TapWhenFree(kGatherButton);
    turn();
    Order({{"do", "silent"}, {"on", false}});
    // The answer comes now, too late, and the client has to take the gathering back.
    Change(kRole, {{"Gathering", 1}});
    Play(1.5);
    EXPECT_EQ(Sent(881).at(0), Json::array({3})) << "turn " << &turn - turns;
  }
}

TEST_F(MainPanelTest, WhatComesNearerHasItsOwnButtons) {
  Lua("local pond = QuestCriteriaData.GetQuestCriteriaItem(20401) "
      "pond.btnListStr, pond.Position = 'Hud_Fishing,Hud_PickUp01', Vector3(-4, 0, 13)");
  Order({{"do", "take quest"}, {"id", 102}});
  Order({{"do", "take quest"}, {"id", 204}});
  // The role stands at the herb first, so that its single button is there before the pond's two
  // take over.
  Locate(kRole, {-7, 0, 16});
  ASSERT_TRUE(Await(kGatherButton));
  Locate(kRole, {-4, 0, 13});
  EXPECT_TRUE(Await(kGatherButton + std::string("List/1")));
  Play(4);
  EXPECT_EQ(Sent(881), std::vector<Json>()) << "the herb's countdown doesn't choose one";
}

TEST_F(MainPanelTest, WhoShakesThePhoneGathersThoughHeShakesOn) {
  Lua("QuestCriteriaData.GetQuestCriteriaItem(10201).GatherIsShake = 1");
  Phone::acceleration = {1, 0, 0};  // at rest, on its side
  Order({{"do", "take quest"}, {"id", 102}});
  Locate(kRole, {-4, 0, 13});
  ASSERT_TRUE(Await("MainPanel/content/CB/Gather/YaoyiyaoDi"));
  Play(0.5);
  EXPECT_EQ(Sent(881), std::vector<Json>());
  const auto shakeUntil = [this](const auto& condition) {
    return PlayUntil([&] {
      const bool isDone = condition();
      // y jumps between 0 and 1.5 when the condition is asked, which changes the acceleration's
      // length between 1 and about 1.8; held still, as before, it counts as no shake.
      if (!isDone) Phone::acceleration.y = Phone::acceleration.y > 0 ? 0 : 1.5f;
      return isDone;
    });
  };
  EXPECT_TRUE(shakeUntil([] { return HiddenHerbs() == 1; }));
  Play(0.2);
  EXPECT_EQ(Sent(881), (std::vector<Json>{{1}, {2, 10, 2301, 0}}));
  EXPECT_TRUE(shakeUntil([] { return HiddenHerbs() == 2; }));
  Play(2);
  EXPECT_FALSE(GameTools::mShakeDeviceDelegate) << "nothing is left to gather";
}

TEST_F(MainPanelTest, AWeddingsDrinkIsOfferedAtItsTableAndRunsItsTime) {
  auto& notices = Heard("MarryDrinkToLua");
  Lua("MarryData.GetMarryDrinkList()[1].Address = Vector3(10, 0, 10)");
  const std::string button = "MainPanel/content/CC/MarryDrinkBtn", bar = "MainPanel/content/CB/MarryDrink";
  Play(1);
  EXPECT_FALSE(Widget(button));
  // The place alone isn't enough: the button appears when the scene becomes a wedding.
  RaiseEvent("SwitchScene", ToValue(SceneMode::MarryScene));
  ASSERT_TRUE(Await(button));
  ASSERT_TRUE(PlayUntil([] { return TimeSyncManager::Instance->RecievedServerTime(); }));
  TapWhenFree(button);
  EXPECT_TRUE(Widget(bar) && !Widget(button));
  ASSERT_TRUE(PlayUntil([&] { return !Widget(bar); }));
  // However many frames the bar ran, the drink is told and sent once.
  EXPECT_EQ(notices.size(), 1);
  EXPECT_EQ(Sent(553), (std::vector<Json>{{0, 4}}));
  ASSERT_TRUE(Await(button));
  RaiseEvent("SwitchScene", ToValue(SceneMode::NormalScene));
  Play(1);
  EXPECT_FALSE(Widget(button));
}

}  // namespace game
