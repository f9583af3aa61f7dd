#pragma once

#include "engine/core/Delegate.h"
#include "world/paths/search/Maze.h"

namespace game {

using PathFindCallBack = Delegate<void(const std::vector<Vector3>& paths)>;
using PathFindBreakCallBack = Delegate<void(const Vector3& vec)>;

// Finds ways on the walkable grid: the straight line where that is free; else from each end to the nearest
// path point, and along the links between them. The points of a way that isn't straight have the height 0.
class FindPath {
 public:
  static inline bool FindPathResult = false;  // the last request had both ends on the grid
  static inline std::vector<Vector3> paths;   // its answer; empty when there is no way

  static bool Init();
  // Calls `callBack` before it returns. A way over path points ends before the first one that a group of NPCs
  // bars; then `breakCallBack` gets its last point.
  static void RequestPaths(const Vector3& startPos, const Vector3& endPos, const PathFindCallBack& callBack,
                           bool IsIgnoreCorner, int collisionSize, float modelHeight, float canMoveHeight,
                           bool doDynamicCollision = false, const PathFindBreakCallBack& breakCallBack = {});
  // Leaves the whole way in `paths`, and answers whether it is barred.
  static bool RequestPathsOcc(const Vector3& startPos, const Vector3& endPos, bool IsIgnoreCorner,
                              int collisionSize, float modelHeight, float canMoveHeight,
                              bool doDynamicCollision = false);

 private:
  OPEN_TO_SCRIPTS;

  class HIDDEN Request;

  // The parts of a way, as cells.
  static inline std::vector<Vector3> startPaths, pointPaths, endPaths, newStartPaths, newEndPaths;
  static inline int mHalfDataWidth = 0, mHalfDataHeight = 0;
  static inline Own<Maze> maze;
  static inline int srcX = 0, srcZ = 0, dstX = 0, dstZ = 0;
};

}  // namespace game
