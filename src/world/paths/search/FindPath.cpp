/*
 * Answers a request in stages: first the straight line, then a cell search from each end that
 * stops at a path point, then a route over the links that joins the two legs. Both public calls
 * build a Request and run it; they differ in what they do with the index of the first barred
 * point. The work lists, the maze and the answer are static, so a new request wipes the answer of
 * the last and two must not overlap.
 */
#include "world/paths/search/FindPath.h"

#include "app/log/LogManager.h"
#include "world/grid/WalkableDataManager.h"
#include "world/paths/search/OcclusionNpcGroup.h"

namespace game {

// One request, which leaves its answer in `paths`.
class FindPath::Request {
 public:
  // Both callers fill these fields by position in braces, so their order must match there; `grid`
  // comes last and keeps its default.
  Vector3 startPos, endPos;
  bool ignoreCorner;
  int collisionSize;
  float modelHeight, canMoveHeight;
  bool dynamicCollision;
  WalkableDataManager& grid = WalkableDataManager::Instance();

  // Returns how many of the way's points come before the first barred one; nothing when none is barred.
  std::optional<size_t> Run() {
    // Stays false until both ends are known to lie on the grid. The return value can't show that,
    // as it is empty both for a failed request and for a way that nothing bars.
    FindPathResult = false;
    // The lists outlive the request, and leftovers would be joined to the new way. This also makes
    // `paths` empty for the early returns.
    for (auto* list : {&paths, &startPaths, &pointPaths, &endPaths, &newStartPaths, &newEndPaths})
      list->clear();
    if (!Init() && !maze) return std::nullopt;
    Cell start = grid.Grid().CellAt(startPos), end = grid.Grid().CellAt(endPos);
    std::tie(srcX, srcZ, dstX, dstZ) = std::tie(start.x, start.z, end.x, end.z);
    if (grid.IsExceedIndex(srcX, srcZ) || grid.IsExceedIndex(dstX, dstZ)) return std::nullopt;

    bool isDirect = FindDirect(start, end);
    if (!isDirect) FindOverPathPoints(start, end);
    FindPathResult = true;
    // Only a way over path points is tested against the groups; a straight line or a way found by
    // one cell search is left whole.
    for (size_t i = 0; !isDirect && i < paths.size(); ++i)
      if (OcclusionNpcGroup::IsOccPoint(grid.GetGridStr(paths[i]))) return i;
    return std::nullopt;
  }

 private:
  static Cell CellOf(const Vector3& entry) { return {int(entry.x), int(entry.z)}; }
  static Vector3 EntryOf(Cell cell) { return {cell.x, 0, cell.z}; }

  // True when the matter is settled without path points, also when there is no way. Otherwise the searches
  // from both ends have stopped at one.
  bool FindDirect(Cell start, Cell end) {
    Vector3 reached;
    if (grid.IsValidForWalk(startPos, endPos, reached, canMoveHeight, 1, 1, false, true)) {
      paths = {startPos, endPos};
    } else if (Search(start, end, startPaths, true, true) || startPaths.empty()) {
      Append(startPaths);
    } else if (Search(end, start, endPaths, false, true) || endPaths.empty()) {
      Append(endPaths);
    } else {
      return false;
    }
    return true;
  }

  void FindOverPathPoints(Cell start, Cell end) {
    // Both lists run in walking direction, so the path points where the searches stopped are at
    // the back of the one and the front of the other. FindDirect returns false only when neither
    // list is empty.
    Vector3 first = startPaths.back(), last = endPaths.front();
    if (Sees(startPos, first)) {
      LogManager::Log(grid.GetGridType(CornerOf(first)));
      newStartPaths = {EntryOf(start)};
    } else if (Search(start, CellOf(first), newStartPaths, true, false)) {
      // The path point itself is taken off the leg, because pointPaths brings it again.
      newStartPaths.pop_back();
    }
    if (Sees(endPos, last)) {
      newEndPaths = {EntryOf(end)};
    } else if (Search(end, CellOf(last), newEndPaths, false, false)) {
      newEndPaths.erase(newEndPaths.begin());
    }
    Own<Point> goal = PointPool::At(int(first.x), int(first.z));
    // Asked from `last` to `first`, yet the result is read in walking direction, with `first` at
    // the front.
    maze->RequestPath(PointPool::At(int(last.x), int(last.z)), *goal, pointPaths);
    PointPool::RemovePoint(goal);
    if (pointPaths.empty())
      return;  // nothing links the two legs, and the line between them may cross anything

    TakeShortcuts();
    for (auto* part : {&newStartPaths, &pointPaths, &newEndPaths}) Append(*part);
  }

