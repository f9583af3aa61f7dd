/*
 * Plays the fight panel as thumbs would and checks what comes of it: the messages to the server,
 * the widgets on show, and the state of the role and the camera. A test sets the situation through
 * server orders, property changes or raised events, then taps, presses or drags at a widget's
 * place, lets frames pass and reads the outcome. Sent and Told use up the messages they return, so
 * a bare Sent call clears earlier ones before the step that counts. What takes the server or a
 * timer is awaited with PlayUntil or Await.
 */
#include "input/FightPanelTest.h"

#include "AllocationCount.h"
#include "Lua.h"
#include "actions/movement/MoveComponent.h"
#include "app/timing/TimerManager.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "input/fight_overlay/JoyStickOtherPanel.h"
#include "input/role_control/RoleControlManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/learning/SkillInfoData.h"
#include "skills/tables/learning/SkillPanelRows.h"
#include "units/shared/Surroundings.h"

namespace game {

// The parameter is the number of frames in a second, so the same touches are played with long
// frames and with short ones.
class TwoThumbsTest : public FightPanelTest, public testing::WithParamInterface<int> {
 protected:
  // Hold(2) is 60 frames of 1/30 second or 120 frames of 1/60. The cast to int drops any part of a
  // frame that is left over.
  void Hold(double seconds) { Frames(int(seconds * GetParam()), 1.0 / GetParam()); }
};

TEST_P(TwoThumbsTest, OneSteersWhileTheOtherHoldsTheAttack) {
  // The result is dropped on purpose: motion reports from before the touch would otherwise be
  // counted among the walks below.
  Sent(kMotion);
  const Vector3 start = Role().Position();
  Pointer::Press(kLeft, At("Joystick"));
  Hold(0.1);
  Pointer::Move(kLeft, At("Joystick") + Vector2(0, 80));
  Frame(1.0 / GetParam());
  EXPECT_TRUE(RoleControlManager::Instance->mIsPress) << "in the frame of the touch";
  Hold(1);
  EXPECT_GT(Role().Position().z, start.z + 2);
  const Json walks = Sent(kMotion);
  ASSERT_GT(walks.size(), 5u);
  // A motion report begins with 1 while the role walks and with 0 when it stops, so a 0 here would
  // mean that the walk was interrupted.
  for (const Json& walk : walks) EXPECT_EQ(walk[0], 1);

  AddNpc(11, kPost, Role().Position() + Vector3(0, 0, 3), {{"Hp", 9000}, {"MaxHp", 9000}});
  Pointer::Press(kRight, At("RB/RB/Attack"));
  Hold(3);
  Pointer::Release(kRight);
  // A set of skill ids, so a skill that is cast repeatedly counts once: three entries mean three
  // different skills of the chain, not three blows of one.
  std::set<int64_t> blows;
  for (const Json& cast : Sent(kUseSkill)) blows.insert(cast[0].get<int64_t>());
  EXPECT_GE(blows.size(), 3u) << "of the chain";

  // With the attack released but the stick still held, the role gets time to walk again. Clearing
  // the reports only then leaves little but walking ahead of the stop.
  Hold(2);
  Sent(kMotion);
  Pointer::Release(kLeft);
  Hold(1);
  std::vector<Json> stops = Sent(kMotion);
  // Cuts the walking reports that were still sent ahead of the stop: reports beginning 1, 1, 0, 0
  // become 0, 0. A walk after the first stop would stay in the list and fail the count below.
  stops.erase(stops.begin(), std::ranges::find_if(stops, [](const Json& report) { return report[0] != 1; }));
  ASSERT_EQ(stops.size(), 2u);  // one for the release, which the idle state repeats as it begins
  EXPECT_EQ(stops[0][0], 0);
  EXPECT_EQ(stops[1], stops[0]);
}

INSTANTIATE_TEST_SUITE_P(FramesASecond, TwoThumbsTest, testing::Values(30, 60));

class FrameRatesTest : public FightPanelTest, public testing::WithParamInterface<double> {
 protected:
  // The constructor runs before SetUp, so the panel already opens by this clock. At 0.5 the clock
  // shows half of mNow, and a frame seems half as long to the game.
  FrameRatesTest() {
    Time::UseClock([this] { return mNow * GetParam(); });
  }
  // Makes up for the slowed clock: at 0.5, PlayOn(2) calls Play(4), which the game's clock shows
  // as 2 seconds. Times that a cooldown is measured against need this instead of Play.
  void PlayOn(double seconds) { Play(seconds / GetParam()); }
};

INSTANTIATE_TEST_SUITE_P(ShareOfTheUsualFrame, FrameRatesTest, testing::Values(1, 0.5));

TEST_P(FrameRatesTest, AnAimedSkillCarriesItsPointUnlessItIsCancelled) {
  const Vector2 button = At("RB/RB/Skill3");
  // Letting go over the cancel mark ends the aim without a cast and hides the mark. The second
  // drag must then work as if nothing had happened.
  Drag(button, At("RB/StickCancel"));
  EXPECT_EQ(Told(kUseSkill), "[]");
  EXPECT_FALSE(Shows("RB/StickCancel"));
  Drag(button, button + Vector2(0, 92));
  const Json casts = Sent(kUseSkill);
  ASSERT_EQ(casts.size(), 1u);
  EXPECT_EQ(casts[0][0], kRisingGust);
  // The role begins at z = 10, so the point has to lie more than 3 units ahead of it. The effect
  // awaited below must appear at such a point, too, not at the role.
  EXPECT_GT(casts[0][7], 13);  // the point's z
  ASSERT_TRUE(PlayUntil([] { return !Shown("Skill/Gust").empty(); }));
  EXPECT_GT(Shown("Skill/Gust")[0]->GetTransform().Position().z, 13);
}

TEST_P(FrameRatesTest, ACooldownShowsBlocksAndSurvivesAChangeOfGenre) {
  // A minute is far longer than the test plays, so the cooldown can't run out by itself. Switching
  // the genre away and back must bring its widget back on the same slot.
  Order({{"do", "cooldown"}, {"type", kFireFan}, {"milliseconds", 60000}});
  Change(kRole, {{"CurSkillCategory", 2}});
  Change(kRole, {{"CurSkillCategory", 1}});
  PlayOn(2);
  EXPECT_TRUE(Shows("RB/RB/Skill2/CD/CD_20010122/CDImage1"));
  Tap(At("RB/RB/Skill2"));
  EXPECT_EQ(Told(kUseSkill), "[]");
  // The neighbouring slot still casts, which shows that the cooldown blocks its own skill and not
  // the whole panel.
  Tap(At("RB/RB/Skill1"));
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], kWhirlwind);

  // Just before the clock of the cooldowns wraps.
  RaiseEvent("Role_SkillCD", ValueList{kRisingGust, 9999.0f, 10004.0f, 5.0f});
  // The cooldown runs from 9999 to 10004, which is 5 seconds. After 4.5 it must still hold, and
  // after 5.5 it must be over. CheckSkillInCD counts slots from 0, so 2 is the button Skill3.
  PlayOn(4.5);
  EXPECT_TRUE(Panel().CheckSkillInCD(2));
  PlayOn(1);
  EXPECT_FALSE(Panel().CheckSkillInCD(2));
}

