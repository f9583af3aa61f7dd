/*
 * Keeps the floors of one cell as three parallel lists, where the same index in each means the
 * same floor. The setters fill each list on its own, so a new floor needs all three set to stay in
 * step. The length of WalkMarker decides whether a floor exists, while the search by height goes
 * by FloorHeight.
 */
#include "world/grid/PointWalkableData.h"

namespace game {

template <class T>
static T FloorValue(const std::vector<T>& values, int floor, T otherwise) {
  // The cast turns a negative floor into a huge index, so it too gets the default.
  return size_t(floor) < values.size() ? values[floor] : otherwise;
}

template <class T>
static void SetFloorValue(std::vector<T>& values, int floor, T value) {
  if (floor < std::ssize(values)) {
    values.at(floor) = value;
  } else {
    // The value takes the next free index, whatever the gap: floor 5 on a list of 2 becomes index
    // 2.
    values.push_back(value);
  }
}

template <class T>
static void Empty(Nullable<std::vector<T>>& values) {
  if (values.IsThere()) values.clear();
}

bool PointWalkableData::IsMove(uint8_t blockMarker, uint8_t collisionSize, bool doDynamicCollision) {
  PATCHABLE(blockMarker, collisionSize, doDynamicCollision);
  if (blockMarker == 0) return true;
  // With dynamic collision only a bare path point passes besides a free cell, and the size no
  // longer matters. Marker 65 lets size 2 through in the static test (65 & 2 is 0) but fails the
  // dynamic one, as it is not 64.
  return doDynamicCollision ? blockMarker == PATH_POINT : (blockMarker & collisionSize) == 0;
}

uint8_t PointWalkableData::ComputeDynamicCollision(uint8_t marker, bool isRemove) {
  PATCHABLE(marker, isRemove);
  // One bit holds no count: marker 3 becomes 131 however often it is set, and a single removal
  // brings back 3.
  return isRemove ? marker & ~DYNAMIC_COLLISION : marker | DYNAMIC_COLLISION;
}

int PointWalkableData::CurPointSumFloor() const {
  PATCHABLE(this);
  return int(WalkMarker.size());
}

bool PointWalkableData::HaveFloor(int floor) const {
  PATCHABLE(this, floor);
  return size_t(floor) < WalkMarker.size();
}

uint8_t PointWalkableData::GetWalkMarker(int floor) const {
  PATCHABLE(this, floor);
  return FloorValue(WalkMarker, floor, DEF_MARKER);
}

float PointWalkableData::GetFloorHeight(int floor) const {
  PATCHABLE(this, floor);
  return FloorValue(FloorHeight, floor, DEF_HEIGHT);
}

float PointWalkableData::GetSpaceHeight(int floor) const {
  PATCHABLE(this, floor);
  return FloorValue(SpaceHeight, floor, DEF_SPACE);
}

uint8_t PointWalkableData::GetCurHeightToFloor(float y) const {
  PATCHABLE(this, y);
  // Searches from the top, so the highest floor within reach wins. With floors at 3 and 8, y = 7.2
  // gives 2 (0.8 below is tolerated), y = 6 gives 1 and y = 1 gives 0. The negated comparison
  // makes a NaN height end at 0.
  size_t floor = FloorHeight.size();
  while (floor > 0 && !(y - FloorHeight[floor - 1] >= ERROR_VALUE)) --floor;
  return uint8_t(floor);
}

bool PointWalkableData::CanMove(int floor, uint8_t collisionSize, bool doDynamicCollision) const {
  PATCHABLE(this, floor, collisionSize, doDynamicCollision);
  // The bounds test refuses a missing floor outright; its default marker 255 would let collision
  // size 0 pass.
  return size_t(floor) < WalkMarker.size() && IsMove(WalkMarker[floor], collisionSize, doDynamicCollision);
}

void PointWalkableData::SetWalkMarker(int floor, uint8_t walkType) {
  PATCHABLE(this, floor, walkType);
  SetFloorValue(WalkMarker, floor, walkType);
}

void PointWalkableData::SetFloorHeight(int floor, float height) {
  PATCHABLE(this, floor, height);
  SetFloorValue(FloorHeight, floor, height);
}

void PointWalkableData::SetSpaceHeight(int floor, float space) {
  PATCHABLE(this, floor, space);
  SetFloorValue(SpaceHeight, floor, space);
}

void PointWalkableData::SetDynamicCollision(int floor, bool isRemove) {
  PATCHABLE(this, floor, isRemove);
  if (size_t(floor) < WalkMarker.size())
    WalkMarker.at(floor) = ComputeDynamicCollision(WalkMarker[floor], isRemove);
}

void PointWalkableData::ClearPoint() {
  PATCHABLE(this);
  Empty(WalkMarker);
  Empty(FloorHeight);
  Empty(SpaceHeight);
}

}  // namespace game
