/*
 * Runs the whole client against the play server and checks how scenes are loaded, left and entered
 * again, and what the loaded data then answer. The fixture's base has already logged in and stands
 * in scene 1001, so each test starts from a ready scene. Changes are ordered from the server,
 * frames are played until the client has settled, and the events noted by Hear() show in which
 * order things happened. The later tests ask the navigation mesh, the surface codes, the grid and
 * the streamed pieces for known places of the scenes.
 */
#include "Census.h"
#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/TimerManager.h"
#include "engine/core/Object.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "net/values/ObjID.h"
#include "net/values/VarList.h"
#include "resources/bundles/loaders/Bundle.h"
#include "resources/preload/PreloadJobInfo.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameScene.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/grid/WalkableDataManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/LoadingManager.h"
#include "world/modes/SwitchSceneManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/paths/search/FindPath.h"
#include "world/streaming/SceneObjectManager.h"
#include "world/surface/DecDataManager.h"

namespace game {
namespace {

using Texts = std::vector<std::string>;

class LevelLoadingTest : public GameTest {
 protected:
  // Each listener adds its own name, so mHeard shows the events in the order in which they were
  // sent. It has to be called before whatever is to be observed.
  void Hear(std::initializer_list<const char*> events) {
    for (const char* name : events)
      ClientEventManager::Instance->AddEventListener(name,
                                                     [this, name](const Value&) { mHeard.push_back(name); });
  }
  // Taking a message removes it, so a second call counts only newer ones.
  int Readies() {
    int count = 0;
    while (!mServer.Take("ready").is_null()) ++count;
    return count;
  }
  static int64_t FromLua(const std::string& expression) {
    Lua("answer = " + expression);
    return LuaManager::Instance->GetGlobalLuaValue<int64_t>("answer");
  }