TEST_P(FrameRatesTest, AReadyLockOpensOnTheServersAnswer) {
  // The lock effects are keyed by the button's number, 4, while GetSkillIdByIndex below counts
  // from 0 and takes 3 for the same button.
  EXPECT_TRUE(Panel().mLockEffectDic.contains(4));
  Tap(At("RB/RB/Skill4"));
  // The tap only asks the server, naming the slot. The skill is there some frames later, hence the
  // wait before the lock is checked.
  EXPECT_EQ(Told(513), "[[4]]");
  EXPECT_TRUE(PlayUntil([] { return Panel().GetSkillIdByIndex(3) == 20010124; }));
  EXPECT_FALSE(Shows("RB/RB/Skill4/Lock"));
  EXPECT_TRUE(Panel().mLockEffectDic.empty());
}

TEST_F(FightPanelTest, AChainOfPassiveSkillsEndsWhereItMeetsItself) {
  // The rows are linked into a ring: Whirlwind leads to FireFan, that to RisingGust, and that back
  // to FireFan. A walk that didn't notice the repeat would never end.
  SkillInfoData::GetSkillInfo(kWhirlwind)->NextSkillId = kFireFan;
  SkillInfoData::GetSkillInfo(kFireFan)->NextSkillId = kRisingGust;
  SkillInfoData::GetSkillInfo(kRisingGust)->NextSkillId = kFireFan;
  std::vector<int64_t> skills{kFireFan};
  Panel().GetPassiveSkill(kWhirlwind, skills);
  // The first entry is the one the list held beforehand. It doesn't stop the walk, which appends
  // FireFan and RisingGust and ends on meeting FireFan again. The skill it starts from isn't
  // added.
  EXPECT_EQ(skills, std::vector({kFireFan, kFireFan, kRisingGust}));
}

