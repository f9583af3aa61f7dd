/*
 * Checks the walkable grid, the search for ways on it and the editor's path points, on small grids
 * written as XML. Author() builds such a grid as an asset, Init() hands it to the one shared
 * WalkableDataManager, and the tests then ask it for heights, segments and blocks, or let FindPath
 * search it. Since the manager and the occlusion data are shared by the whole process, the fixture
 * empties both after each test. One test holds the fast search against a slow and simple one that
 * must give the same ways.
 */
#include <random>

#include "EngineTest.h"
#include "app/settings/GlobalData.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/scene/SceneObject.h"
#include "world/grid/DynamicWalkableManager.h"
#include "world/grid/WalkableDataManager.h"
#include "world/paths/search/FindPath.h"
#include "world/paths/search/FindPathFlag.h"
#include "world/paths/search/OcclusionNpcGroup.h"

namespace game {
namespace {

using Way = std::vector<Vector3>;

class GridTest : public EngineTest {
 protected:
  GridTest() { GlobalData::isTrace = true; }
  // Both outlive the fixture, so cells blocked here would otherwise still be blocked in the next
  // test.
  ~GridTest() override {
    grid.Destroy();
    OcclusionNpcGroup::Clear();
  }

  // The grid is a square around the origin: 100 metres run from -50 to 50. Ground covers all of
  // it, and the children change parts of that or add floors.
  static Own<Object> Author(const std::string& children, int metres = 40, float cell = 1) {
    std::string text =
        fmt::format(R"(<SceneWalkableData SceneWidth="{0}" SceneHeight="{0}" GridSize="{1}" MaxFloor="3">
        <Ground/>{2}</SceneWalkableData>)",
                    metres, cell, children);
    return AssetFormat::Read("SceneWalkableData", text, "grid")(nullptr);
  }
  // The way is returned right after the request, so this relies on the callback having run by
  // then; without an answer it stays empty.
  Way Find(const Vector3& from, const Vector3& to) {
    Way way;
    FindPath::RequestPaths(
        from, to, [&](const Way& found) { way = found; }, false, 1, 2, 1, false,
        [&](const Vector3& last) { brokenAt = last; });
    return way;
  }

