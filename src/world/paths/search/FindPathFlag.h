#pragma once

#include <tsl/ordered_map.h>

#include "world/grid/CellArray.h"
#include "world/grid/CellGrid.h"
#include "world/grid/SceneWalkableData.h"

namespace game {

// For laying out path points: it shows a cube on each, links them, and turns the links into the graph that
// the walkable grid keeps, and back. Init comes before any position.
class FindPathFlag : public Component {
 public:
  using Graph = tsl::ordered_map<uint32_t, Own<PathPointData>>;

  void Init(int width, int height, float gridSize);
  void Clear();

  uint32_t GetIndexByPoint(const Vector3& worldPosition) const;
  uint32_t GetIndexByPoint(int row, int col) const;
  void GetPointByIndex(uint32_t index, int& row, int& col) const;
  bool IsExceedIndex(int row, int col) const;

  // The cube stands at a clicked position, and half a cell beside any other.
  void AddOrRemovePathPointFlag(bool isAddFlag, const Vector3& worldPosition, bool bClick = false);
  // One way. False unless both cells have a cube.
  bool SetLinkPointToPoint(const Vector3& startPos, const Vector3& endPos);
  bool SetLinkPointToPoint(uint32_t startIndex, uint32_t endIndex);
  void SetDrawMoveLink(const Vector3& startPos, const Vector3& endPos, bool isDraw);  // the one being dragged

  std::optional<Graph> GetPathPointData() const;  // every link both ways; nothing without a link
  void SetPathPointData(const std::optional<Graph>& pathPointDataDic, const FloatCells* arrHeightData);

  bool IsValidForWalk(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                      float canMoveHeight = 1, int collisionSize = 1, float modelHeight = 1,
                      bool doDynamicCollision = false);
  // False for every cell, unless a script replaces it.
  bool IsValidForWalk(int x, int z, float y, int collisionSize = 1, float modelHeight = 1,
                      bool doDynamicCollision = false) const;
  std::vector<Vector3> GetTowPosAllIntersectGrid(int x0, float y0, int z0, int x1, float y1, int z1) const;
  static Vector3 CubicBezier(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                             float t);

  void OnCreated() override;
  void OnAfterFrame() override;  // draws the links while DebugLines are shown

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN CellGrid Grid() const { return {mGridSize, mDataWidth, mDataHeight}; }
  HIDDEN SceneObject* Marker(uint32_t index) const;
  template <class Visit>
  void EachLink(Visit visit) const;

  int mDataHeight = 0, mDataWidth = 0;
  float mGridSize = 0;
  Ref<SceneObject> parentObj;
  tsl::ordered_map<uint32_t, Ref<SceneObject>> AllPathPointFlag;
  tsl::ordered_map<uint32_t, std::vector<uint32_t>> FindPathFlagDic;
  Vector3 mStartPos{0}, mMovePos{0};
  bool isDrawMoveLink = false;
  bool isSel = false;  // the dragged link's free end lies on a cube
  int srcX = 0, srcZ = 0, dstX = 0, dstZ = 0;
};

}  // namespace game