TEST_F(FightPanelTest, AScriptStartsACooldown) {
  // The script's table arrives as the event's arguments: skill, start, end and length. Only the
  // slot of the named skill, index 1, may go into cooldown.
  Lua("ClientEventManager.Instance:DispatchEvent('Role_SkillCD', {20010122, 0, 9, 9})");
  EXPECT_TRUE(Panel().CheckSkillInCD(1));
  EXPECT_FALSE(Panel().CheckSkillInCD(0));
}

TEST_F(FightPanelTest, TheRollUsesAChargeTheJumpNeedsStaminaAndThePadTurnsTheCamera) {
  for (const char* left : {"2", "1"}) {
    Tap(At("RB/RB/Skill6"));
    Play(1);
    EXPECT_TRUE(Says("RB/RB/Skill56Num/Text") == left && Shows("RB/RB/Skill6/Skill56CD")) << left;
  }
  Play(1);

  // Heard gives a reference to a list that goes on filling, so it is fetched before the tap whose
  // tip it has to catch. Comparing the whole list also rules out a second tip.
  std::vector<std::string>& tips = Heard("TipsPanel_ShowTip");
  Change(kRole, {{"Stamina", 4}});
  Tap(At("RB/RB/Jump"));
  EXPECT_EQ(tips, std::vector<std::string>{"Not enough stamina."});
  // 4 was too little and 5 is enough, which pins the price of a jump from both sides.
  Change(kRole, {{"Stamina", 5}});
  Play(0.5);
  Tap(At("RB/RB/Jump"));
  EXPECT_EQ(Role().MoveComponent->mIsJump, ClientConstDefine::STEP_1);

  Transform& camera = CameraManager::Instance->mCurrentCamera->GetTransform();
  const Vector3 view = camera.Forward();
  Drag({600, 450}, {800, 450});
  // The dot product of two directions is the cosine of the angle between them. Below 0.99 the
  // camera has turned by more than about 8 degrees.
  EXPECT_LT(glm::dot(view, camera.Forward()), 0.99f);
}

TEST_F(FightPanelTest, HitsCountAsAComboAndFillTheAngerThatTheAngerSkillSpends) {
  AddNpc(11, kPost, {10, 0, 12}, {{"Hp", 9000}, {"MaxHp", 9000}});
  Press(At("RB/RB/Attack"));
  // The attack stays pressed from here until the mask is gone, so the anger is seen on its way, at
  // 30%, and then full.
  ASSERT_TRUE(
      PlayUntil([] { return Shows("RB/RB/Skill11") && Says("RB/RB/Skill11/Mask/RateText") == "30%"; }));
  EXPECT_TRUE(Await("JoyStickOtherPanel/RT/Combo/Combo"));
  ASSERT_TRUE(PlayUntil([] { return !Shows("RB/RB/Skill11/Mask"); }));
  Release();
  EXPECT_TRUE(PlayUntil([] { return !Widget("JoyStickOtherPanel/RT/Combo/Combo"); }));
  EXPECT_TRUE(Shows("RB/RB/Skill11/mask11/imgSkill11/EffectLoop"));
  // Clears the blows of the held attack, or the first cast read below would be one of them.
  Sent(kUseSkill);
  Tap(At("RB/RB/Skill11"));
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], 20010131);
  EXPECT_TRUE(PlayUntil([] { return Shows("RB/RB/Skill11/Mask"); }));
}

TEST_F(FightPanelTest, TheAngerOfTheLastFightIsOfferedAsTheNextOneBegins) {
  Change(kRole, {{"Ang", 100}});
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_FALSE(Shows("RB/RB/Skill11"));
  // Full anger alone doesn't show the button after a change of scene. It appears when LogicState
  // turns to 1, as the fight begins.
  Change(kRole, {{"LogicState", 1}});
  EXPECT_TRUE(Shows("RB/RB/Skill11"));
}