  WalkableDataManager& grid = WalkableDataManager::Instance();
  std::optional<Vector3> brokenAt;
};

TEST_F(GridTest, ACellsCentreLiesInItAtAnyCellSize) {
  for (float size : {0.5f, 1.0f, 2.0f}) {
    grid.Init(Author("", 100, size));
    // The last index is 199, 99 or 49. With cells of 2 metres the centre of the first lies at -49
    // and that of the last at 49.
    int last = int(100 / size) - 1;
    EXPECT_EQ(grid.GetRowCol({-50, 0, 49.9f}), std::vector({0, last}));
    EXPECT_EQ(grid.GetPointToWorldPoint({0, 7, last}), Vector3(-50 + size / 2, 7, 50 - size / 2));
  }
  EXPECT_EQ(grid.GetGridStr({60, 0, 0}), 0);
  // The key is column * 10000 + row. The origin lies at cell 480 here, so 0.5 falls into column
  // 480 and -0.5 into row 479.
  EXPECT_EQ(DynamicWalkableManager::Instance().GetGridXZ({0.5f, 0, -0.5f}), 480 * 10000 + 479);
}

TEST_F(GridTest, AGridWithoutASizeHasNoCells) {
  Own<Object> asset = Author("");
  for (float size : {0.0f, -1.0f, 1e-6f, NAN}) {
    // The size is set on a finished asset because, as the end of the test shows, reading one with
    // size 0 already throws.
    dynamic_cast<SceneWalkableData&>(*asset).GridSize = size;
    // Otherwise the message of the previous size would satisfy the check.
    mLog.clear();
    grid.Init(asset);
    EXPECT_TRUE(Logged("场景碰撞数据加载失败")) << size;
    EXPECT_FALSE(grid.IsValidForWalk(Vector3(0), 1, 1, false));
  }
  EXPECT_THROW(Author("", 40, 0), Error);
}

TEST_F(GridTest, TheApexFloorIsTheHighestThatOneStandsOn) {
  grid.Init(Author(
      R"(<Ground height="-5"/><Floor from="0 0" to="2 20"/><Floor from="0 0" to="2 20" height="10"/>)"));
  // A floor counts up to one metre above the asker: from 9.0 the one at 10 is found, from 8.9 only
  // the one at 0, and from -1.5 just the ground.
  for (auto [y, floor, height] : {std::tuple{9.0f, 2, 10}, {8.9f, 1, 0}, {-1.5f, 0, -5}}) {
    int answered = -1;
    EXPECT_EQ(grid.SampleHeight({1, y, 1}, answered), height);
    EXPECT_EQ(answered, floor);
  }
  // With 40 rows to a column, 21 * 40 - 1 = 839 is also the index of cell (20, 39), so the row has
  // to be checked before the index is formed.
  EXPECT_EQ(grid.GetApexFloor(21, -1, 20), 0) << "outside, though its index is that of a cell with floors";
}

TEST_F(GridTest, SegmentsStopWhereTheyMust) {
  // Three obstacles begin at x = 5, each in its own strip of z: a marked wall below 0, a ledge 2
  // metres high from 0 to 10, and a roof with 1 metre of space from 10 to 20.
  grid.Init(Author(R"(<Ground from="5 -20" to="6 0" marker="1"/><Ground from="5 0" to="20 10" height="2"/>
                      <Ground from="5 10" to="6 20" space="1"/>)"));
  Vector3 reached;
  auto walks = [&](const Vector3& from, const Vector3& to, int size = 1, bool bothWays = false) {
    return grid.IsValidForWalk(from, to, reached, 1, size, 2, false, bothWays);
  };
  EXPECT_FALSE(walks({0.5f, 0, -5}, {10, 0, -5}));
  // The centre of the last free cell, as the wall begins at 5.
  EXPECT_EQ(reached, Vector3(4.5f, 0, -5));
  EXPECT_TRUE(walks({0.5f, 0, -5}, {10, 0, -5}, 2)) << "the wall stops another size";
  EXPECT_FALSE(walks({0, 0, 5}, {10, 2, 5})) << "up a ledge";
  EXPECT_TRUE(walks({10, 2, 5}, {0, 0, 5})) << "down from it";
  // Both ways means that the way back must be open too, and that one leads up the ledge.
  EXPECT_FALSE(walks({10, 2, 5}, {0, 0, 5}, 1, true));
  EXPECT_FALSE(walks({0, 0, 15}, {10, 0, 15})) << "under a low roof";

  EXPECT_FALSE(grid.IsValidForMove({0, 0, -5}, {10, 0, -5}, reached, 1, false));
  // At a height of 0.5 the flight meets the ledge, at 3 it passes over it.
  EXPECT_FALSE(grid.IsValidForFly({0, 0.5f, 5}, {10, 0.5f, 5}, reached, 1, 1, false));
  EXPECT_TRUE(grid.IsValidForFly({0, 3, 5}, {10, 3, 5}, reached, 1, 1, false));
  // A speed of 0 must not keep the check from ending. Unlike walking, it answers with the centre
  // of the barred cell itself, 5.5.
  for (float speed : {1.0f, 0.0f}) {
    EXPECT_FALSE(grid.IsValidForCamera({0.5f, 2, 15}, {10, 2, 15}, speed, reached));
    EXPECT_EQ(reached, Vector3(5.5f, 2, 15));
  }
  // One point for each step along the longer side, here x: the height rises by 2 a step, and z
  // goes 0, 1/3, 2/3, 1, rounded to whole cells.
  EXPECT_EQ(grid.GetTowPosAllIntersectGrid(0, 0, 0, 3, 6, 1),
            Way({{0, 0, 0}, {1, 2, 0}, {2, 4, 1}, {3, 6, 1}}));
  // Halves round away from zero: half of the way to -1 becomes -1.
  EXPECT_EQ(grid.GetTowPosAllIntersectGrid(0, 0, 0, -1, 0, -2), Way({{0, 0, 0}, {-1, 0, -1}, {-1, 0, -2}}));
}

TEST_F(GridTest, BlocksComeAndGoOnTheirFloor) {
  grid.Init(Author(R"(<Floor height="5"/>)"));
  const Vector3 below(-20, 0, -20), above(-20, 5, -20);
  std::vector<int> blocked;
  grid.SetDynamicCollisionSize(above, blocked, 1, -1);
  // The place is the corner cell (0, 0), so of the nine cells around it only four exist. Their
  // keys are column * 10000 + row.
  EXPECT_EQ(blocked, std::vector({0, 1, 10000, 10001}));
  EXPECT_FALSE(grid.IsValidForMove(above, 1, true));
  // The block counts only when dynamic ones are asked for, and only on its own floor.
  EXPECT_TRUE(grid.IsValidForMove(above, 1, false) && grid.IsValidForMove(below, 1, true));
  grid.CancelDynamicCollision(blocked, 1);
  EXPECT_TRUE(grid.IsValidForMove(above, 1, true));
}

// The search as it is defined: sort the open list, take its first, scan it for the goal.
Way SearchBySorting(WalkableDataManager& grid, Cell start, Cell end) {
  // Points opened later refer to their parents, so every point that leaves the open list moves to
  // the closed one, which keeps it alive until the end.
  std::vector<Own<Point>> open{Make<Point>(start.x, start.z)}, closed;
  auto isFree = [&](int x, int z) { return grid.IsValidForWalk(x, z, 0, 1, 2, false); };
  for (Point goal(end.x, end.z); !open.empty();) {
    Way way;
    // Following the parents gives the way from the goal back to the start. It ends as soon as the
    // goal is in the open list, even if it is not the cheapest there.
    for (Point* at = ListHelper::Get(open, &goal).Get(); at; at = at->ParentPoint.Get())
      way.emplace_back(at->X, 0, at->Z);
    if (!way.empty()) return way;
    open = ListHelper::MinPoint(open);
    Point& at = *closed.emplace_back(open.front());
    open.erase(open.begin());
    CellGrid::EachAround({at.X, at.Z}, 1, [&](Cell next) {
      // A diagonal step must not cut a corner: from (3, 3) to (4, 4) both (3, 4) and (4, 3) have
      // to be free as well.
      if (!isFree(next.x, next.z) || !isFree(at.X, next.z) || !isFree(next.x, at.Z)) return;
      // A cell keeps the parent that opened it first, even if a cheaper one turns up, so the way
      // found depends on the order of opening and of equal costs. The other search has to keep to
      // the same order.
      if (ListHelper::Exists(open, next.x, next.z) || ListHelper::Exists(closed, next.x, next.z)) return;
      Point& opened = *open.emplace_back(Make<Point>(next.x, next.z));
      opened.ParentPoint = &at;
      opened.G = at.G + (next.x == at.X || next.z == at.Z ? 10 : 14);
      // The estimate adds both distances, so it drops by 20 for a diagonal step that costs 14. The
      // way is therefore not always the shortest.
      opened.F = opened.G + 10 * (std::abs(next.x - end.x) + std::abs(next.z - end.z));
    });
  }
  return {};
}

TEST_F(GridTest, TheHeapFindsTheWaysThatSortingWould) {
  std::mt19937 random(5);
  Maze maze;
  int found = 0;
  for (int round = 0; round < 30; ++round) {
    grid.Init(Author("", 20));
    // Blocks fall into columns 2 to 17 only, so the start in column 0 and the goal in column 19
    // stay free.
    for (int i = 0; i < 90; ++i) grid.SetGridData(2 + random() % 16, random() % 20, 1, 0);
    Cell start{0, int(random() % 20)}, end{19, int(random() % 20)};
    Way way;
    found += maze.RequestPath(PointPool::At(start.x, start.z), Point(end.x, end.z), way, false, false, 1, 2,
                              1, false, false);
    EXPECT_EQ(way, SearchBySorting(grid, start, end)) << round;
  }
  // Two empty ways are equal too, so more than half of the rounds must have found one for the
  // comparison to mean something.
  EXPECT_GT(found, 15);
}

TEST_F(GridTest, ASearchGivesUpAtItsLimit) {
  // The wall spans the whole depth, and the 70 * 100 cells before it are far more than the search
  // may look at.
  grid.Init(Author(R"(<Ground from="20 -50" to="21 50" marker="1"/>)", 100));
  EXPECT_EQ(Find({0, 0, 0}, {30, 0, 0}), Way());
  EXPECT_TRUE(Logged("查找次数超过2000次"));
  // Giving up at the limit still leaves the result true; a goal outside the grid, at 51 where the
  // edge is 50, makes it false.
  EXPECT_TRUE(FindPath::FindPathResult);
  EXPECT_EQ(Find({0, 0, 0}, {51, 0, 0}), Way());
  EXPECT_FALSE(FindPath::FindPathResult);
}

// The wall leaves an opening from z = 10 on, where "gap" stands. The braces take the links of that
// point, so a test decides whether west is joined to it.
constexpr const char* kWallWithPathPoints = R"(<Ground from="0 -20" to="1 10" marker="1"/>
    <PathPoint name="west" at="-6 -8"/><PathPoint name="gap" at="0 14" links="{}"/><PathPoint name="east" at="6 -8" links="gap"/>)";

TEST_F(GridTest, AWayLeadsOverPathPointsUpToTheFirstBarredOne) {
  grid.Init(Author(fmt::format(kWallWithPathPoints, "west")));
  const Vector3 from(-7.5f, 0, -9.5f), to(8.5f, 0, -9.5f), gap(0.5f, 0, 14.5f);
  // With nothing in between, the way is just the two ends, and the goal keeps its own height.
  EXPECT_EQ(Find(from, {-3, 0.25f, 5}), Way({from, {-3, 0.25f, 5}}));
  EXPECT_EQ(Find(from, to), Way({from, gap, to})) << "both ends see the gap, and skip their own path points";

  OcclusionNpcGroup::mOcclusionNpcGroupData[grid.GetGridStr(gap)] = 64;
  // This request still leads to the goal past the occupied cell, whereas Find() ends at the last
  // point before it, here the start.
  EXPECT_TRUE(FindPath::RequestPathsOcc(from, to, false, 1, 2, 1));
  EXPECT_EQ(FindPath::paths.back(), to);
  EXPECT_EQ(Find(from, to), Way({from}));
  EXPECT_EQ(brokenAt, from);
}

TEST_F(GridTest, UnlinkedPathPointsGiveNoWayThroughTheWall) {
  grid.Init(Author(fmt::format(kWallWithPathPoints, "")));
  // East is still linked to the gap, but west is not. The search does not turn to the open cells
  // instead and finds nothing.
  EXPECT_EQ(Find({-7.5f, 0, -9.5f}, {8.5f, 0, -9.5f}), Way());
  EXPECT_TRUE(Logged("目标点无法到达"));
}

TEST_F(GridTest, LinksOfMarkersAreExportedBothWaysAndComeBack) {
  auto& flags = SceneObject::Create("editor").Add<FindPathFlag>();
  flags.Init(20, 20, 0.3f);
  const Vector3 a(-2.6f, 0, 1), b(1, 0, 1), removed(2, 0, 2);
  for (const Vector3& place : {a, b, removed}) flags.AddOrRemovePathPointFlag(true, place, true);
  EXPECT_TRUE(flags.SetLinkPointToPoint(a, b) && flags.SetLinkPointToPoint(b, a) &&
              flags.SetLinkPointToPoint(a, removed));
  // There is no marker at the origin, so there is nothing to link to.
  EXPECT_FALSE(flags.SetLinkPointToPoint(a, Vector3(0)));
  flags.AddOrRemovePathPointFlag(false, removed);

  FloatCells heights(20, 20);
  // The second round exports what the first has read back in, so anything lost on the way shows
  // there. The link between a and b was set from both sides and must be listed once, and the one
  // to the removed marker must be gone.
  for (int round = 0; round < 2; ++round) {
    std::optional<FindPathFlag::Graph> graph = flags.GetPathPointData();
    ASSERT_TRUE(graph && graph->size() == 2);
    EXPECT_EQ(graph->at(flags.GetIndexByPoint(a))->CurPointToPointIndexList,
              std::vector{flags.GetIndexByPoint(b)});
    flags.Clear();
    EXPECT_FALSE(flags.GetPathPointData());
    flags.SetPathPointData(graph, &heights);
  }
}

}  // namespace
}  // namespace game
