#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace game {

// A node of a search: a cell of the walkable grid, and how it was reached.
class Point : public Object {
 public:
  Point(int x, int z);

  Ref<Point> ParentPoint;
  int F = 0;
  int G = 0;  // the cost from the start
  int H = 0;  // the estimate to the goal
  int X = 0;
  int Z = 0;
  HIDDEN size_t opened = 0;  // how many nodes the search had opened before

  void CalcF();
  bool IsPathPoint() const;
  void Reset();
};

class PointPool {
 public:
  static inline int MaxPoolCount = 200;
  static inline std::vector<Own<Point>> mPathPointPool;

  static Own<Point> GetPoint();  // the caller sets its cell
  HIDDEN static Own<Point> At(int x, int z);
  static void RemovePoint(const Own<Point>& point);
};

}  // namespace game
