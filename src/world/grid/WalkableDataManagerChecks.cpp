// Whether one can walk, fly, move or put the camera in a cell, at a position and along a segment.

#include "world/grid/WalkableDataManager.h"

namespace game {

constexpr float kSegmentSlack = 0.1f;  // a sample nearer to the end than this is left to the end's own test
constexpr int kMostSamples = 200'000;  // more than across any grid; a segment that needs more fails

// The height picks the floor, and the space asked for reaches from that floor to the top of the
// model: at y = 2.5 over a floor at 2, a model of 1.8 needs 2.3. How far y lies below the ground
// is not tested here, unlike in flight.
bool WalkableDataManager::IsValidForWalk(int x, int z, float y, int collisionSize, float modelHeight,
                                         bool doDynamicCollision) const {
  PATCHABLE(this, x, z, y, collisionSize, modelHeight, doDynamicCollision);
  int floor = GetApexFloor(x, z, y);
  return HasMotionSpace(x, z, floor, y + modelHeight - GetFloorHeight(x, z, floor)) &&
         GetFloorCanMove(x, z, floor, collisionSize, doDynamicCollision);
}

bool WalkableDataManager::IsValidForFly(int x, int z, float y, int collisionSize, float modelHeight,
                                        bool doDynamicCollision) const {
  PATCHABLE(this, x, z, y, collisionSize, modelHeight, doDynamicCollision);
  int floor = GetApexFloor(x, z, y);
  float height = GetFloorHeight(x, z, floor);
  // The height test matters on the ground, which is the answer even for a point far beneath it.
  // Over ground at 5, y = 4.2 passes with -0.8 and y = 3.5 fails with -1.5.
  return GetFloorCanMove(x, z, floor, collisionSize, doDynamicCollision) &&
         y - height >= PointWalkableData::ERROR_VALUE &&
         HasMotionSpace(x, z, floor, y + modelHeight - height);
}

bool WalkableDataManager::IsValidForCamera(int x, int z, float y) const {
  PATCHABLE(this, x, z, y);
  int floor = GetApexFloor(x, z, y);
  float height = GetFloorHeight(x, z, floor);
  // A cell without a valid height does not stop the camera. Elsewhere there is no tolerance: half
  // a metre below its floor the camera is refused, where a flier would still pass.
  return !IsValidPoint(height) || (y - height >= 0 && HasMotionSpace(x, z, floor, y - height));
}

// A valid point lies inside the grid.
bool WalkableDataManager::IsValidForWalk(const Vector3& worldPosition, int collisionSize, float modelHeight,
                                         bool doDynamicCollision) const {
  PATCHABLE(this, worldPosition, collisionSize, modelHeight, doDynamicCollision);
  Cell cell = Grid().CellAt(worldPosition);
  return IsValidPoint(worldPosition) &&
         IsValidForWalk(cell.x, cell.z, worldPosition.y, collisionSize, modelHeight, doDynamicCollision);
}

bool WalkableDataManager::IsValidForFly(const Vector3& worldPosition, int collisionSize, float modelHeight,
                                        bool doDynamicCollision) const {
  PATCHABLE(this, worldPosition, collisionSize, modelHeight, doDynamicCollision);
  Cell cell = Grid().CellAt(worldPosition);
  return IsValidPoint(worldPosition) &&
         IsValidForFly(cell.x, cell.z, worldPosition.y, collisionSize, modelHeight, doDynamicCollision);
}

// Looks only at the marker of the apex floor; neither the free space nor the distance to the floor
// counts.
bool WalkableDataManager::IsValidForMove(const Vector3& worldPosition, int collisionSize,
                                         bool doDynamicCollision) const {
  PATCHABLE(this, worldPosition, collisionSize, doDynamicCollision);
  Cell cell = Grid().CellAt(worldPosition);
  return IsValidPoint(worldPosition) &&
         GetFloorCanMove(cell.x, cell.z, GetApexFloor(worldPosition), collisionSize, doDynamicCollision);
}

bool WalkableDataManager::IsValidForCamera(const Vector3& worldPosition, int& lastX, int& lastZ) const {
  PATCHABLE(this, worldPosition, lastX, lastZ);
  Cell fromOrigin = Grid().FromOrigin(worldPosition);
  if (fromOrigin == Cell{lastX, lastZ}) return true;
  // Remembered before the test, so the cell is the last one even if it fails, and a second call
  // there returns true. Callers have to stop at the first false.
  lastX = fromOrigin.x;
  lastZ = fromOrigin.z;
  Cell cell = Grid().CellAt(worldPosition);
  // The grid is checked first because the test of the cell lets the camera through where there is
  // no valid height.
  return !IsExceedIndex(cell.x, cell.z) && IsValidForCamera(cell.x, cell.z, worldPosition.y);
}

// Sets up steps of one cell's length, and returns the first sample.
Vector3 WalkableDataManager::BeginSegment(const Vector3& srcPos, const Vector3& dstPos) {
  // The step and distances are members shared by the segment tests, so one manager can follow only
  // one segment at a time.
  normalStep = Normalized(dstPos - srcPos) * mGridSize;
  Vector3 sample = srcPos + normalStep;
  moveDistance = normalDistance = glm::distance(sample, srcPos);
  distance = glm::distance(dstPos, srcPos);
  return sample;
}

// Along the straight line. `passes` may put its sample on the ground; the next step starts there.
template <class Test>
bool WalkableDataManager::FollowStraight(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                                         Test passes) {
  // A copy, because `passes` may move the end onto the ground. It also keeps the target if the
  // caller uses one variable for `dstPos` and `canToPos`.
  Vector3 end = dstPos;
  canToPos = srcPos;
  if (!IsValidPoint(end)) return false;
  Vector3 sample = BeginSegment(srcPos, end);
  // With cells of 1 and a length of 3.5, samples are taken at 1, 2 and 3 before the end. At a
  // length of 3.05 the sample at 3 is left out, being only 0.05 short. If the first step has
  // hardly any length, only the end is tested.
  for (int taken = 0; moveDistance > mGridSize - kSegmentSlack && distance - moveDistance > kSegmentSlack;
       ++taken) {
    if (taken > kMostSamples || !passes(sample)) return false;
    // Only a sample that passed gets here, so after a failure `canToPos` is the last good
    // position, or the start if none passed.
    canToPos = sample;
    // The step keeps its direction and length even when a walker's sample was put on the ground,
    // and moveDistance goes on counting along the planned line.
    sample += normalStep;
    moveDistance += normalDistance;
  }
  if (!passes(end)) return false;
  canToPos = end;
  return true;
}

bool WalkableDataManager::IsValidForWalk(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                                         float canMoveHeight, int collisionSize, float modelHeight,
                                         bool doDynamicCollision, bool isAbsHeight) {
  PATCHABLE(this, srcPos, dstPos, canToPos, canMoveHeight, collisionSize, modelHeight, doDynamicCollision,
            isAbsHeight);
  curFloor = GetApexFloor(srcPos);
  return FollowStraight(srcPos, dstPos, canToPos, [&, isFirst = true](Vector3& sample) mutable {
    // The floor reached by one sample is the floor the next one leaves. The first sample keeps the
    // start's floor, since nextFloor may still hold the value of an earlier segment.
    if (!std::exchange(isFirst, false)) curFloor = nextFloor;
    if (!IsValidForWalk(sample, collisionSize, modelHeight, doDynamicCollision)) return false;
    // Asks for the apex floor; SampleHeight then writes the floor that answered into nextFloor.
    nextFloor = -1;
    Vector3 feet(sample.x, SampleHeight(sample, nextFloor), sample.z);
    // Measured from the last accepted footing, since FollowStraight moves `canToPos` only after a
    // sample passes. With a limit of 0.5, a climb of 0.6 fails; a drop of 0.6 fails here only if
    // isAbsHeight is set.
    float rise = feet.y - canToPos.y;
    if ((isAbsHeight ? std::abs(rise) : rise) > canMoveHeight) return false;
    // A deep drop to a lower floor is refused while the floor being left still exists in that
    // cell. Going from floor 1 at height 3 to ground at 0 is therefore possible only where floor 1
    // has ended.
    bool fallsThrough = -rise > canMoveHeight && nextFloor < curFloor && HaveDataByFloor(feet, curFloor);
    if (fallsThrough) return false;
    // Hands the footing back to FollowStraight, which steps on from there and stores it in
    // `canToPos`.
    sample = feet;
    return true;
  });
}

bool WalkableDataManager::IsValidForFly(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                                        int collisionSize, float modelHeight, bool doDynamicCollision) {
  PATCHABLE(this, srcPos, dstPos, canToPos, collisionSize, modelHeight, doDynamicCollision);
  // The sample is only read, so a flight is tested on the straight line itself, without following
  // the ground.
  return FollowStraight(srcPos, dstPos, canToPos, [&](const Vector3& sample) {
    return IsValidForFly(sample, collisionSize, modelHeight, doDynamicCollision);
  });
}

bool WalkableDataManager::IsValidForMove(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                                         int collisionSize, bool doDynamicCollision) {
  PATCHABLE(this, srcPos, dstPos, canToPos, collisionSize, doDynamicCollision);
  return FollowStraight(srcPos, dstPos, canToPos, [&](const Vector3& sample) {
    return IsValidForMove(sample, collisionSize, doDynamicCollision);
  });
}

bool WalkableDataManager::IsValidForCamera(const Vector3& srcPos, const Vector3& dstPos, float speed,
                                           Vector3& canToPos) {
  PATCHABLE(this, srcPos, dstPos, speed, canToPos);
  if (!(speed > 0)) speed = 1;  // it would never arrive
  Vector3 start = srcPos, end = dstPos, direction = Normalized(end - start);
  // The first sample lies one unit from the start whatever the cell size, and the later ones
  // follow at `speed`. `canToPos` is itself the running sample here, not the last one that passed
  // as in FollowStraight.
  canToPos = start + direction;
  distance = glm::distance(end, start);
  moveDistance = glm::distance(canToPos, start);
  Cell first = Grid().FromOrigin(canToPos);
  // Makes the first sample's cell the last one, so it passes untested and the checks begin where
  // the camera enters another cell.
  lastX = first.x;
  lastZ = first.z;
  normalStep = direction * speed;
  normalDistance = moveDistance * speed;
  // With speed 0.5 and a length of 3, samples are taken at 1, 1.5, 2 and 2.5, and then the end is
  // tested. The lower bound is 1 instead of the cell size because the first step has unit length.
  for (int taken = 0; moveDistance > 1 - kSegmentSlack && distance - moveDistance > kSegmentSlack; ++taken) {
    if (taken > kMostSamples || !IsValidForCamera(canToPos, lastX, lastZ)) return false;
    canToPos += normalStep;
    moveDistance += normalDistance;
  }
  if (!IsValidForCamera(end, lastX, lastZ)) return false;
  canToPos = end;
  return true;
}

}  // namespace game
