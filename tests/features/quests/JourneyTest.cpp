/*
 * Checks how a role in the middle of a quest sets out for another one, and what cancels that. The
 * fixture takes an errand in the yard; its helpers build on each other, from standing in the
 * forest with the fox quest, to fighting, to a tap on the errand that has to wait for a blow to
 * end. The tests then interrupt at one of these stages and read the quest being carried out, the
 * scene and the progress panel. Since the helpers use fatal assertions, which leave only the
 * helper itself, callers wrap them in ASSERT_NO_FATAL_FAILURE.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/events/Subscriptions.h"
#include "app/timing/TimerManager.h"
#include "config/texts/TextData.h"
#include "engine/input/Pointer.h"
#include "features/quests/QuestData.h"
#include "features/quests/QuestDataProvider.h"
#include "features/quests/QuestTest.h"
#include "features/quests/executor/QuestManager.h"
#include "input/joystick/TouchButton.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"

namespace game {
namespace {

const std::string kRows = "MainLeftPanel/content/LT/ShortCut/SCRight/Task/", kFoxes = kRows + "main",
                  kYard = kRows + "TaskView/_Viewport/Content/201";

// In the forest, with the foxes to fight there and an errand in the yard.
class JourneyTest : public QuestTest {
 protected:
  static constexpr int kForest = 1002, kFoxQuest = 103, kYardQuest = 201;

  void SetUp() override {
    QuestTest::SetUp();
    Take(kYardQuest);
  }
  static RoleObject& Role() { return *UnitObjectManager::Role(); }
  static int Scene() { return GameSceneManager::Instance->SceneId; }
  static void Pursue(int quest) { QuestManager::Instance->ExcutTask(QuestData::GetOneServerData(quest)); }
  void GoToFoxes() {
    // Giving the quest up first lets this run repeatedly within one test: each round starts with a
    // fresh fox quest, whatever the last one left behind.
    QuestDataProvider::SendGiveupTask(kFoxQuest);
    ASSERT_TRUE(GoToScene(kForest));
    Take(kFoxQuest);
    QuestDataProvider::SendUpdateQuest(10301);  // the hermit has his leaves
    Play(0.5);
    Pursue(kFoxQuest);
  }
  void FightFoxes() {
    ASSERT_NO_FATAL_FAILURE(GoToFoxes());
    // Both conditions are needed: an automatic fight alone also covers the pauses between blows,
    // in which a tap could take effect at once.
    ASSERT_TRUE(PlayUntil([] {
      const AnimatorComponent& plays = *Role().AnimatorComponent;
      return Role().AutoFight() && (plays.isAttack() || plays.isSkill());
    }));
  }
  // During a blow.
  void WaitToTravel() {
    ASSERT_NO_FATAL_FAILURE(FightFoxes());
    Tap(kYard);
    // The timer proves that the journey is put off and not yet begun. Without it the tests below
    // could pass without any waiting.
    ASSERT_TRUE(TimerManager::Instance->HasTimer("TimerCheckContinueTransfer"));
  }
};

TEST_F(JourneyTest, OneThatWaitsForABlowToEndCanBeTakenBack) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"another quest", [&] { Tap(kFoxes); }},
      {"the stick",
       [&] {
         const Vector2 stick = PlaceOf("JoyStickPanel/Joystick");
         // The finger goes down a frame before it moves, and the stick is held 80 units off its
         // centre for 1.5 before it is let go.
         Pointer::Press(0, stick);
         Frame();
         Pointer::Move(0, stick + Vector2(0, 80));
         Play(1.5);
         Pointer::Release(0);
       }},
      {"an automatic fight", [] { UnitObjectManager::Instance->SetAutoFight(true); }},
  };
  for (const auto& [name, takeBack] : ways) {
    SCOPED_TRACE(name);
    ASSERT_NO_FATAL_FAILURE(WaitToTravel());
    takeBack();
    // Checked right after the action, as the errand has to be dropped at once. The pause that
    // follows outlasts the blow, so a journey that was only delayed would show in the panel or the
    // scene.
    EXPECT_NE(QuestManager::currentExcuteTaskID, kYardQuest);
    Play(3);
    EXPECT_FALSE(Widget("ActionProgressPanel"));
    EXPECT_EQ(Scene(), kForest);
  }
}

TEST_F(JourneyTest, OneBeginsThoughTheOtherThumbStillHoldsTheAttackWhichNothingElseEnds) {
  const std::string attack = "JoyStickPanel/RB/RB/Attack";
  ASSERT_NO_FATAL_FAILURE(FightFoxes());
  // The second finger keeps the attack held while the first one taps the row. It is released only
  // after the role has reached the yard, so letting go can't be what started the journey.
  Press(PlaceOf(attack), 1);
  Play(0.2);
  Tap(kYard);
  EXPECT_TRUE(PlayUntil([] { return Scene() == 1001; }));
  Release(1);

  ASSERT_NO_FATAL_FAILURE(FightFoxes());
  // Completes both steps of the errand, so that the tap below hands it in instead of travelling.
  // Its server data is gone once that has worked.
  for (int step : {20101, 20102}) QuestDataProvider::SendUpdateQuest(step);
  Play(0.5);
  Press(PlaceOf(attack), 1);
  Play(0.2);
  Tap(kYard);  // for the reward
  EXPECT_TRUE(PlayUntil([] { return !QuestData::GetOneServerData(kYardQuest); }));
  // Shows that the button was held all the way through and that the reward didn't depend on its
  // release.
  EXPECT_TRUE(Widget(attack)->Get<TouchButton>()->Held());
  Release(1);
}

TEST_F(JourneyTest, WhoIsAfraidIsToldOnceThatHeMaynt) {
  int told = 0;
  Subscriptions listening;
  listening.Event("TipsPanel_ShowTip", [&](const Value& tip) {
    // The comparison adds 1 for the expected text and 0 for any other tip, so unrelated tips don't
    // spoil the count.
    told += tip.As<std::string>() == TextData::GetCSharpText("CS_Tips_001");
  });
  ASSERT_NO_FATAL_FAILURE(WaitToTravel());
  // The buff comes while the journey waits and lasts 4 seconds. Playing for 6 goes past its end,
  // so neither repeated tips nor a late departure would be missed.
  Order({{"do", "buff"}, {"id", {1, 1}}, {"buff", 30000010}, {"seconds", 4}});
  Play(6);
  EXPECT_EQ(told, 1);
  EXPECT_EQ(QuestManager::currentExcuteTaskID, 0);
  EXPECT_EQ(Scene(), kForest);
}

TEST_F(JourneyTest, AQuestIsPutDownWithTheWayToIt) {
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"a strike", [&] { TapWhenFree("JoyStickPanel/RB/RB/Attack"); }},
      {"a death",
       [&] {
         Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Dead", 1}}}});
       }},
      {"the map", [] { RaiseEvent("ProgressSwitchScene", 1001); }},
  };
  for (int quest : {kYardQuest, kFoxQuest})
    for (const auto& [name, leave] : ways) {
      SCOPED_TRACE(fmt::format("{} on the way for {}", name, quest));
      ASSERT_NO_FATAL_FAILURE(GoToFoxes());
      Pursue(quest);
      Play(0.5);
      // Makes sure that the quest was being carried out, so that the 0 below is the effect of
      // leaving it.
      ASSERT_EQ(QuestManager::currentExcuteTaskID, quest);
      leave();
      Play(0.5);
      EXPECT_EQ(QuestManager::currentExcuteTaskID, 0);
      // Done in every round and not only after a death, so that the role is alive for the next of
      // the six rounds.
      Order({{"do", "change"}, {"id", {1, 1}}, {"properties", {{"Dead", 0}}}});
    }
  for (bool travels : {false, true}) {
    ASSERT_NO_FATAL_FAILURE(FightFoxes());
    travels ? RaiseEvent("ProgressSwitchScene", 1001) : Tap("JoyStickPanel/RB/RB/AutoFight");
    // Nothing is played in between: the quest has to be put down at once, even in a fight.
    EXPECT_EQ(QuestManager::currentExcuteTaskID, 0) << travels;
  }
}

TEST_F(JourneyTest, AQuestTappedAfterALostConnectionComesBeforeTheWalkThatThisEnded) {
  ASSERT_NO_FATAL_FAILURE(GoToFoxes());
  Play(0.5);
  bool isBack = false;
  Subscriptions listening;
  listening.Event("Reconnect", [&](const Value&) { isBack = true; });
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return isBack; }));
  // Begins as soon as the connection is back and taps, at most 60 times, until the errand is the
  // current quest. The row is looked up before each tap, as it may not be there yet. The fox walk
  // that was interrupted must not take precedence.
  for (int frame = 0; frame < 60 && QuestManager::currentExcuteTaskID != kYardQuest; ++frame)
    if (Widget(kYard)) Tap(kYard);
  EXPECT_TRUE(PlayUntil([] { return Scene() == 1001; }));
}

}  // namespace
}  // namespace game
