// The markers, heights and free spaces of a cell's floors.

#include "world/grid/WalkableDataManager.h"

namespace game {

// Reads one cell of a ground grid, and gives the fallback both when the grid isn't loaded and when
// the cell lies outside it. Callers with a row and a column pass them as {row, col}, so row stands
// for x and col for z.
template <class Cells, class T>
static T GroundValue(const Own<Cells>& cells, Cell cell, T otherwise) {
  return cells && cells->Has(cell.x, cell.z) ? cells->Get(cell.x, cell.z) : otherwise;
}

int WalkableDataManager::GetGridType(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  return GroundValue(MainWalkMarker, Grid().CellAt(worldPosition), 0);
}

uint8_t WalkableDataManager::GetGridData(int row, int col, int floor) const {
  PATCHABLE(this, row, col, floor);
  return GroundValue(MainWalkMarker, {row, col}, uint8_t(0));
}

// A marker for a cell outside the grid, or set before the grid is loaded, is dropped without a
// word.
void WalkableDataManager::SetGridData(int row, int col, uint8_t marker, int floor) {
  PATCHABLE(this, row, col, marker, floor);
  if (MainWalkMarker && MainWalkMarker->Has(row, col)) MainWalkMarker->Set(row, col, marker);
}

// Floors count from 1 above the ground, which is 0, while PointWalkableData counts them from 0.
// Floor 2 is therefore read at index 1. Anything below 1, -1 included, means the ground here.
float WalkableDataManager::GetFloorHeight(int row, int col, int floor) const {
  PATCHABLE(this, row, col, floor);
  if (floor < 1) return GroundValue(MainFloorHeight, {row, col}, PointWalkableData::DEF_HEIGHT);
  const PointWalkableData* floors = GetPointWalkableData(row, col);
  return floors ? floors->GetFloorHeight(floor - 1) : PointWalkableData::DEF_HEIGHT;
}

// A cell without upper floors answers with its ground height, where GetFloorHeight would give
// DEF_HEIGHT for the same floor.
float WalkableDataManager::SampleHeight(int x, int z, uint8_t floor) const {
  PATCHABLE(this, x, z, floor);
  const PointWalkableData* floors = floor > 0 ? GetPointWalkableData(x, z) : nullptr;
  return floors ? floors->GetFloorHeight(floor - 1)
                : GroundValue(MainFloorHeight, {x, z}, PointWalkableData::DEF_HEIGHT);
}

// Settles which floor answers for a cell. Null when that is the ground, 0.
const PointWalkableData* WalkableDataManager::ChooseFloor(Cell cell, float y, int& floor) const {
  // With floor 0 the lookup is skipped, since the ground needs no PointWalkableData.
  const PointWalkableData* floors = floor != 0 ? GetPointWalkableData(cell.x, cell.z) : nullptr;
  // -1 asks for the floor to be found from y. The result may be 0, which the next line leaves to
  // the ground.
  if (floors && floor == -1) floor = floors->GetCurHeightToFloor(y);
  if (floors && floor > 0) return floors;
  // The caller's floor is corrected too: a request for floor 3 in a cell without upper floors
  // comes back as 0, in step with the null result.
  floor = 0;
  return nullptr;
}

// floor is both question and answer: pass -1 to have it chosen by height, and read the chosen
// floor from it afterwards.
float WalkableDataManager::SampleHeight(const Vector3& worldPosition, int& floor) const {
  PATCHABLE(this, worldPosition, floor);
  Cell cell = Grid().CellAt(worldPosition);
  const PointWalkableData* floors = ChooseFloor(cell, worldPosition.y, floor);
  return floors ? floors->GetFloorHeight(floor - 1)
                : GroundValue(MainFloorHeight, cell, PointWalkableData::DEF_HEIGHT);
}

// Chooses the floor as SampleHeight does, but on its own copy, so the caller doesn't learn which
// floor was used.
float WalkableDataManager::GetMotionSpace(const Vector3& worldPosition, int floor) const {
  PATCHABLE(this, worldPosition, floor);
  Cell cell = Grid().CellAt(worldPosition);
  const PointWalkableData* floors = ChooseFloor(cell, worldPosition.y, floor);
  return floors ? floors->GetSpaceHeight(floor - 1)
                : GroundValue(MainSpaceHeight, cell, PointWalkableData::DEF_SPACE);
}

uint8_t WalkableDataManager::GetApexFloor(int row, int col, float y) const {
  PATCHABLE(this, row, col, y);
  const PointWalkableData* floors = GetPointWalkableData(row, col);
  return floors ? floors->GetCurHeightToFloor(y) : 0;
}

uint8_t WalkableDataManager::GetApexFloor(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  Cell cell = Grid().CellAt(worldPosition);
  return GetApexFloor(cell.x, cell.z, worldPosition.y);
}

// Missing data counts as no space, on the ground and above. A diffY that equals the free height
// still fits.
bool WalkableDataManager::HasMotionSpace(int row, int col, int floor, float diffY) const {
  PATCHABLE(this, row, col, floor, diffY);
  if (floor < 1)
    return MainSpaceHeight && MainSpaceHeight->Has(row, col) && diffY <= MainSpaceHeight->Get(row, col);
  const PointWalkableData* floors = GetPointWalkableData(row, col);
  return floors && diffY <= floors->GetSpaceHeight(floor - 1);
}

// A cell without data can't be walked on. collisionSize is narrowed to eight bits, so it must stay
// below 256: 257 would be tested as 1.
bool WalkableDataManager::GetFloorCanMove(int row, int col, int floor, int collisionSize,
                                          bool doDynamicCollision) const {
  PATCHABLE(this, row, col, floor, collisionSize, doDynamicCollision);
  if (floor < 1)
    return MainWalkMarker && MainWalkMarker->Has(row, col) &&
           PointWalkableData::IsMove(MainWalkMarker->Get(row, col), uint8_t(collisionSize),
                                     doDynamicCollision);
  const PointWalkableData* floors = GetPointWalkableData(row, col);
  return floors && floors->CanMove(floor - 1, uint8_t(collisionSize), doDynamicCollision);
}

// The ground counts as present without a look at the grid, even for a position outside it.
// Negative floors have no data.
bool WalkableDataManager::HaveDataByFloor(const Vector3& worldPosition, int floor) const {
  PATCHABLE(this, worldPosition, floor);
  if (floor <= 0) return floor == 0;
  Cell cell = Grid().CellAt(worldPosition);
  const PointWalkableData* floors = GetPointWalkableData(cell.x, cell.z);
  return floors && floors->HaveFloor(floor - 1);
}

// Both constants are markers for a missing height rather than measurements, hence the exact
// comparison.
bool WalkableDataManager::IsValidPoint(float height) const {
  PATCHABLE(this, height);
  return height != PointWalkableData::DEF_HEIGHT && height != PointWalkableData::INVALID_HEIGHT;
}

// The height sampled at the position is tested, not the position's own y.
bool WalkableDataManager::IsValidPoint(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  return IsValidPoint(SampleHeight(worldPosition, -1));
}

}  // namespace game
