#include <gmock/gmock.h>

#include <random>

#include "Census.h"
#include "ClientTest.h"
#include "Lua.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/core/math/Random.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Graphic.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

// Random taps, drags and keys, against a server that does as it likes. MONKEY_SEED chooses the run, and
// MONKEY_ROUNDS how long it is: a round is two minutes of the game's time.
class MonkeyTest : public ClientTest {
 protected:
  static int Setting(const char* name, int usual) {
    const char* value = std::getenv(name);
    return value ? std::atoi(value) : usual;
  }
  int Draw(int below) { return int(mDice() % below); }
  template <class List>
  auto OneOf(const List& list) {
    return list[Draw(int(std::size(list)))];
  }
  Vector2 Anywhere() { return {Draw(Screen::Width()), Draw(Screen::Height())}; }

  // The widgets that a finger can reach now.
  static std::vector<SceneObject*> Reachable() {
    std::vector<SceneObject*> widgets;
    for (const Ref<IView>& panel : GUIManager::Instance->ShowingView())
      for (const auto& graphic : panel->GetSceneObject().GetAll<Graphic>(false))
        if (SceneObject& widget = graphic->GetSceneObject();
            graphic->takesPointer && EventSystem::HitTopmost(PlaceOf(widget)) == &widget)
          widgets.push_back(&widget);
    return widgets;
  }
  Vector2 SomeWidget() {
    std::vector<SceneObject*> widgets = Reachable();
    return widgets.empty() ? Anywhere() : PlaceOf(*OneOf(widgets));
  }

  void Touch() {
    using enum KeyCode;
    static constexpr KeyCode kKeys[] = {Escape, Escape, W, A, S, D, Space, Return, Tab, Alpha1, Alpha2};
    static constexpr const char* kWords[] = {"hello", "<b>{0}%s", "9999999999", "名\n", "\b\b", "[#1]\n"};
    int choice = Draw(100);
    if (choice < 70) return Tap(SomeWidget());
    if (choice < 78) return Tap(Anywhere());
    if (choice < 90) return HoldAndDrag();
    if (choice < 96) return PressKey(OneOf(kKeys));
    TypeText(OneOf(kWords));
  }

  // Meanwhile another finger may tap.
  void HoldAndDrag() {
    Press(SomeWidget());
    Slide(Anywhere(), 1 + Draw(12));
    Play(Draw(8) / 8.0);
    if (Draw(3) == 0) Press(SomeWidget(), 1), Release(1);
    Release();
  }

  void Interfere() { mServer.Do({{"do", "mischief"}, {"dice", Draw(1'000'000)}}); }

  static bool IsHome() {
    SceneObject* entry = Widget("MainPanel/content/RT/Menu/Menu_Quit");
    return entry && UnitObjectManager::Role() && std::ranges::count(Reachable(), entry);
  }

  // As a player would: by what closes a panel, by Escape, or through the login.
  void StepTowardsHome() {
    static constexpr const char* kWaysOut[] = {"Role1", "Server1", "Cancel", "Common_BtnClose",
                                               "Close", "Skip",    "Ok",     "Guest"};
    std::vector<SceneObject*> widgets = Reachable();
    for (const char* name : kWaysOut)
      for (SceneObject* widget : widgets)
        if (widget->Name() == name) return Tap(*widget);
    if (!Widget("LoginRolePanel/New/Create")) return PressKey(KeyCode::Escape);
    Tap(*Widget("LoginRolePanel/New/Random"));  // it has deleted its roles
    Tap(*Widget("LoginRolePanel/New/Create"));
  }

  void GoHome() {
    constexpr int kTries = 60;
    mServer.Do({{"do", "behave"}});
    for (int tries = 0; Play(1), !IsHome(); StepTowardsHome())
      if (++tries > kTries) throw Error("there is no way out of {}", ShowingPanels());
  }

  static std::string ShowingPanels() {
    std::string names;
    for (const Ref<IView>& panel : GUIManager::Instance->ShowingView()) names += panel->ViewName + " ";
    return names;
  }

  // In the first scene, freshly loaded.
  Census CensusAtHome() {
    for (int scene : {1002, 1001}) {
      GoHome();
      mServer.Do({{"do", "scene"}, {"id", scene}});
      Play(5);
    }
    GoHome();
    Census census = TakeCensus();
    Play(2);  // some timers were about to run out, such as those of cooldowns that have just ended
    census["timers"] = std::min(census["timers"], TakeCensus()["timers"]);
    Lua("collectgarbage() collectgarbage() census_memory = collectgarbage('count') // 1");
    census["KiB of scripts"] = LuaManager::Instance->GetGlobalLuaValue<int>("census_memory");
    return census;
  }

  // By the loop's components, by scripts and by what handles a message. Other errors may be the client's word
  // about such a server.
  std::vector<std::string> Raised() const {
    std::vector<std::string> raised = mExceptions;
    for (const std::string& line : mErrors)
      if (line.find("exception =[") != line.npos || line.find("stack traceback") != line.npos)
        raised.push_back(line);
    return raised;
  }

  void PlayRound() {
    constexpr double kSeconds = 120;
    for (double end = mNow + kSeconds; mNow < end; Play(Draw(4) / 8.0)) Draw(40) == 0 ? Interfere() : Touch();
  }

  const int mSeed = Setting("MONKEY_SEED", 1);
  std::mt19937 mDice{unsigned(mSeed)};
};

TEST_F(MonkeyTest, NothingBreaksNoPanelTrapsAndNothingPilesUp) {
  // Pools fill as the monkey comes across new things, and each of those opens its bundle, once.
  constexpr double kRoomForPools = 1.15, kRoomForBundles = 1.4;
  static constexpr const char* kQualities[] = {"Low", "High", "Mid"};
  const int rounds = Setting("MONKEY_ROUNDS", 4);
  ASSERT_TRUE(EnterGame());
  Random::Seed(mSeed);
  Lua("Patch.Set(GameInstance, 'OnOkBtn', function() end)");  // it may not quit

  Census most;  // in the first half
  for (int round = 1; round <= rounds && !HasFailure(); ++round) {
    mLog.clear();
    PlayerPrefsManager::Instance->SetGameOptions_Quality(kQualities[round % std::size(kQualities)]);
    PlayRound();
    Census census = CensusAtHome();
    if (rounds > 4) fmt::print("round {}: {}\n", round, testing::PrintToString(census));
    for (const auto& [what, count] : census) {
      if (round <= rounds / 2) most[what] = std::max(most[what], count);
      const double room = what == "bundles" ? kRoomForBundles : kRoomForPools;
      EXPECT_LE(count, most[what] * room + 2) << what << " in round " << round;
    }
    EXPECT_THAT(Raised(), testing::IsEmpty()) << "in round " << round;
  }
}

}  // namespace game
