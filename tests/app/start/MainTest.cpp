/*
 * Runs Main on top of the managers it expects and follows it through start-up, its frames, pauses
 * and restarts. Order is observed in two ways: by where lines stand in the log, and by script
 * patches that replace a class's operation with one that notes the class name. The tests share the
 * Launch object, the static state of GameInstance and GlobalData, and the screen size.
 */
#include "Lua.h"
#include "app/start/Main.h"

#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/start/GameInstance.h"
#include "app/start/MemoryManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "engine/assets/BuiltIn.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "platform/login/LoginSceneManager.h"
#include "resources/ResourceTest.h"
#include "script/Environment.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/LoadingManager.h"

using namespace game;

// The client as the splash scene and the updater leave it to Main.
class MainTest : public ResourceTest {
 protected:
  // Main comes last, because its start already uses the managers, the UIRoot object and what
  // Prepare sets up.
  MainTest() {
    launch.Add<LogManager>();
    launch.Add<PlayerPrefsManager>();
    launch.Add<ClientEventManager>();
    launch.Add<LoadingManager>();
    SceneObject::Create("UIRoot");
    Prepare();
    launch.Add<Main>();
  }
  // The screen size outlasts a test, and the pause test changes it.
  ~MainTest() override { Screen::SetResolution(mWidth, mHeight); }

  // Notes each call of the classes' operation in place of running it. Returns the classes, but for those that
  // aren't built yet: their operations can't be replaced.
  std::string Watch(const std::string& operation, const std::string& classes) {
    scripts.SetGlobal("classes", classes);
    // The pcall keeps the loop going when a name has no class to patch. Such a name is left out of
    // `watched`, so a test can compare against the returned list without knowing which classes
    // exist.
    scripts.Run(
        "turns, watched = '', '' for name in classes:gmatch('%w+') do if pcall(Patch.Set, _G[name], '" +
            operation +
            "', function() turns = turns .. name .. ' ' end) then watched = watched .. name .. ' ' end end",
        "test");
    return scripts.Global<std::string>("watched");
  }
  // Hands over the names noted so far and empties the list, so each call covers only what ran
  // since the last one.
  std::string Watched() {
    std::string turns = scripts.Global<std::string>("turns");
    scripts.SetGlobal("turns", "");
    return turns;
  }
  // Matches the end of a line, so whatever the log puts in front doesn't matter. Gives -1 if no
  // line matches.
  int PlaceInLog(std::string_view line) const {
    auto found = std::ranges::find_if(mLog, [&](auto& logged) { return logged.ends_with(line); });
    return found == mLog.end() ? -1 : int(found - mLog.begin());
  }

  SceneObject& launch = *SceneObject::Find("Launch");
  script::Environment scripts;

 private:
  int mWidth = Screen::Width(), mHeight = Screen::Height();
};

TEST_F(MainTest, StartsInItsStages) {
  LoginSceneManager::openRoleLogin = true;
  Frames(9);  // a table in each
  EXPECT_EQ(PlaceInLog("CheckInit"), -1);
  Frames(2);
  EXPECT_EQ(PlaceInLog("DelayLoadHUD"), -1);
  Frame();
  std::vector<int> steps;
  // A missing line would add -1. With the first place at least 0 and the places sorted, none of
  // the later ones can be -1, so the two checks below also prove that all five lines are there.
  for (const char* line : {"lua start", "start init", "CheckInit", "DelayLoadHUD", "OnLoadComplete"})
    steps.push_back(PlaceInLog(line));
  EXPECT_GE(steps.front(), 0);
  EXPECT_TRUE(std::ranges::is_sorted(steps));
  EXPECT_FALSE(LoginSceneManager::openRoleLogin);

  Main::Instance->CheckInit();  // once is enough
  Frames(5);
  EXPECT_EQ(std::ranges::count_if(mLog, [](auto& line) { return line.ends_with("DelayLoadHUD"); }), 1);
}

// The names are listed in the order in which Main must serve them. Watch drops the ones it can't
// patch but keeps that order, so its result is the expected record of one frame.
TEST_F(MainTest, GivesEachManagerItsTurnInOrder) {
  std::string order = Watch(
      "OnUpdate",
      "NetManager AssetsBundleManager4 LoadingManager UnitObjectManager RoleControlManager TimerManager "
      "QuestManager EffectManager GUIManager VoiceManager GameSoundManager NoneDisplayUpdaterManager "
      "TaskNpcManager TimeSyncManager SceneFuncChecker WeatherManager QuestFlowNpcManager CameraManager "
      "LuaManager");
  Frame();
  EXPECT_EQ(Watched(), order);

  // This takes the place of the noting patch, so TimerManager itself no longer shows up. Two
  // frames must note the managers before it twice and those after it not at all.
  scripts.Run("Patch.Set(TimerManager, 'OnUpdate', function() error('torn') end)", "test");
  Frames(2);
  std::string before = order.substr(0, order.find("TimerManager"));
  EXPECT_EQ(Watched(), before + before);  // an error ends the turns of its frame
  EXPECT_TRUE(Logged("torn"));
}