TEST_F(FightPanelTest, ABossesBannerAndWarningComeEachTime) {
  RaiseEvent("MainPanel_ComboMsg");
  ASSERT_TRUE(Await("JoyStickOtherPanel/CB"));
  Frame();
  // The second round shows that taking the banner and the warning away leaves them able to come
  // again. Both are up 1 second after their events and gone after 3.
  for (int time = 1; time <= 2; ++time) {
    RaiseEvent("EnemyBigSkill", kStomp);
    RaiseEvent("EnemyDBM", ValueList{kStomp, ""});
    Play(1);
    EXPECT_TRUE(Widget("JoyStickOtherPanel/LT/EnemySkillName/UI_boss_skilltext")) << time;
    EXPECT_EQ(TextAt("JoyStickOtherPanel/CB/DBM/Text"), "Beware of the stomp!");
    Play(2);
    EXPECT_FALSE(Widget("JoyStickOtherPanel/LT/EnemySkillName/UI_boss_skilltext"));
    EXPECT_FALSE(Widget("JoyStickOtherPanel/CB/DBM"));
  }
}

TEST_F(FightPanelTest, WhatComesAnewStaysForItsOwnTime) {
  RaiseEvent("MainPanel_ComboMsg");
  ASSERT_TRUE(Await("JoyStickOtherPanel/CB"));
  Frame();
  const std::string other = "JoyStickOtherPanel/", names = other + "LT/EnemySkillName/";
  auto shown = [&] {
    return std::array{bool(Widget(other + "CB/DBM")), bool(Widget(names + "UI_boss_skilltext")),
                      bool(Widget(names + "SmallSkill")), Shows("RB/RB/Skill3/High")};
  };
  // The events come at 1.2 and 2.4 seconds, and the looks at 4.2 and 7.2. Were the first round's
  // timers still running, they would have removed things by the first look. The second look is 4.8
  // seconds after the last events.
  for (int time = 0; time < 2; ++time) {
    Play(1.2);
    for (const char* event : {"EnemyBigSkill", "EnemySmallSkill"}) RaiseEvent(event, kStomp);
    RaiseEvent("EnemyDBM", ValueList{kStomp, ""});
    RaiseEvent("Role_Muti_Skill", ValueList{kRisingGust, kFireFan, ToValue(Role().Ident())});
  }
  Play(1.8);  // since the first 3, since the second not yet 2
  EXPECT_EQ(shown(), (std::array{true, true, true, true}));
  Play(3);
  EXPECT_EQ(shown(), (std::array{false, false, false, false}));
}

TEST_F(FightPanelTest, ATapDrinksAPotionAndAnEmptyButtonOffersTheChoice) {
  EXPECT_EQ(Says("RB/RB2/Skill9/CountDi/Count"), "5");
  Tap(At("RB/RB2/Skill9"));
  ASSERT_TRUE(PlayUntil([] { return Says("RB/RB2/Skill9/CountDi/Count") == "4"; }));
  EXPECT_EQ(Role().DataObject()->QueryPropInt64("Hp"), 1000);
  EXPECT_TRUE(Await("JoyStickPanel/RB/RB2/Skill9/CD/CD_9999998"));
  std::vector<std::string>& tips = Heard("TipsPanel_ShowTip");
  Play(0.2);
  // The potion is still cooling down, yet the one tip is about the full health that the first
  // potion brought.
  Tap(At("RB/RB2/Skill9"));
  EXPECT_EQ(tips, std::vector<std::string>{"Your health is full."});

  Tap(At("RB/RB2/Skill10"));
  TapWhenFree("MedicinePanel/Window/Potion1/Choose");
  // The potion is chosen before the role is given any of 500011. With two in the bag the slot must
  // drop its Add sign without another tap.
  Order({{"do", "give"}, {"item", 500011}, {"amount", 2}});
  EXPECT_FALSE(Shows("RB/RB2/Skill10/Add"));
}

// The session logs each step between two servers as an error.
class FightPanelBetweenServersTest : public FightPanelTest {
 protected:
  // Leaves out the base fixture's demand that Errors() be empty, which the change of servers can't
  // meet.
  void TearDown() override {}

  bool GoToFightServer() {
    constexpr int kCrossHelp = 457, kThere = 0;
    // The fight server has to admit the role before the first server sends the client over, and
    // both must name the same pass. The list gets only a pointer; the fixture owns mFight.
    mServers.push_back(&mFight);
    mFight.Do({{"do", "admit"}, {"account", "Ninja"}, {"string", "fight-pass"}, {"role", "Kaito"}});
    mServer.Do({{"do", "custom"},
                {"id", kCrossHelp},
                {"arguments", {kThere, "127.0.0.1", mFight.textPort, "fight-pass", 3}}});
    return PlayUntil([] { return !Shows("RB/RB2"); });
  }

