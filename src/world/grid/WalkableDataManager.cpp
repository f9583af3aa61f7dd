/*
 * Holds the grid of the current scene and answers questions about its cells. Init drops the former
 * scene's cells, checks and copies the measures of the new asset, spreads the ground's lines into
 * flat arrays and joins the index and record lists into dictionaries. The ground is thus a copy,
 * while the higher floors and path points are looked up by point index. Grid() is built from the
 * stored measures at each call, so conversions between positions, cells and indices follow the
 * last asset that loaded.
 */
#include "world/grid/WalkableDataManager.h"

#include "app/log/LogManager.h"
#include "app/objects/Singleton.h"
#include "engine/core/Lookup.h"

namespace game {

// Rebuilds the pairs that WalkableReader::Unzip took apart. Surplus entries of the longer list are
// ignored, so 3 keys with 2 values give 2 records; for a repeated key the last value stays. If
// either list is absent, the records are left alone.
template <class Record>
static void Zip(const Nullable<std::vector<uint32_t>>& keys, const Nullable<std::vector<Record>>& values,
                Nullable<std::unordered_map<uint32_t, Record>>& records) {
  if (!keys.IsThere() || !values.IsThere()) return;
  records.clear();
  for (size_t i = 0; i < std::min(keys.size(), values.size()); ++i) records[keys[i]] = values[i];
}

WalkableDataManager& WalkableDataManager::Instance() {
  PATCHABLE();
  return OnlyOne<WalkableDataManager>();
}

void WalkableDataManager::Init(const Own<Object>& walkableData) {
  PATCHABLE(this, walkableData);
  HaveWalkData = true;
  // Must come before the new data are read: if they are refused, the old scene's cells are gone
  // all the same.
  Destroy();
  ResolveSceneWalkableData(walkableData);
  // Derived only now, since resolving sets the cell counts. The division drops a remainder: 101
  // cells give 50.
  mHalfDataWidth = mDataWidth / 2;
  mHalfDataHeight = mDataHeight / 2;
}

bool WalkableDataManager::ResolveSceneWalkableData(const Own<Object>& walkableData) {
  PATCHABLE(this, walkableData);
  if (!walkableData) {
    LogManager::LogError("WalkableDataManager.ResolveSceneWalkableData 场景碰撞数据对象为空！");
    return false;
  }
  const auto* data = dynamic_cast<const SceneWalkableData*>(walkableData.Get());
  // An asset of another type and measures that make no grid end in the same error, before any
  // measure is overwritten.
  auto grid = data ? CellGrid::Over(data->SceneWidth, data->SceneHeight, data->GridSize) : std::nullopt;
  if (!grid) {
    LogManager::LogError("WalkableDataManager.ResolveSceneWalkableData 场景碰撞数据加载失败！");
    return false;
  }
  mSceneWidth = data->SceneWidth;
  mSceneHeight = data->SceneHeight;
  mFloorCount = data->MaxFloor;
  mGridSize = grid->size;
  mDataWidth = uint16_t(grid->width);
  mDataHeight = uint16_t(grid->height);
  // Needs the cell counts set above. Without ground lines the three arrays stay null, as Destroy
  // left them.
  if (data->MainWalkDataList.IsThere()) ReadGround(data->MainWalkDataList);
  Zip(data->PointWalkDataIndexList, data->WalkableDataList, WalkableDataDic);
  Zip(data->PathPointIndexList, data->FindPathPointList, PathPointDataDic);
  return true;
}

void WalkableDataManager::ReadGround(const std::vector<Own<MainWalkDataOneLine>>& lines) {
  MainWalkMarker = Make<ByteCells>(mDataWidth, mDataHeight);
  MainFloorHeight = Make<FloatCells>(mDataWidth, mDataHeight);
  MainSpaceHeight = Make<FloatCells>(mDataWidth, mDataHeight);
  for (int x = 0; x < mDataWidth && x < std::ssize(lines); ++x) {
    const MainWalkDataOneLine* line = lines[x].Get();
    // The marker list sets how far a line is read: with 3 markers and 5 heights, only z 0 to 2 are
    // taken. A null line is skipped, and lines beyond the grid's width are ignored.
    for (int z = 0; line && z < mDataHeight && z < std::ssize(line->WalkMarkerLineList); ++z) {
      MainWalkMarker->Set(x, z, line->WalkMarkerLineList[z]);
      if (z < std::ssize(line->FloorHeightLineList)) MainFloorHeight->Set(x, z, line->FloorHeightLineList[z]);
      if (z < std::ssize(line->SpaceHeightLineList)) MainSpaceHeight->Set(x, z, line->SpaceHeightLineList[z]);
    }
  }
}

void WalkableDataManager::Destroy() {
  PATCHABLE(this);
  MainWalkMarker = nullptr;
  MainFloorHeight = MainSpaceHeight = nullptr;
  WalkableDataDic.Drop();
  PathPointDataDic.Drop();
  HaveWalkData = true;
}

uint16_t WalkableDataManager::SceneWidth() const {
  PATCHABLE(this);
  return mSceneWidth;
}

uint16_t WalkableDataManager::SceneHeight() const {
  PATCHABLE(this);
  return mSceneHeight;
}

uint16_t WalkableDataManager::DataWidth() const {
  PATCHABLE(this);
  return mDataWidth;
}

uint16_t WalkableDataManager::DataHeight() const {
  PATCHABLE(this);
  return mDataHeight;
}

float WalkableDataManager::GridSize() const {
  PATCHABLE(this);
  return mGridSize;
}

uint8_t WalkableDataManager::FloorCount() const {
  PATCHABLE(this);
  return mFloorCount;
}

bool WalkableDataManager::IsExceedIndex(int row, int col) const {
  PATCHABLE(this, row, col);
  return !Grid().Contains({row, col});
}

// The pair is not checked against the grid; IsExceedIndex does that.
std::vector<int> WalkableDataManager::GetRowCol(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  Cell cell = Grid().CellAt(worldPosition);
  return {cell.x, cell.z};
}

// Use it for cells inside the grid, as an outside cell can yield the index of another one.
uint32_t WalkableDataManager::GetPointIndex(int x, int z) const {
  PATCHABLE(this, x, z);
  return Grid().IndexOf({x, z});
}

int WalkableDataManager::GetGridStr(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  Cell fromOrigin = Grid().FromOrigin(worldPosition);
  // The limits are offsets from the origin, not indices: in a grid 100 cells wide, an offset of 51
  // to either side gives 0. So does a missing ground.
  if (!MainWalkMarker || std::abs(fromOrigin.x) > mHalfDataWidth || std::abs(fromOrigin.z) > mHalfDataHeight)
    return 0;
  return Grid().CellAt(worldPosition).Code();
}

Vector3 WalkableDataManager::GetPointToWorldPoint(const Vector3& position) const {
  PATCHABLE(this, position);
  return Grid().Centre(position);
}

// Null also means a cell with nothing above its ground. The pointer is borrowed from the
// dictionary, which Destroy drops, so do not keep it across Init or Destroy.
PointWalkableData* WalkableDataManager::GetPointWalkableData(int row, int col) const {
  PATCHABLE(this, row, col);
  if (!Grid().Contains({row, col})) return nullptr;  // its index would be another cell's
  const Own<PointWalkableData>* floors = Lookup(WalkableDataDic, Grid().IndexOf({row, col}));
  return floors ? floors->Get() : nullptr;
}

// Null means that no list exists for the index; a path point without links gives an empty list
// instead.
const std::vector<uint32_t>* WalkableDataManager::GetPathPointLinkPoint(uint32_t index) const {
  PATCHABLE(this, index);
  const Own<PathPointData>* point = Lookup(PathPointDataDic, index);
  return point && *point ? (*point)->CurPointToPointIndexList.OrNull() : nullptr;
}

}  // namespace game