// Back2LoginPanel is patched to be noted only, so no panel has to exist. The limit is 60 seconds:
// a pause of exactly 60 is still accepted, 61 is too long, and the frame after that doesn't ask
// again.
TEST_F(MainTest, ReturnsToTheLoginAfterTooLongAPause) {
  Watch("Back2LoginPanel", "NetManager");
  GlobalData::PauseTime = 60;
  // The clock is moved on while the loop is paused, and the frame afterwards gives Main the chance
  // to react.
  auto pause = [&](double seconds) {
    Loop::SetPaused(true);
    mNow += seconds;
    Loop::SetPaused(false);
    Frame();
    return Watched();
  };
  EXPECT_EQ(pause(100), "");  // nobody is in the world
  UnitObjectManager::Instance->mRoleObject = &SceneObject::Create("role").Add<RoleObject>();
  EXPECT_EQ(pause(60), "");

  EXPECT_EQ(pause(61), "NetManager ");
  Frame();
  EXPECT_EQ(Watched(), "");
}

// Resuming after a pause sets the screen one pixel larger each way, 1000 by 500 becoming 1001 by
// 501. A second pause must start from the size set by others, not from its own result, or the
// screen would reach 1002. A resume without a pause leaves the size alone but still sends its
// event, hence the leading "Resume" in the expected text.
TEST_F(MainTest, TellsOfPausesAndSetsTheScreenAnew) {
  std::string events;
  for (const char* name : {"Pause", "Resume"})
    ClientEventManager::Instance->AddEventListener(std::string("OnApplication") + name,
                                                   [&events, name](const Value&) { events += name; });
  Screen::SetResolution(1000, 500);
  Loop::SetPaused(false);  // without a pause before
  EXPECT_EQ(Screen::Width(), 1000);
  for (int i = 0; i < 2; ++i) {
    Loop::SetPaused(true);
    Loop::SetPaused(false);
    EXPECT_EQ(Screen::Width(), 1001) << "it doesn't grow with each pause";
    EXPECT_EQ(Screen::Height(), 501);
  }
  EXPECT_EQ(events, "ResumePauseResumePauseResume");

  Screen::SetResolution(800, 400);  // another quality
  Loop::SetPaused(true);
  Loop::SetPaused(false);
  EXPECT_EQ(Screen::Width(), 801);
}

TEST_F(MainTest, AResetMakesTheNextEntryTheFirst) {
  // Each flag is set to the opposite of what a reset must leave, so that none of them can pass by
  // chance.
  GameInstance::mFirstInGame = false;
  GameInstance::mFirstCreateRole = true;
  CameraManager::Instance->m_FirstIntoScene = false;
  GameInstance::ResetGame();
  EXPECT_TRUE(GameInstance::mFirstInGame);
  EXPECT_FALSE(GameInstance::mFirstCreateRole);
  EXPECT_TRUE(CameraManager::Instance->m_FirstIntoScene);
}

TEST_F(MainTest, ASceneCanFreeWhatScriptsHaveDropped) {
  // The outer table holds its value weakly and nothing else refers to the inner table. It
  // therefore stays until a collection runs, which adding the MemoryManager has to bring about;
  // slot 1 is then nil.
  Lua("dropped = setmetatable({{}}, {__mode = 'v'})");
  SceneObject::Create("scene").Add<MemoryManager>();
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<Own<script::Table>>("dropped")->Get<Value>(1), Value());
}

TEST_F(MainTest, ASoftRestartGoesThroughItsSceneAndKeepsTheManagers) {
  // Twelve frames let Main finish its stages first, as the test of the stages shows.
  Frames(12);
  Scenes::SetSource(BuiltIn::Scene);
  // A Ref doesn't keep its object alive and turns false once that is gone, so the check at the end
  // tells whether this same Main has outlived both scene changes.
  Ref<Main> main = Main::Instance;
  GameInstance::mFirstInGame = false;
  GlobalData::ClearInitString();
  // Leaves a level load under way, which the restart has to drop.
  LoadingManager::Instance->LoadLevel("Start");
  Frame();

  GameTools::ReStart();
  Frames(60);  // in which that level would have been loaded
  EXPECT_EQ(Scenes::CurrentName(), "ReBoot");
  Frames(60, 0.25);  // each table of the first tier takes its turn
  EXPECT_EQ(Scenes::CurrentName(), "Start");
  EXPECT_EQ(GlobalData::GetInitString("UI_Connecting_Text"), "Connecting...");
  EXPECT_TRUE(GameInstance::mFirstInGame);
  EXPECT_TRUE(main);
  // The source of scenes is shared, so it must not stay set for other tests.
  Scenes::SetSource(nullptr);
}
