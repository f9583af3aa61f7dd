/*
 * Compares the game's grid search with a plain one written on standard containers, both on the
 * same walled grid and from the same start. The first benchmark calls Maze through its public
 * request, the second expands cells itself and asks the same WalkableDataManager about heights and
 * free cells. Both set the grid up before their timed loops.
 */
#include <benchmark/benchmark.h>
#include <queue>

#include "app/settings/GlobalData.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "world/grid/WalkableDataManager.h"
#include "world/paths/search/Maze.h"

using namespace game;

namespace {

// The goal lies behind a wall, so a search closes as many cells as it may.
constexpr Cell kSearchStart{50, 50}, kSearchGoal{90, 50};

// Fills the shared manager anew, so each benchmark gets this grid whichever of them runs first.
WalkableDataManager& WalledGrid() {
  constexpr const char* kText = R"(<SceneWalkableData SceneWidth="100" SceneHeight="100">
      <Ground/><Ground from="20 -50" to="21 50" marker="1"/></SceneWalkableData>)";
  WalkableDataManager::Instance().Init(AssetFormat::Read("SceneWalkableData", kText, "")(nullptr));
  return WalkableDataManager::Instance();
}

void GridSearchToItsLimit(benchmark::State& state) {
  GlobalData::isTrace = false;
  WalledGrid();
  Maze maze;
  Point goal(kSearchGoal.x, kSearchGoal.z);
  std::vector<Vector3> way;
  for (auto _ : state)
    maze.RequestPath(PointPool::At(kSearchStart.x, kSearchStart.z), goal, way, true, false, 1, 2, 1, false,
                     false);
}

// Plain values on a heap and a hash map of parents, asking the same grid.
void TheSameAsAPlainSearch(benchmark::State& state) {
  const WalkableDataManager& grid = WalledGrid();
  auto isFree = [&](int x, int z) {
    return grid.IsValidForWalk(x, z, grid.SampleHeight(x, z, 0), 1, 2, false);
  };
  for (auto _ : state) {
    using Node = std::tuple<int, size_t, int, int, int>;  // total cost, order, cost so far, x, z
    // Tuples compare by their first field, so std::greater puts the lowest total cost on top.
    std::priority_queue<Node, std::vector<Node>, std::greater<>> open;
    std::unordered_map<int, int> parents{{kSearchStart.Code(), 0}};
    open.emplace(0, 0, 0, kSearchStart.x, kSearchStart.z);
    // Reaching the goal doesn't end the loop. It takes a cell on each round without testing for an
    // empty heap, so the grid must offer enough reachable cells.
    for (int closed = 0; closed < Maze::FIND_COUNT; ++closed) {
      int cost = std::get<2>(open.top());
      Cell at{std::get<3>(open.top()), std::get<4>(open.top())};
      open.pop();
      CellGrid::EachAround(at, 1, [&](Cell next) {
        // A cell gets its parent when it is first queued, so it enters the heap once and its cost
        // isn't improved later.
        if (parents.contains(next.Code())) return;
        if (std::abs(grid.SampleHeight(next.x, next.z, 0) - grid.SampleHeight(at.x, at.z, 0)) > 1) return;
        bool straight = next.x == at.x || next.z == at.z;
        // A diagonal step needs both cells beside it free, or the way would cut the corner of a
        // wall.
        if (!isFree(next.x, next.z) || !(straight || (isFree(at.x, next.z) && isFree(next.x, at.z)))) return;
        int reached = cost + (straight ? 10 : 14);
        int estimate = 10 * (std::abs(next.x - kSearchGoal.x) + std::abs(next.z - kSearchGoal.z));
        // From the start, the cell at 51, 50 has 10 + 390 = 400 and the one at 51, 51 has 14 + 400
        // = 414. Between equal totals the growing parent count prefers the cell queued first.
        open.emplace(reached + estimate, parents.size(), reached, next.x, next.z);
        parents.emplace(next.Code(), at.Code());
      });
    }
    benchmark::DoNotOptimize(parents.size());
  }
}

BENCHMARK(GridSearchToItsLimit);
BENCHMARK(TheSameAsAPlainSearch);

}  // namespace
