#pragma once

#include <optional>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "world/grid/PointWalkableData.h"

namespace game {

// A row of the ground's cells, by z index.
class MainWalkDataOneLine : public Object {
 public:
  Nullable<std::vector<uint8_t>> WalkMarkerLineList;
  Nullable<std::vector<float>> FloorHeightLineList;
  Nullable<std::vector<float>> SpaceHeightLineList;

  void ClearData();
};

class PathPointData : public Object {
 public:
  Nullable<std::vector<uint32_t>> CurPointToPointIndexList;  // the path points that this one is linked to

  void Clear();
};

// A scene's walkable grid as an asset; docs/world.md shows how one is authored.
class SceneWalkableData : public Asset {
 public:
  uint16_t SceneWidth = 0;  // in metres
  uint16_t SceneHeight = 0;
  float GridSize = 0;
  uint8_t MaxFloor = 0;                                              // with the ground
  Nullable<std::vector<Own<MainWalkDataOneLine>>> MainWalkDataList;  // by x index
  // Two pairs of lists: point indices, and what those cells have.
  Nullable<std::vector<uint32_t>> PointWalkDataIndexList;
  Nullable<std::vector<Own<PointWalkableData>>> WalkableDataList;
  Nullable<std::vector<uint32_t>> PathPointIndexList;
  Nullable<std::vector<Own<PathPointData>>> FindPathPointList;
};

// The authors' marks on scene objects; they do nothing in the client.
class BrushWalkable : public Component {};
class JumpPoint : public Component {};

}  // namespace game