  void TakeShortcuts() {
    // A leg of one cell means that the end is next to the path points or sees them. If the start
    // sees B in A, B, C, then A is dropped and the walk goes straight to B. The size checks leave
    // at least one path point.
    if (newStartPaths.size() == 1 && pointPaths.size() > 1 && Sees(startPos, pointPaths[1]))
      pointPaths.erase(pointPaths.begin());
    if (newEndPaths.size() == 1 && pointPaths.size() > 1 && Sees(endPos, pointPaths.back()) &&
        Sees(endPos, pointPaths[pointPaths.size() - 2]))
      pointPaths.pop_back();
  }

  bool Search(Cell from, Cell to, std::vector<Vector3>& cells, bool fromStart, bool stopAtPathPoint) {
    Own<Point> goal = PointPool::At(to.x, to.z);
    bool reached =
        maze->RequestPath(PointPool::At(from.x, from.z), *goal, cells, fromStart, ignoreCorner, collisionSize,
                          modelHeight, canMoveHeight, dynamicCollision, stopAtPathPoint);
    // Released only after the search, which works with the goal until it returns.
    PointPool::RemovePoint(goal);
    return reached;
  }

  Vector3 CornerOf(const Vector3& entry) const {
    // Cells in the lists carry the height 0, so the ground's height is sampled here before a line
    // to the corner is tested.
    return grid.Grid().Corner({entry.x, grid.SampleHeight(int(entry.x), int(entry.z), 0), entry.z});
  }

  bool Sees(const Vector3& position, const Vector3& entry) {
    Vector3 reached;
    return grid.IsValidForWalk(position, CornerOf(entry), reached, canMoveHeight, collisionSize, modelHeight,
                               dynamicCollision, true);
  }

  void Append(std::vector<Vector3>& cells) {
    for (const Vector3& entry : cells) paths.push_back(grid.Grid().Centre(entry));
    // Emptied, so that no part can be added twice.
    cells.clear();
  }
};

bool FindPath::Init() {
  PATCHABLE();
  const WalkableDataManager& grid = WalkableDataManager::Instance();
  if (!grid.HaveWalkData) return false;
  mHalfDataWidth = grid.DataWidth() / 2;
  mHalfDataHeight = grid.DataHeight() / 2;
  if (!maze) maze = Make<Maze>();
  return true;
}

void FindPath::RequestPaths(const Vector3& startPos, const Vector3& endPos, const PathFindCallBack& callBack,
                            bool IsIgnoreCorner, int collisionSize, float modelHeight, float canMoveHeight,
                            bool doDynamicCollision, const PathFindBreakCallBack& breakCallBack) {
  PATCHABLE(startPos, endPos, callBack, IsIgnoreCorner, collisionSize, modelHeight, canMoveHeight,
            doDynamicCollision, breakCallBack);
  Request request{startPos,    endPos,        IsIgnoreCorner,    collisionSize,
                  modelHeight, canMoveHeight, doDynamicCollision};
  if (std::optional<size_t> open = request.Run()) {
    // The index of the barred point is also the number of points before it: if the third of five
    // is barred, 2 remain and the callback gets the second. If the first is barred, nothing
    // remains and only `callBack` is called, with an empty list.
    paths.resize(*open);
    if (!paths.empty()) breakCallBack(Vector3(paths.back()));
  }
  // This is the shared list itself; a callback that wants to keep the way, or starts another
  // request, has to copy it first.
  callBack(paths);
}

bool FindPath::RequestPathsOcc(const Vector3& startPos, const Vector3& endPos, bool IsIgnoreCorner,
                               int collisionSize, float modelHeight, float canMoveHeight,
                               bool doDynamicCollision) {
  PATCHABLE(startPos, endPos, IsIgnoreCorner, collisionSize, modelHeight, canMoveHeight, doDynamicCollision);
  Request request{startPos,    endPos,        IsIgnoreCorner,    collisionSize,
                  modelHeight, canMoveHeight, doDynamicCollision};
  return request.Run().has_value();
}

}  // namespace game
