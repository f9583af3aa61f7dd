/*
 * Drives the corner map, the large map and the jump markers from three sides: orders to the test
 * server, scripts inside the client's Lua, and taps on widgets. The outcome is read from the
 * widgets, or from the panel's own tables where no widget tells enough. What takes effect over
 * several frames is awaited with PlayUntil, and several tests end by checking that nothing was
 * logged as an error on the way.
 */
#include <gmock/gmock.h>

#include "app/events/RaiseEvent.h"
#include "ui/main/MainScreenTest.h"
#include "ui/map/LineveilPath.h"
#include "ui/map/jumps/PlayerSnatch.h"

namespace game {

namespace {

using MiniMapTest = MainScreenTest;
const std::string kMiniMap = "MiniMapPanel/content/RT/MiniMap/",
                  kMarkers = kMiniMap + "Mask/Bg/Map/NpcContent/";

}  // namespace

TEST_F(MiniMapTest, MarkersMoveAndGoByKindAndWithTheScene) {
  // Sends one marker order; the height is fixed at 0 and z at 7, so only x tells two positions of
  // the same guid apart.
  auto mark = [&](int guid, int kind, const char* name, float x) {
    Order({{"do", "mark"},
           {"guid", guid},
           {"kind", kind},
           {"name", name},
           {"position", {x, 0, 7}},
           {"radius", 10}});
  };
  EXPECT_EQ(TextAt(kMiniMap + "MapName"), "Training Ground");
  mark(50, 2, "Aki", 3);
  mark(51, 5, "King", 20);
  // The same guid again moves the marker that is there instead of adding a second one.
  mark(50, 2, "Aki", 5);
  ASSERT_TRUE(Widget(kMarkers + "Aki"));
  // The map lies flat, so world x and z become its x and y: (5, 0, 7) lands at (5, 7, 0).
  EXPECT_EQ(Widget(kMarkers + "Aki")->GetTransform().LocalPosition(), Vector3(5, 7, 0));
  // Lua writes a float with its fraction, hence "80.0" and not "80".
  EXPECT_EQ(Lua("return map.mMoveItems[51].obj:Get(RectTransform).SizeDelta.x"), "80.0");

  Order({{"do", "unmark"}, {"kind", 5}, {"guid", 51}});
  EXPECT_TRUE(Widget(kMarkers + "King")) << "a boss goes only by its kind";
  Order({{"do", "unmark"}, {"kind", 5}});
  Frame();
  EXPECT_FALSE(Widget(kMarkers + "King"));
  EXPECT_TRUE(Widget(kMarkers + "Aki"));

  auto iconOf = [](const char* guid) {
    return Lua(std::string("return map.mMoveItems[") + guid + "].obj:Get(UGUISpriteName).SpriteName");
  };
  EXPECT_EQ(iconOf("50"), "Map_NPC");
  Change(kRole, {{"LeaderID", 50}});
  // The order is repeated after the change of leader, and the icon is looked at only after this
  // second one.
  mark(50, 2, "Aki", 5);
  EXPECT_EQ(iconOf("50"), "Map_00017") << "she leads now";
  // Guid 60 is put in camp 1, which is also the player's, and guid 1 in camp 2. Of two marks of
  // the same kind, only the one from the other camp gets the hostile icon.
  Lua("local aki, rin = LingdangTeamData(), LingdangTeamData() "
      "aki.rguid, aki.camp, rin.rguid, rin.camp = 60, 1, 1, 2 "
      "LingdangCacheData.initData, LingdangCacheData.myCamp = { aki, rin }, 1");
  mark(60, 11, "Aki2", 5);
  mark(1, 11, "Rin", 5);
  EXPECT_EQ(iconOf("60"), "Map_NPC");
  EXPECT_EQ(iconOf("1"), "difang");

  ASSERT_TRUE(GoToScene(1002));
  EXPECT_FALSE(Widget(kMarkers + "Aki"));
  EXPECT_EQ(TextAt(kMiniMap + "MapName"), "Fox Forest");
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MiniMapTest, ASceneWithoutAMapShowsNone) {
  // Both fields are changed before the scene is entered, since the panel takes its map from the
  // scene's data on arrival.
  Lua("GameData.GetSceneInfo(1002).mMiniMap, GameData.GetSceneInfo(1002).mMainID = '', 9999");
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_FALSE(Widget(kMiniMap + "Mask"));
  EXPECT_EQ(TextAt(kMiniMap + "MapName"), "");
  // Going back shows that the map was only hidden for that scene and returns with one that has a
  // map.
  ASSERT_TRUE(GoToScene(1001));
  EXPECT_TRUE(Widget(kMiniMap + "Mask"));
}

TEST_F(MiniMapTest, AQuestsMarkGoesWithItsFlag) {
  // The helper returns text, so the Lua boolean is compared with "true".
  auto marked = [] { return Lua("return map.mMoveItems[999] ~= nil") == "true"; };
  Lua("TaskNpcManager.Instance:AddNpc(999, 1, 2, 1001, Vector3(1, 0, 1))");
  EXPECT_TRUE(PlayUntil(marked));
  // The update flag is raised in the same script as the removal; the marker then goes in a later
  // frame, which is why the test plays on.
  Lua("TaskNpcManager.Instance:RemoveNpc(999) TaskNpcManager.Instance.NeedToUpdate = true");
  EXPECT_TRUE(PlayUntil([&] { return !marked(); }));
}

TEST_F(MiniMapTest, TheArrowPointsAtABellEventOutOfSightUntilThatEnds) {
  Play(3);
  const std::string arrow = kMiniMap + "Mask/Marker";
  for (const char* place : {"-60, 0, 40", "60, 0, 40"}) {
    SCOPED_TRACE(place);
    Lua(std::string("local bell = BellBornEventItem() bell.pos, bell.Range, bell.duration = Vector3(") +
        place + "), 5, 3 ClientEventManager.Instance:DispatchEvent('ShowBellEventInfo', bell)");
    ASSERT_TRUE(Widget(arrow));
    // Both events lie equally far ahead and to either side, so the arrow sits at the same height,
    // 63, and only its x differs: -75 at the left edge, 80 at the right.
    EXPECT_EQ(Vector2(Widget(arrow)->GetTransform().LocalPosition()),
              Vector2(place[0] == '-' ? -75 : 80, 63));
    // The first arrow has to be gone before the next round, or that round would find the old one.
    EXPECT_TRUE(PlayUntil([&] { return !Widget(arrow); }));
  }
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MiniMapTest, ADungeonListsTheDamage) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 6}}}}));
  // A row holds guid, name, damage and seconds.
  Order({{"do", "damage list"}, {"rows", {{21, "A", 300, 0}, {22, "B", 500, 3}, {23, "C", 200, 1}}}});
  Play(0.5);
  ASSERT_TRUE(Widget("MiniMapPanel/content/RT/DamageAggro"));
  auto rows = R"(local texts = {}
    for number = 1, #map.damageList do
      local row = map.gridIns:getRenderers()[number]
      texts[number] = string.format('%s %s %.2f', row.name.Content, row.dps.Content, row.progress.FillAmount)
    end
    return table.concat(texts, ', '))";
  // Rows are sorted by damage, and the bar is the share of the total of 1000. B has 500 / 3, cut
  // to 166 per second; A has fought for 0 seconds and shows 0 instead of dividing by it.
  EXPECT_EQ(Lua(rows), "B 166/S 0.50, A 0/S 0.30, C 200/S 0.20");
  auto send = [](const char* values) {
    Lua(std::string("local message = VarList() for _, value in ipairs { 0, 132, ") + values +
        " } do message:AddAny(value) end map:onSceneDamageMsg(message)");
  };
  // C is found by name and keeps its 1 second. The total is now 1200 + 500 + 300 = 2000, so the
  // shares become 0.60, 0.25 and 0.15 and C moves to the top.
  send("1, 'C', 1200");
  EXPECT_EQ(Lua(rows), "C 1200/S 0.60, B 166/S 0.25, A 0/S 0.15");
  // This message begins with 0 where the last one had 1, and leaves a single row in place of the
  // three.
  send("0, 2000000000, 21, 'A', 5, 1, 1");
  EXPECT_EQ(Lua("return #map.damageList"), "1");
  // 999912345678 / 1000 is 999912345 per second, which is shortened to 99991 times ten thousand. A
  // lone row fills its bar.
  Order({{"do", "damage list"}, {"rows", {{21, "Kaito", 999912345678, 1000}}}});
  EXPECT_EQ(Lua(rows), "Kaito 99991×10k/S 1.00");

  // Leaving and coming back must not bring the old rows along; the empty grid is scaled to 0.
  ASSERT_TRUE(GoToScene(1001));
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 6}}}}));
  EXPECT_EQ(Lua("return #map.damageList"), "0") << "nobody has struck yet";
  EXPECT_EQ(Lua("return map.mGrid.Transform.LocalScale.x"), "0.0");
}