  PlayServer mFight{"Kaito"};
};

TEST_F(FightPanelBetweenServersTest, APotionIsReadyForWhoIsLedBackFromALostFightServer) {
  Tap(At("RB/RB2/Skill9"));
  ASSERT_TRUE(Await("JoyStickPanel/RB/RB2/Skill9/CD/CD_9999998"));
  ASSERT_TRUE(GoToFightServer());
  // Refusing comes before dropping, so that the fight server turns the client away when it tries
  // to return, and the way back leads to the first server.
  mFight.Do({{"do", "refuse"}, {"on", true}});
  mFight.Do({{"do", "drop"}});
  // Called for its effect: it uses up the earlier arrival, so that the wait below answers to a new
  // one.
  EnteredScene();
  ASSERT_TRUE(PlayUntil([&] { return Shows("RB/RB2") && EnteredScene(); }));
  EXPECT_TRUE(PlayUntil([&] { return Says("RB/RB2/Skill9/CountDi/Count") == "4"; }));
  EXPECT_FALSE(Widget("JoyStickPanel/RB/RB2/Skill9/CD/CD_9999998"));
}

// It knows only the role that was sent there.
TEST_F(FightPanelBetweenServersTest, WhoLogsOutThereComesToTheLogin) {
  ASSERT_TRUE(GoToFightServer());
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  TapWhenFree("MainPanel/content/RT/Menu/Menu_LogOut");
  TapWhenFree("MessageBoxPanel/Window/Ok");
  EXPECT_TRUE(Await("LoginPanel"));
}

TEST_F(FightPanelTest, WhoHasFallenKeepsHisPotion) {
  Change(kRole, {{"Dead", 1}, {"Hp", 0}});
  // Calls the button's handler directly, so that the handler itself has to turn down a dead role,
  // whatever lies over the button.
  Lua("GUIManager.Instance:GetView('JoyStickPanel'):OnClickMedicine1(nil)");  // which isn't always covered
  Play(0.5);
  EXPECT_EQ(Says("RB/RB2/Skill9/CountDi/Count"), "5");
}

TEST_F(FightPanelTest, AHeldPotionButtonLetsThePlayerSortItsPotions) {
  Order({{"do", "give"}, {"item", 500012}, {"amount", 2}});
  EXPECT_EQ(Says("RB/RB2/Skill9/CountDi/Count"), "5");
  Press(At("RB/RB2/Skill9"));
  ASSERT_TRUE(Await("MedicinePanel/Window/Potion2"));
  Release();
  const std::string row = "MedicinePanel/Window/Potion";
  // The button serves the potion in the first row. Moving the second row's potion there changes
  // the count from 5 to 2, the amount just given.
  Drag(PlaceOf(*Widget(row + "2/Icon/500012")), PlaceOf(*Widget(row + "1/Icon/500001")));
  EXPECT_TRUE(PlayUntil([] { return Says("RB/RB2/Skill9/CountDi/Count") == "2"; }));
  EXPECT_EQ(TextAt(row + "1/Name"), "Great Red Medicine (2)");
}

TEST_F(FightPanelTest, AHeldBuffTellsWhatItDoes) {
  AddBuff(kRole, kChill, 77, {{"stacks", 2}});
  ASSERT_TRUE(Await("JoyStickPanel/RB/RB/Buff/77"));
  EXPECT_EQ(Says("RB/RB/Buff/77/_Layer"), "2");
  Press(At("RB/RB/Buff/77"));
  EXPECT_EQ(TextAt("JoyStickPanel/RB/RB/Buff/77/BuffDescBg/BuffName"), "Chill");
  Release();
  EXPECT_FALSE(Shows("RB/RB/Buff/77/BuffDescBg"));
}

TEST_F(FightPanelTest, AFollowUpIsReleasedByItsHighlight) {
  AddNpc(11, kPost, {10, 0, 15}, {{"Hp", 9000}, {"MaxHp", 9000}, {"Force", 2}});
  const Vector2 button = At("RB/RB/Skill3");
  Drag(button, button + Vector2(0, 92));
  ASSERT_TRUE(PlayUntil([] { return Shows("RB/RB/Skill3/High"); }));
  // Clears the cast of the drag, so that the next one read is the follow-up. It is the highlighted
  // skill, not the slot's own, and it carries the struck target's id.
  Sent(kUseSkill);
  Tap(button);
  const Json followUp = Sent(kUseSkill).at(0);
  EXPECT_EQ(followUp[0], kFireFan);
  EXPECT_EQ(followUp[8], Id(11));
  EXPECT_FALSE(Shows("RB/RB/Skill3/High"));
}

