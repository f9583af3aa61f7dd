/*
 * Finds a way by closing the cheapest open node and opening what can be reached from it, until a
 * round opens the goal. Begin resets the state for both searches, Open prices a node and puts it
 * on the heap, CloseCheapest takes the next one or ends the search, and Finish follows the parents
 * back. Both success and failure end in Clear, which resets the nodes, so the way must be read
 * before it.
 */
#include "world/paths/search/Maze.h"

#include "app/log/LogManager.h"
#include "world/grid/WalkableDataManager.h"

namespace game {

// The heap functions put the greatest element in front, so the order is turned round: of two nodes
// with F at 40, the one opened third is taken before the fifth.
constexpr auto ComesLater = [](const Own<Point>& a, const Own<Point>& b) {
  return a->F != b->F ? a->F > b->F : a->opened > b->opened;
};

// Only the nodes that a round has opened can end the search: any earlier one would have ended it then.
bool Maze::RequestPath(const Own<Point>& start, const Point& end, std::vector<Vector3>& paths, bool isSort,
                       bool IsIgnoreCorner, int collisionSize, float modelHeight, float canMoveHeight,
                       bool doDynamicCollision, bool isGetPathPoint) {
  PATCHABLE(this, start, end, paths, isSort, IsIgnoreCorner, collisionSize, modelHeight, canMoveHeight,
            doDynamicCollision, isGetPathPoint);
  int weight = isGetPathPoint ? H_STEP : STEP;
  Begin(start);
  surroundPoints = {start};
  while (true) {
    // The first round holds just the start, so a start on the goal gives a way of one point. The
    // goal is tested before path points, so an end that is one itself still returns true.
    if (Own<Point> goal = ListHelper::Get(surroundPoints, &end)) {
      Finish(*goal, paths, isSort);
      return true;
    }
    if (Own<Point> pathPoint = isGetPathPoint ? ListHelper::GetPathPoint(surroundPoints) : nullptr) {
      Finish(*pathPoint, paths, isSort);
      return false;
    }
    Own<Point> current = CloseCheapest(FIND_COUNT);
    if (!current) return false;

    surroundPoints.clear();
    CellGrid::EachAround({current->X, current->Z}, 1, [&](Cell cell) {
      // A cell that is refused isn't marked as seen, so another neighbour may still open it later.
      if (!IsNew(cell) || !CanReach(*current, cell.x, cell.z, IsIgnoreCorner, collisionSize, modelHeight,
                                    canMoveHeight, doDynamicCollision))
        return;
      int step = cell.x == current->X || cell.z == current->Z ? STEP : OBLIQUE;
      // For 4 cells in x and 2 in z this is 6, which makes the estimate 60 with STEP and 18 with
      // H_STEP.
      int64_t away = std::abs(int64_t(cell.x) - end.X) + std::abs(int64_t(cell.z) - end.Z);
      surroundPoints.push_back(Open(cell, *current, step, weight * away));
    });
  }
}

bool Maze::CanReach(const Point& start, int x, int z, bool IsIgnoreCorner, int collisionSize,
                    float modelHeight, float canMoveHeight, bool doDynamicCollision) const {
  PATCHABLE(this, start, x, z, IsIgnoreCorner, collisionSize, modelHeight, canMoveHeight, doDynamicCollision);
  const WalkableDataManager& grid = WalkableDataManager::Instance();
  auto isFree = [&](int row, int col) {
    return !grid.IsExceedIndex(row, col) &&
           grid.IsValidForWalk(row, col, grid.SampleHeight(row, col, 0), collisionSize, modelHeight,
                               doDynamicCollision);
  };
  if (std::abs(grid.SampleHeight(x, z, 0) - grid.SampleHeight(start.X, start.Z, 0)) > canMoveHeight)
    return false;
  if (ListHelper::Contains(CloseDict, x, z, WALKABLE_DATAHEIGHT) || !isFree(x, z)) return false;
  // A slanting step from (2, 2) to (3, 3) needs both (2, 3) and (3, 2) free, unless corners are
  // ignored.
  return x == start.X || z == start.Z || IsIgnoreCorner || (isFree(start.X, z) && isFree(x, start.Z));
}

void Maze::RequestPath(const Own<Point>& start, const Point& end, std::vector<Vector3>& paths) {
  PATCHABLE(this, start, end, paths);
  Begin(start);
  flagPoints = {start};
  while (true) {
    if (Own<Point> goal = ListHelper::Get(flagPoints, &end)) return Finish(*goal, paths, false);
    Own<Point> current = CloseCheapest(FIND_POINT_COUNT);
    if (!current) return;
    FlagPoints(*current);
  }
}

// Opens the path points that are linked to this one. A link costs its length squared.
void Maze::FlagPoints(Point& point) {
  PATCHABLE(this, point);
  flagPoints.clear();
  const WalkableDataManager& grid = WalkableDataManager::Instance();
  const std::vector<uint32_t>* links = grid.GetPathPointLinkPoint(grid.GetPointIndex(point.X, point.Z));
  if (!links) return;
  for (uint32_t index : *links) {
    Cell cell = mGrid.OfIndex(index);
    if (!IsNew(cell)) continue;
    // A link of 3 by 4 cells costs 25. Squares favour short hops: two links of 5 cells cost 50,
    // one of 10 costs 100.
    int64_t dx = int64_t(cell.x) - point.X, dz = int64_t(cell.z) - point.Z;
    flagPoints.push_back(Open(cell, point, dx * dx + dz * dz, 0));
  }
}

void Maze::Begin(const Own<Point>& start) {
  WALKABLE_DATAHEIGHT = WalkableDataManager::Instance().DataHeight();
  CloseDict.clear();
  mGrid = WalkableDataManager::Instance().Grid();
  mSeen.assign(size_t(mGrid.width) * mGrid.height, false);
  if (Cell cell{start->X, start->Z}; IsNew(cell)) mSeen[mGrid.IndexOf(cell)] = true;
  start->opened = 0;
  start->ParentPoint = nullptr;
  OpenList = {start};
}

Own<Point> Maze::Open(Cell cell, Point& parent, int64_t step, int64_t estimate) {
  // Half the range for each keeps G + H within an int.
  constexpr int64_t kMostCost = INT32_MAX / 2;
  Own<Point> point = PointPool::At(cell.x, cell.z);
  point->ParentPoint = &parent;
  point->G = int(std::min(parent.G + step, kMostCost));
  point->H = int(std::min(estimate, kMostCost));
  point->CalcF();
  // Closing moves a node from one container to the other, so the sum keeps growing: the start has
  // 0, the next node 1.
  point->opened = OpenList.size() + CloseDict.size();
  mSeen[mGrid.IndexOf(cell)] = true;
  OpenList.push_back(point);
  std::ranges::push_heap(OpenList, ComesLater);
  return point;
}

// Null when the search has failed; then it is over.
Own<Point> Maze::CloseCheapest(int limit) {
  if (OpenList.empty()) {
    LogManager::LogError("目标点无法到达");
  } else {
    std::ranges::pop_heap(OpenList, ComesLater);
    Own<Point> cheapest = std::move(OpenList.back());
    OpenList.pop_back();
    ListHelper::TryAdd(CloseDict, cheapest, WALKABLE_DATAHEIGHT);
    // The node is counted before the test, so with a limit of 2000 the 2001st ends the search.
    if (std::ssize(CloseDict) <= limit) return cheapest;
    LogManager::LogError("查找次数超过", limit, "次");
  }
  Clear();
  return nullptr;
}

void Maze::Finish(const Point& reached, std::vector<Vector3>& paths, bool fromStart) {
  for (const Point* node = &reached; node; node = node->ParentPoint.Get())
    paths.emplace_back(node->X, 0, node->Z);
  if (fromStart) std::ranges::reverse(paths);
  Clear();
}

void Maze::Clear() {
  PATCHABLE(this);
  // The nodes of the last round are in one of these two as well, so the lists below are just
  // emptied; pooling a node twice would hand it to two users.
  for (const Own<Point>& node : OpenList) PointPool::RemovePoint(node);
  for (const auto& [key, node] : CloseDict) PointPool::RemovePoint(node);
  OpenList.clear();
  CloseDict.clear();
  flagPoints.clear();
  surroundPoints.clear();
}

}  // namespace game