TEST_F(MiniMapTest, ATrialHidesTheCornerInEachOfItsScenes) {
  Change(kRole, {{"VelishaTrialGroupID", 1}});
  EXPECT_FALSE(Widget(kMiniMap + "Mask"));
  // The new scene sets the corner up afresh, and the trial still has to win over it.
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_FALSE(Widget(kMiniMap + "Mask"));
  // The end of the trial shows the map at once, without another change of scene.
  Change(kRole, {{"VelishaTrialGroupID", 0}});
  EXPECT_TRUE(Widget(kMiniMap + "Mask"));
}

TEST_F(MiniMapTest, TheLargeMapWalksTheRoleToAPlaceAndLetsItTravel) {
  const std::string goal = "MapPanel/Window/Goals/Viewport/Content/Goal1";
  TapWhenFree(kMiniMap + "Mask");
  ASSERT_TRUE(Await(goal));
  auto hasWay = [] {
    return !Ref(Widget("MapPanel/Window/Picture/Path/Line"))->Get<DottedLine>()->points.empty();
  };
  TapWhenFree(goal);
  EXPECT_TRUE(PlayUntil(hasWay));
  // The line is first awaited and then its end. Without the first wait this one would pass before
  // the role had set out.
  EXPECT_TRUE(PlayUntil([&] { return !hasWay(); }));
  // Only the start of the position is compared, so the role may stop a little off the goal.
  EXPECT_TRUE(PlayUntil([] { return TextAt(kMiniMap + "RolePosLab").starts_with("(8,1"); }));
  TapWhenFree("MapPanel/Window/Scenes/Viewport/Content/Scene1");
  EXPECT_TRUE(PlayUntil([] { return TextAt(kMiniMap + "MapName") == "Fox Forest"; }));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

TEST_F(MiniMapTest, AJumpPointHasOneMarkerWhichThrowsTheRoleThere) {
  const std::string marker = "JumpLocationPointerPanel/LingdangPointer/Point1";
  // The level is set in the loaded data before the event, so that 13 falls short of it and 15
  // exceeds it.
  PlayerSnatch::mPlayerSnatchs.at(1001)->Level = 14;
  RaiseEvent("Reconnect");
  Change(kRole, {{"Level", 13}});
  EXPECT_FALSE(Widget(marker));
  Change(kRole, {{"Level", 15}});  // past that of the points
  ASSERT_TRUE(Widget(marker));
  EXPECT_EQ(Widget(marker)->GetTransform().Parent()->ChildCount(), 1);
  // Out of reach the marker stays in the tree at scale 0. Widget therefore finds it already, and
  // its scale has to tell whether it can be seen.
  EXPECT_EQ(Widget(marker)->GetTransform().LocalScale(), Vector3(0));
  Locate(kRole, {-28, 0, 20});
  ASSERT_TRUE(PlayUntil([&] { return Widget(marker)->GetTransform().LocalScale() == Vector3(1); }));
  Play(1);
  // From (-28, 0, 20) to the landing place it is the root of 49 + 9 + 289, about 18.6, and the
  // label begins with 18.
  EXPECT_TRUE(TextAt(marker + "/Text").starts_with("18"));
  TapWhenFree(marker);
  EXPECT_TRUE(PlayUntil([] { return glm::distance(Role().Position(), Vector3(-35, 3, 37)) < 1; }));
  EXPECT_EQ(Errors(), std::vector<std::string>());
}

}  // namespace game