TEST_F(FightPanelTest, ACarriedCrateIsThrownFromTheAttacksPlace) {
  AddNpc(11, kCrate, {10, 0, 11});
  Change(kRole, {{"CarryObject", Id(11)}});
  EXPECT_FALSE(Shows("RB/RB/Attack"));
  Role().isLiftState = true;
  Tap(At("RB/RB/ThrowBtn"));
  EXPECT_EQ(Sent(467).at(0)[1], Id(11));
  EXPECT_TRUE(Shows("RB/RB/Attack"));
}

TEST_F(FightPanelTest, InABellBattleTheServerHandsOutTheSkills) {
  const Json record{{"id", Id(kRole)}, {"record", "small_fight_skill_rec"}};
  // Adds the id and the record's name to every command. The command is taken by value, as update
  // changes it.
  auto order = [&](Json command) { command.update(record), Order(command); };
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", SceneMode::SmallBattReal}}}}));
  order({{"do", "rows"}, {"rows", {{kFireFan, 1}, {kWhirlwind, 3}}}});
  EXPECT_FALSE(Shows("RB/RB/Attack"));
  // The second row's skill lands on Skill1 with its 3 as the text, and the first row's skill on
  // Skill5.
  EXPECT_EQ(Says("RB/RB/Skill1/Main_BtnSkill2/Text"), "3");
  AwaitButtons();
  Tap(At("RB/RB/Skill5"));
  EXPECT_EQ(Sent(kUseSkill).at(0)[0], kFireFan);
  order({{"do", "cell"}, {"row", 1}, {"column", 0}, {"value", 0}});
  EXPECT_FALSE(Shows("RB/RB/Skill1/mask1/imgSkill1"));

  Change(kRole, {{"CantUseSkill", 1}});
  order({{"do", "cell"}, {"row", 0}, {"column", 0}, {"value", kVanish}});
  for (int level : {0, 1}) {  // of the passive skill by which it ignores this
    Order({{"do", "cell"},
           {"id", Id(kRole)},
           {"record", "skill_genre_record"},
           {"row", 0},
           {"column", 2},
           {"value", level}});
    Play(2);
    Tap(At("RB/RB/Skill5"));
    // The level doubles as the expected number of casts: none at 0, one at 1.
    EXPECT_EQ(Sent(kUseSkill).size(), size_t(level));
  }
  Change(kRole, {{"CantUseSkill", 0}});

  ASSERT_TRUE(GoToScene(1001));
  EXPECT_TRUE(Shows("RB/RB/Attack"));
  EXPECT_FALSE(Shows("RB/RB/Skill5"));
  EXPECT_EQ(Panel().GetSkillIdByIndex(0), kWhirlwind);
}

TEST_F(FightPanelTest, APressEffectEndsThoughALevelsLoadDropsItsTimer) {
  Panel().PlaySkill1Effect();
  ASSERT_TRUE(PlayUntil([] { return TimerManager::Instance->HasTimer("UpLoadSkill1Effect"); }));
  Transform& slot = *Panel().GetChildTransform("RB/RB/Skill1");
  // Takes the slot's last child for the flash just added. The reference is used after the timers
  // are cleared, so the test relies on the flash being switched off, not destroyed.
  SceneObject& flash = slot.Child(slot.ChildCount() - 1).GetSceneObject();
  TimerManager::Instance->ClearTimers();
  EXPECT_TRUE(PlayUntil([&] { return !flash.IsSelfActive(); }));
}

TEST_F(FightPanelTest, AnIdleFrameAllocatesNothing) {
  Play(2);
  size_t allocations = 0;
  for (int frame = 0; frame < 300; ++frame) {  // all periodic checks come round
    Frame();
    const AllocationCount count;
    // The whole frame before this goes uncounted, and only this extra call is measured. Looking up
    // the panel falls within the count, too, so it mustn't allocate either.
    Panel().OnFrame();
    allocations += count.Since();
  }
  EXPECT_EQ(allocations, 0u);
}

}  // namespace game
