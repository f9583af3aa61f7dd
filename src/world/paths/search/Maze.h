#pragma once

#include <vector>

#include "world/grid/CellGrid.h"
#include "world/paths/search/ListHelper.h"

namespace game {

// A best-first search on the walkable grid. Of nodes that cost the same, the one opened first is taken, and
// an open node keeps the way by which it was first reached.
//
// Both searches give `start` to the pool, and append the way to `paths` as (x index, 0, z index), from the
// node that they reached back to the start. One that fails says so in the log and appends nothing.
class Maze : public Object {
 public:
  static constexpr int FIND_COUNT = 2000;  // the most cells that a search closes
  static constexpr int FIND_POINT_COUNT = 4000;
  static constexpr int STEP = 10;
  static constexpr int OBLIQUE = 14;
  static constexpr int H_STEP = 3;  // a weak estimate, so that the search spreads and meets a path point

  // Over the links between path points.
  void RequestPath(const Own<Point>& start, const Point& end, std::vector<Vector3>& paths);
  // From cell to cell; true when it reached `end`. With `isGetPathPoint` it stops at the first path point,
  // and `isSort` turns the way around.
  bool RequestPath(const Own<Point>& start, const Point& end, std::vector<Vector3>& paths, bool isSort,
                   bool IsIgnoreCorner, int collisionSize, float modelHeight, float canMoveHeight,
                   bool doDynamicCollision = false, bool isGetPathPoint = true);
  void Clear();

 private:
  OPEN_TO_SCRIPTS;

  bool CanReach(const Point& start, int x, int z, bool IsIgnoreCorner, int collisionSize, float modelHeight,
                float canMoveHeight, bool doDynamicCollision) const;
  void FlagPoints(Point& point);

  HIDDEN void Begin(const Own<Point>& start);
  HIDDEN bool IsNew(Cell cell) const { return mGrid.Contains(cell) && !mSeen[mGrid.IndexOf(cell)]; }
  HIDDEN Own<Point> Open(Cell cell, Point& parent, int64_t step, int64_t estimate);
  HIDDEN Own<Point> CloseCheapest(int limit);
  HIDDEN void Finish(const Point& reached, std::vector<Vector3>& paths, bool fromStart);

  int WALKABLE_DATAHEIGHT = 10000;
  ListHelper::List OpenList;  // a heap
  ListHelper::Map CloseDict;
  // The nodes that the last round has opened.
  ListHelper::List flagPoints;
  ListHelper::List surroundPoints;
  HIDDEN CellGrid mGrid;
  HIDDEN std::vector<bool> mSeen;  // open or closed, by point index
};

}  // namespace game
