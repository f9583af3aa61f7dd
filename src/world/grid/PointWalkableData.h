#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// The floors that a cell has above its ground, from the lowest. Here `floor` counts from 0, so it is one less
// than in WalkableDataManager.
class PointWalkableData : public Object {
 public:
  static constexpr float INVALID_HEIGHT = -10000;  // marks a place as unusable
  static constexpr float ERROR_VALUE = -1;         // who stands so far below a floor is still on it
  // What is read where there are no data.
  static constexpr uint8_t DEF_MARKER = 255;
  static constexpr float DEF_HEIGHT = 100000000;
  static constexpr float DEF_SPACE = 100000000;
  // The bits of a walk marker, which is 0 for a free cell.
  static constexpr uint8_t UNIT_SIZE = 7;  // each blocks the movers whose collision size has it
  static constexpr uint8_t PATH_POINT = 64;
  static constexpr uint8_t DYNAMIC_COLLISION = 128;  // a unit stands there

  Nullable<std::vector<uint8_t>> WalkMarker;
  Nullable<std::vector<float>> FloorHeight;
  Nullable<std::vector<float>> SpaceHeight;  // free above the floor

  static bool IsMove(uint8_t blockMarker, uint8_t collisionSize, bool doDynamicCollision);
  static uint8_t ComputeDynamicCollision(uint8_t marker, bool isRemove);

  READABLE int CurPointSumFloor() const;
  bool HaveFloor(int floor) const;
  uint8_t GetWalkMarker(int floor) const;
  float GetFloorHeight(int floor) const;
  float GetSpaceHeight(int floor) const;
  uint8_t GetCurHeightToFloor(float y) const;  // the highest floor at that height, counted from 1; else 0
  bool CanMove(int floor, uint8_t collisionSize, bool doDynamicCollision) const;

  // A floor beyond the last is appended.
  void SetWalkMarker(int floor, uint8_t walkType);
  void SetFloorHeight(int floor, float height);
  void SetSpaceHeight(int floor, float space);
  void SetDynamicCollision(int floor, bool isRemove);
  void ClearPoint();
};

}  // namespace game
