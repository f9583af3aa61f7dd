/*
 * Holds what a search knows of a cell, and a stock of used nodes that saves making new ones.
 * Whoever returns a node must be done with it and return it once, as GetPoint hands the same
 * object out again.
 */
#include "world/paths/search/Point.h"

#include "world/grid/WalkableDataManager.h"

namespace game {

Point::Point(int x, int z) : X(x), Z(z) {
  PATCHABLE_CONSTRUCTOR(this, x, z);
}

void Point::CalcF() {
  PATCHABLE(this);
  F = G + H;
}

bool Point::IsPathPoint() const {
  PATCHABLE(this);
  const WalkableDataManager& grid = WalkableDataManager::Instance();
  const ByteCells* markers = grid.MainWalkMarker.Get();
  return grid.HaveWalkData && markers && markers->Has(X, Z) &&
         (markers->Get(X, Z) & PointWalkableData::PATH_POINT);
}

void Point::Reset() {
  PATCHABLE(this);
  ParentPoint = nullptr;
  F = G = H = X = Z = 0;
}

Own<Point> PointPool::GetPoint() {
  PATCHABLE();
  Own<Point> point;
  if (!mPathPointPool.empty()) {
    point = std::move(mPathPointPool.back());
    mPathPointPool.pop_back();
  }
  // An empty stock, or a null found in it, leads to a new node.
  return point ? point : Make<Point>(0, 0);
}

Own<Point> PointPool::At(int x, int z) {
  Own<Point> point = GetPoint();
  point->X = x;
  point->Z = z;
  return point;
}

void PointPool::RemovePoint(const Own<Point>& point) {
  PATCHABLE(point);
  // When the stock is full, the node is left as it is, without a reset.
  if (!point || std::ssize(mPathPointPool) >= MaxPoolCount) return;
  point->Reset();
  mPathPointPool.push_back(point);
}

}  // namespace game
