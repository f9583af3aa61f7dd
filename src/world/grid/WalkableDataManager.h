#pragma once

#include <unordered_map>
#include <vector>

#include "world/grid/CellArray.h"
#include "world/grid/CellGrid.h"
#include "world/grid/SceneWalkableData.h"

namespace game {

// Where units may stand, walk and fly in the scene, and where the camera may go. Scripts hand it the scene's
// asset.
//
// A cell is (row, col), its x index and z index. Floor 0 is the ground, and further floors lie above it; -1
// asks for the apex floor, the highest one at the given height. What is read outside the grid or without data
// is a default of PointWalkableData, 0 or false.
class WalkableDataManager : public Object {
 public:
  READABLE static WalkableDataManager& Instance();

  bool HaveWalkData = true;  // only scripts clear it
  Own<ByteCells> MainWalkMarker;
  Own<FloatCells> MainFloorHeight;
  Own<FloatCells> MainSpaceHeight;
  // By point index. These are the asset's own records.
  Nullable<std::unordered_map<uint32_t, Own<PointWalkableData>>> WalkableDataDic;
  Nullable<std::unordered_map<uint32_t, Own<PathPointData>>> PathPointDataDic;

  void Init(const Own<Object>& walkableData);
  void Destroy();  // the measures stay
  READABLE uint16_t SceneWidth() const;
  READABLE uint16_t SceneHeight() const;
  READABLE uint16_t DataWidth() const;  // in cells
  READABLE uint16_t DataHeight() const;
  READABLE float GridSize() const;
  READABLE uint8_t FloorCount() const;
  HIDDEN CellGrid Grid() const { return {mGridSize, mDataWidth, mDataHeight}; }

  // Cells and their keys.
  bool IsExceedIndex(int row, int col) const;
  std::vector<int> GetRowCol(const Vector3& worldPosition) const;
  uint32_t GetPointIndex(int x, int z) const;
  int GetGridStr(const Vector3& worldPosition) const;           // the cell's code
  Vector3 GetPointToWorldPoint(const Vector3& position) const;  // the centre of the cell (x, z)
  PointWalkableData* GetPointWalkableData(int row, int col) const;
  const std::vector<uint32_t>* GetPathPointLinkPoint(uint32_t index) const;

  // What a cell holds (WalkableDataManagerFloors.cpp).
  int GetGridType(const Vector3& worldPosition) const;  // the ground's marker
  uint8_t GetGridData(int row, int col, int floor) const;
  void SetGridData(int row, int col, uint8_t marker, int floor);
  float GetFloorHeight(int row, int col, int floor) const;
  // A cell that has only its ground answers that for any floor.
  float SampleHeight(int x, int z, uint8_t floor) const;
  float SampleHeight(const Vector3& worldPosition,
                     int& floor) const;  // `floor` becomes the one that answered
  HIDDEN float SampleHeight(const Vector3& worldPosition, int&& floor) const {
    return SampleHeight(worldPosition, floor);
  }
  float GetMotionSpace(const Vector3& worldPosition, int floor) const;
  uint8_t GetApexFloor(int row, int col, float y) const;
  uint8_t GetApexFloor(const Vector3& worldPosition) const;
  bool HasMotionSpace(int row, int col, int floor, float diffY) const;
  bool GetFloorCanMove(int row, int col, int floor, int collisionSize, bool doDynamicCollision) const;
  bool HaveDataByFloor(const Vector3& worldPosition, int floor) const;
  bool IsValidPoint(float height) const;
  bool IsValidPoint(const Vector3& worldPosition) const;

  // Tests of a cell, of a position and of a segment (WalkableDataManagerChecks.cpp). A segment that fails
  // leaves in `canToPos` how far it got.
  bool IsValidForWalk(int x, int z, float y, int collisionSize, float modelHeight,
                      bool doDynamicCollision) const;
  bool IsValidForWalk(const Vector3& worldPosition, int collisionSize, float modelHeight,
                      bool doDynamicCollision) const;
  bool IsValidForWalk(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos, float canMoveHeight,
                      int collisionSize, float modelHeight, bool doDynamicCollision, bool isAbsHeight);
  bool IsValidForFly(int x, int z, float y, int collisionSize, float modelHeight,
                     bool doDynamicCollision) const;
  bool IsValidForFly(const Vector3& worldPosition, int collisionSize, float modelHeight,
                     bool doDynamicCollision) const;
  bool IsValidForFly(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos, int collisionSize,
                     float modelHeight, bool doDynamicCollision);
  bool IsValidForMove(const Vector3& worldPosition, int collisionSize, bool doDynamicCollision) const;
  bool IsValidForMove(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos, int collisionSize,
                      bool doDynamicCollision);
  bool IsValidForCamera(int x, int z, float y) const;
  // Passes untested in the cell (lastX, lastZ), counted from the origin, and makes this cell the last.
  bool IsValidForCamera(const Vector3& worldPosition, int& lastX, int& lastZ) const;
  bool IsValidForCamera(const Vector3& srcPos, const Vector3& dstPos, float speed, Vector3& canToPos);

  // Blocks at run time, in a square that reaches so many cells to each side (WalkableDataManagerBlocks.cpp).
  void SetDynamicCollision(const Vector3& worldPosition, int dynamicCollisionSize, bool isRemove, int floor);
  // Lists the codes of the cells, for CancelDynamicCollision.
  void SetDynamicCollisionSize(const Vector3& worldPosition, std::vector<int>& cGrids,
                               int dynamicCollisionSize, int floor);
  void CancelDynamicCollision(int cancelGrid, int floor);
  void CancelDynamicCollision(const std::vector<int>& cancelGrids, int floor);
  // Moves the position by lot, and on from there while it falls on a cell of type 1.
  void GetRandGridPos(Vector3& worldPosition, float min, float max, int step) const;
  std::vector<Vector3> GetTowPosAllIntersectGrid(int srcX, float srcY, int srcZ, int dstX, float dstY,
                                                 int dstZ) const;

 private:
  OPEN_TO_SCRIPTS;

  bool ResolveSceneWalkableData(const Own<Object>& walkableData);
  HIDDEN void ReadGround(const std::vector<Own<MainWalkDataOneLine>>& lines);
  HIDDEN const PointWalkableData* ChooseFloor(Cell cell, float y, int& floor) const;
  HIDDEN Vector3 BeginSegment(const Vector3& srcPos, const Vector3& dstPos);
  template <class Test>
  bool FollowStraight(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos, Test passes);
  HIDDEN bool IsBlockFloor(int floor) const;
  HIDDEN void MarkCell(Cell cell, int floor, bool isRemove);
  HIDDEN std::vector<int> MarkSquare(const Vector3& position, int reach, int floor, bool isRemove);

  uint16_t mSceneWidth = 0, mSceneHeight = 0;
  uint8_t mFloorCount = 0;
  float mGridSize = 0;
  uint16_t mDataWidth = 0, mDataHeight = 0;
  int mHalfDataWidth = 0, mHalfDataHeight = 0;
  // The state of the segment test that runs.
  Vector3 normalStep{0};
  float moveDistance = 0, normalDistance = 0, distance = 0;
  int curFloor = 0, nextFloor = 0, lastX = 0, lastZ = 0;
};

}  // namespace game
