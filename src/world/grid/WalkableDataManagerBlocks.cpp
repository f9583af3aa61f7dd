// Blocks that are set while the scene runs, and positions and lines among the cells.

#include "engine/core/math/Random.h"
#include "world/grid/WalkableDataManager.h"

namespace game {

// With 3 floors, -1 to 2 are accepted. The count includes the ground, so the highest number is one
// less.
bool WalkableDataManager::IsBlockFloor(int floor) const {
  return floor >= -1 && floor < mFloorCount;
}

// Every floor below 1 is the ground here. MarkSquare has replaced -1 by then, whereas
// CancelDynamicCollision passes its floor on unchanged. Cells outside the grid and floors that a
// cell lacks are ignored.
void WalkableDataManager::MarkCell(Cell cell, int floor, bool isRemove) {
  if (floor < 1) {
    if (!MainWalkMarker || !MainWalkMarker->Has(cell.x, cell.z)) return;
    uint8_t marker = MainWalkMarker->Get(cell.x, cell.z);
    MainWalkMarker->Set(cell.x, cell.z, PointWalkableData::ComputeDynamicCollision(marker, isRemove));
  } else if (PointWalkableData* floors = GetPointWalkableData(cell.x, cell.z)) {
    // Floor 1 of the manager is entry 0 of the cell's own list.
    floors->SetDynamicCollision(floor - 1, isRemove);
  }
}

// Returns the codes of the square's cells that are inside the grid.
std::vector<int> WalkableDataManager::MarkSquare(const Vector3& position, int reach, int floor,
                                                 bool isRemove) {
  std::vector<int> codes;
  // The apex floor is chosen once, at the centre's height, and then holds for the whole square,
  // even where neighbouring cells have other heights.
  if (floor == -1) floor = GetApexFloor(position);
  if (floor == 0 && !MainWalkMarker) return codes;
  CellGrid::EachAround(Grid().CellAt(position), reach, [&](Cell cell) {
    // Keeps outside cells out of the returned codes; MarkCell would skip them anyway. A cell that
    // merely lacks the floor is still listed.
    if (IsExceedIndex(cell.x, cell.z)) return;
    codes.push_back(cell.Code());
    MarkCell(cell, floor, isRemove);
  });
  return codes;
}

void WalkableDataManager::SetDynamicCollision(const Vector3& worldPosition, int dynamicCollisionSize,
                                              bool isRemove, int floor) {
  PATCHABLE(this, worldPosition, dynamicCollisionSize, isRemove, floor);
  if (IsBlockFloor(floor)) MarkSquare(worldPosition, dynamicCollisionSize, floor, isRemove);
}

void WalkableDataManager::SetDynamicCollisionSize(const Vector3& worldPosition, std::vector<int>& cGrids,
                                                  int dynamicCollisionSize, int floor) {
  PATCHABLE(this, worldPosition, cGrids, dynamicCollisionSize, floor);
  // Replaces the caller's list instead of adding to it, so cancel the former codes first. A
  // refused floor leaves the list as it was.
  if (IsBlockFloor(floor)) cGrids = MarkSquare(worldPosition, dynamicCollisionSize, floor, false);
}

void WalkableDataManager::CancelDynamicCollision(int cancelGrid, int floor) {
  PATCHABLE(this, cancelGrid, floor);
  // The code must come from Cell::Code, as in the list that SetDynamicCollisionSize fills.
  if (IsBlockFloor(floor)) MarkCell(Cell::OfCode(cancelGrid), floor, true);
}

void WalkableDataManager::CancelDynamicCollision(const std::vector<int>& cancelGrids, int floor) {
  PATCHABLE(this, cancelGrids, floor);
  for (int code : cancelGrids) CancelDynamicCollision(code, floor);
}

void WalkableDataManager::GetRandGridPos(Vector3& worldPosition, float min, float max, int step) const {
  PATCHABLE(this, worldPosition, min, max, step);
  constexpr int kLastStep = 20, kAvoidedType = 1;
  // Each draw starts from the last position, so the offsets add up: with -1 and 1, three draws can
  // lead 3 away on each axis. The height stays as it is.
  for (step = std::max(step, 0);; ++step) {
    worldPosition.x = Random::Range(worldPosition.x + min, worldPosition.x + max);
    worldPosition.z = Random::Range(worldPosition.z + min, worldPosition.z + max);
    // The step is tested after the draw, so from 0 there are at most 22 draws, and the last is
    // kept even if its cell has type 1. A larger starting step leaves fewer tries.
    if (step > kLastStep || GetGridType(worldPosition) != kAvoidedType) return;
  }
}

std::vector<Vector3> WalkableDataManager::GetTowPosAllIntersectGrid(int srcX, float srcY, int srcZ, int dstX,
                                                                    float dstY, int dstZ) const {
  PATCHABLE(this, srcX, srcY, srcZ, dstX, dstY, dstZ);
  return CellGrid::Line({srcX, srcZ}, srcY, {dstX, dstZ}, dstY);
}

}  // namespace game