  Texts mHeard;
};

TEST_F(LevelLoadingTest, TheLoginEndsInAReadySceneWithOneReady) {
  // Some more seconds, so that a second "ready" or a late error would still be caught.
  Play(5);
  EXPECT_EQ(Readies(), 1);
  EXPECT_EQ(mExceptions, Texts());
  EXPECT_EQ(Errors(), Texts());
  EXPECT_FALSE(Logged("there is no script"));
  EXPECT_TRUE(GameSceneManager::Instance->mainLight);
  EXPECT_TRUE(NavMeshDataManager::Instance->ApplyGravity());
  ExpectMirrorOf(mServer);
}

TEST_F(LevelLoadingTest, AChangeOfSceneRunsBehindTheLoadingScreen) {
  Hear({"EntryScene", "SceneStartLoading", "SceneLoadComplete", "LoadCameraComplete", "HideLoading",
        "SwitchScene", "SceneLoaded"});
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  // Leaves only the errors of the change itself for the last check.
  mErrors.clear();
  Order({{"do", "scene"}, {"id", 1002}});
  // Order() has played just a quarter of a second, so the client is caught in the middle: the old
  // scene is gone and the new one is not there yet.
  EXPECT_EQ(Scenes::CurrentName(), "Empty");
  EXPECT_TRUE(GUIManager::Instance->HasView("LoadingPanel"));
  EXPECT_FALSE(GameSceneManager::Instance->SceneReady() || NavMeshDataManager::Instance->ApplyGravity());

  ASSERT_TRUE(PlayUntil([] { return !GUIManager::Instance->HasView("LoadingPanel"); }));
  EXPECT_EQ(mHeard, Texts({"EntryScene", "SceneStartLoading", "SceneLoadComplete", "LoadCameraComplete",
                           "HideLoading", "SwitchScene", "SceneLoaded"}));
  // High quality loads a variant of the scene with its own ending, while the loading manager goes
  // on using the plain name.
  EXPECT_EQ(Scenes::CurrentName(), "10610002_H");
  EXPECT_EQ(LoadingManager::Instance->CurrentSceneName(), "10610002");
  EXPECT_EQ(Errors(), Texts());
}

// The second entry comes a frame later each time, from before the first load's end until after its set-up.
TEST_F(LevelLoadingTest, AnEntryAtAnyMomentOfALoadEndsInItsScene) {
  GameSceneManager& scene = *GameSceneManager::Instance;
  for (int late = 0; late < 6; ++late) {
    mServer.Do({{"do", "scene"}, {"id", 1002}});
    ASSERT_TRUE(PlayUntil([&] { return scene.SceneId == 1002; }));
    // At most 100 frames, so a bar that never fills cannot hang the test.
    for (int i = 0; i < 100 && LoadingManager::Instance->Progress < 1; ++i) Frame();
    Frames(late);
    // The entry is raised by hand, since a message from the server could not be timed to the
    // frame.
    scene.SceneId = 0;
    scene.on_entry_scene({});
    Frame();
    // Being ready after the first load must not carry over to the second.
    EXPECT_FALSE(scene.SceneReady()) << late;
    ASSERT_TRUE(PlayUntil([&] { return scene.SceneReady() && !LoadingManager::Instance->IsLoading(); }))
        << late;
    EXPECT_TRUE(Scenes::CurrentName().starts_with("10610002")) << late;
    Play(1);
    // Back to the other scene, or the wait for 1002 would be over at once in the next round.
    ASSERT_TRUE(GoToScene(1001));
  }
}

TEST_F(LevelLoadingTest, TwentyChangesLeaveNothingBehind) {
  Census afterTwo, now;
  for (int change = 1; change <= 20; ++change) {
    // Odd changes lead to 1002 and even ones to 1001, so the counts after the second and the
    // twentieth are taken in the same scene.
    ASSERT_TRUE(GoToScene(change % 2 ? 1002 : 1001));
    if (change != 2) continue;
    ASSERT_TRUE(Await("NewGuidePanel"));  // for whoever stands idle; it may be there in the end, too
    Play(4);
    afterTwo = TakeCensus();
  }
  Play(4);
  // Ends as soon as no count is above its earlier value. If that never happens, the last census
  // stays in `now`, and the loop below names what has grown.
  PlayUntil([&] {  // what comes and goes by itself may be there just now
    now = TakeCensus();
    return std::ranges::all_of(afterTwo, [&](const auto& each) { return now[each.first] <= each.second; });
  });
  for (const auto& [what, count] : afterTwo) EXPECT_LE(now[what], count) << what;
  EXPECT_EQ(Errors(), Texts());
}

TEST_F(LevelLoadingTest, ProductsAreAskedForInBatches) {
  // Each batch is noted as the number of its names, counted by their letter p, followed by the
  // last character of the text. The result reads as 19 names ending in a semicolon, 20 likewise,
  // and 6 ending in the 5 of p45, together 45.
  Lua(R"(
    local products = {}
    for i = 1, 45 do products[i] = RmbItem() products[i].Name = 'p' .. i end
    ShopDefine.mRmbList, batches = products, {}
    Patch.Set(ChannelMgr, 'QuorelSetAny', function(_, what, names)
      if what == 'getProductsDesc' then table.insert(batches, select(2, names:gsub('p', '')) .. names:sub(-1)) end
    end))");
  ASSERT_TRUE(GoToScene(1002));
  Lua("assert(table.concat(batches, ' ') == '19; 20; 65')");
}

TEST_F(LevelLoadingTest, ThePreloadMovesTheBarByWhatArrives) {
  GameSceneManager& scene = *GameSceneManager::Instance;
  const std::string model = "Prefab/Character/Npc/20010001";
  scene.SetResLoaded(false);
  // Four entries move the bar by quarters, so the repeated model counts each time and the missing
  // one is part of the whole too.
  scene.Start(scene.InstResList({model, model, "Prefab/Missing", model}, {}));
  std::vector<float> bar;
  // Ten values at most, in case the preload never reports its end.
  for (Frame(); !scene.ResLoaded() && bar.size() < 10; bar.push_back(LoadingManager::Instance->Progress))
    Frame();
  EXPECT_EQ(bar, (std::vector<float>{0, 0.25, 0.25, 0.75}));
}

TEST_F(LevelLoadingTest, ADroppedConnectionReloadsNothing) {
  // The light belongs to the loaded scene, so it would not survive a reload.
  Ref<SceneObject> light = GameSceneManager::Instance->mainLight;
  // Drops the "ready" of the login, so that the count below is that of the new connection alone.
  Readies();
  GameCommand::Select(ObjID(5, 1), 0);
  Hear({"SceneStartLoading", "RestoreScreenPanel", "Reconnect", "SwitchScene"});
  mServer.Do({{"do", "drop"}});
  ASSERT_TRUE(PlayUntil([&] { return EnteredScene(); }));
  // Neither SceneStartLoading nor SwitchScene is heard: the scene is kept and only the session is
  // renewed.
  EXPECT_EQ(mHeard, Texts({"RestoreScreenPanel", "Reconnect"}));
  EXPECT_TRUE(light);
  EXPECT_EQ(Readies(), 1);
  EXPECT_TRUE(GameCommand::Select(ObjID(5, 1), 0)) << "the server no longer knows it";
  ExpectMirrorOf(mServer);
}

TEST_F(LevelLoadingTest, AChapterKeepsTheLoadingScreenUntilItsCutscene) {
  mServer.Do({{"do", "scene"}, {"id", 1002}, {"properties", {{"SceneType", 2}}}});
  // A fixed time, because GoToScene() waits for the loading screen to go, and here it stays.
  Play(6);
  EXPECT_EQ(GameSceneManager::Instance->SceneModel(), SceneMode::ChapterScene);
  EXPECT_TRUE(GUIManager::Instance->HasView("LoadingPanel"));
  ClientEventManager::Instance->DispatchEvent("StartPlayCG");
  EXPECT_FALSE(GUIManager::Instance->HasView("LoadingPanel"));
}

TEST_F(LevelLoadingTest, EachModeOpensItsOwn) {
  Hear({"ShowControlByScene", "HideLoading", "AutoRecommendFriendEvent", "MainTopBtnUnitOperator"});
  ClientEventManager::Instance->AddEventListener("Opened",
                                                 [&](const Value& name) { mHeard.push_back(name.AsText()); });
  // Panels are not opened but only announced by name, so they appear in mHeard between the other
  // events.
  Lua(R"(Patch.Set(GUIManager, 'CreateView', function(_, name)
    ClientEventManager.Instance:DispatchEvent('Opened', tostring(name)) end))");
  // The order matters, for what a mode does depends on the one before it: mode 1 opens
  // NinjaSportsPanel after 5, nothing more after itself, and recommends friends after 7.
  const std::pair<int, const char*> steps[] = {
      {5, "NinjaSportsSceneTimePanel ShowControlByScene HideLoading"},
      {1, "ShowControlByScene HideLoading NinjaSportsPanel"},
      {1, "ShowControlByScene HideLoading"},
      {43, "CopySceneMainPanel ShowControlByScene"},
      {7, "CopySceneMainPanel ShowControlByScene HideLoading"},
      {1, "ShowControlByScene HideLoading AutoRecommendFriendEvent"},
      {17, "CopySceneMainPanel KillStarPanel ShowControlByScene HideLoading"},
      {21, "VantorBattlePanel MainTopBtnUnitOperator"},
      {24, "LingdangPanel"},  // by the fight panel
      {26, "HideLoading JailScenePanel"},
      {99, "HideLoading"},
  };
  for (const auto& [mode, expected] : steps) {
    SwitchSceneManager::SwitchScene(SceneMode(mode));
    // The list is emptied with each comparison, so every step is judged by its own events.
    EXPECT_EQ(fmt::format("{}", fmt::join(std::exchange(mHeard, {}), " ")), expected) << mode;
    EXPECT_EQ(SwitchSceneManager::sLastInLingdangScene, mode == 24);
  }
}

TEST_F(LevelLoadingTest, TheGroundAnswersForEveryStorey) {
  NavMeshDataManager& ground = *NavMeshDataManager::Instance;
  const Vector3 yard(10, 0, 10), underBridge(-35, 0, 26), onBridge(-35, 3, 26), island(0, 0, -55),
      lake(30, 0, -55);
  // The bridge lies 3 metres above the ground. Asked from the ground the answer is 0, asked from a
  // height of 200 it is the bridge.
  EXPECT_NEAR(ground.GetGroundHeight(underBridge), 0, 0.01);
  EXPECT_NEAR(ground.GetGroundHeight(underBridge, 200), 3, 0.01);
  // The storey closer to the foot wins: 1 is nearer to 0, and 2 is nearer to 3.
  EXPECT_NEAR(ground.GetClosestHeightByFoot({-35, 1, 26}), 0, 0.01);
  EXPECT_NEAR(ground.GetClosestHeightByFoot({-35, 2, 26}, yard), 3, 0.01);
  // Over the lake there is no ground, and the height that was passed in comes back.
  EXPECT_EQ(ground.GetGroundHeight(lake + kUp * 7.0f), 7);

  Vector3 found;
  // Ground is also found from below it. Where there is none, the call fails and leaves 200 as the
  // height.
  EXPECT_TRUE(ground.GetGroundHeight({10, -5, 10}, found) && std::abs(found.y) < 0.01f);
  EXPECT_TRUE(!ground.GetGroundHeight(lake, found) && found.y == 200);
  EXPECT_TRUE(ground.CanWalk(yard, island, found)) << "a part of the way will do";
  // The strict question fails for the island and answers with the starting point.
  EXPECT_TRUE(!ground.GetCanWalkPoint(yard, island, found) && found == yard);

  EXPECT_TRUE(ground.CalculatePath(yard, island).empty());
  // Two corners are a straight line, so more than two mean a detour.
  EXPECT_EQ(ground.CalculatePath(yard, {60, 0, 10}).size(), 2u) << "through the air wall";
  EXPECT_GT(ground.CalculatePath({-15, 0, -10}, {-15, 0, -20}).size(), 2u) << "around the wall";
  std::vector<Vector3> up = ground.CalculatePath(underBridge, onBridge);
  // Both places lie at z = 26, one above the other, so a corner below 3 shows that the way goes
  // round instead of straight up.
  EXPECT_TRUE(std::ranges::any_of(up, [](const Vector3& corner) { return corner.z < 3; })) << "by the ramp";
}

TEST_F(LevelLoadingTest, TheSurfaceIsThatOfTheRegionOrElseOfTheGrid) {
  // The height decides as well: at the same spot the bridge gives -1 and the ground beneath it 8.
  const std::pair<Vector3, int> places[] = {{{10, 0, 10}, 6},   {{0, 0, -55}, 4},  {{30, 0, -25}, 2},
                                            {{-35, 3, 26}, -1}, {{-35, 0, 26}, 8}, {{64, 0, 0}, 0}};
  for (const auto& [place, code] : places)
    EXPECT_EQ(DecDataManager::Instance().GetGridDec(place), code) << place.x;
  ASSERT_TRUE(GoToScene(2001));
  // Nearly the same place gave 2 in the first scene, so the data must have been replaced.
  EXPECT_EQ(DecDataManager::Instance().GetGridDec({29, 0, -25}), 4);
}

TEST_F(LevelLoadingTest, ScriptsLoadTheGridAndThePieces) {
  // The points are read right after the request, so it has to answer before it returns.
  // SampleHeight gives scripts the floor as a second result.
  Lua(R"(
    local way
    FindPath.RequestPaths(Vector3(-15, 0, -12), Vector3(-15, 0, -20), function(points) way = points end, false, 1, 2, 1)
    assert(#way > 2 and FindPath.FindPathResult)
    local height, floor = WalkableDataManager.Instance:SampleHeight(Vector3(-35, 3, 26), -1)
    assert(height == 3 and floor == 1 and WalkableDataManager.Instance.MainWalkMarker:Get(50, 48) == 7))");

  ASSERT_TRUE(GoToScene(1002));
  // This scene has no grid, and that of the last one must not linger.
  EXPECT_FALSE(WalkableDataManager::Instance().MainWalkMarker);
  auto standAt = [&](float x) {
    UnitObjectManager::Role()->SetPosition({x, 0, 0});
    // The pieces come and go in the background as the role moves, so they need some time.
    Play(2);
    auto has = [](const char* name) {
      return bool(Scenes::FindIf([&](auto& one) { return one.Name().starts_with(name); }));
    };
    return fmt::format("{}{}", has("Grove") ? "grove " : "", has("Shrine") ? "shrine" : "");
  };
  // Only what is near is there: the grove at 0, the shrine at 240, and never both.
  EXPECT_EQ(standAt(0), "grove ");
  EXPECT_EQ(standAt(240), "shrine");
  ASSERT_TRUE(GoToScene(1001));
  // The scene without streamed pieces must have dropped the tree of the one before.
  EXPECT_FALSE(SceneObjectManager::Instance().Quadtree());
}

}  // namespace
}  // namespace game
