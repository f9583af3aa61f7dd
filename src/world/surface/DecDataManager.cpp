/*
 * Answers which surface code lies at a world position. Init turns a scene's SceneDecData into a
 * grid of bytes, and region components add boxes that take precedence over it. Init empties the
 * region lists, so regions have to register after it. A lookup goes from the most specific source
 * to the least: silent boxes, boxes with a code, the open water scene, then the grid cell.
 */
#include "world/surface/DecDataManager.h"

#include "app/log/LogManager.h"
#include "app/objects/Singleton.h"
#include "engine/core/Lists.h"
#include "engine/physics/Collider.h"
#include "world/grid/CellGrid.h"
#include "world/loading/LoadingManager.h"
#include "world/loading/SceneDefine.h"
#include "world/surface/DecDataRegions.h"
#include "world/surface/SceneDecData.h"

namespace game {

template <class Region>
static void AddRegion(std::vector<Ref<Region>>& regions, Region* region) {
  // Null is ignored, and a region that registers twice is listed once.
  if (region) AddOnce(regions, Ref<Region>(region));
}

template <class Region>
static Region* RegionAt(const std::vector<Ref<Region>>& regions, const Vector3& position) {
  // The first box in order of registration wins where several overlap. Regions that are gone or
  // have no collider are passed over.
  for (const Ref<Region>& region : regions) {
    BoxCollider* box = region ? region->GetCollider() : nullptr;
    if (box && box->GetBounds().Contains(position)) return region.Get();
  }
  return nullptr;
}

DecDataManager& DecDataManager::Instance() {
  PATCHABLE();
  return OnlyOne<DecDataManager>();
}

// A failure is logged but not returned. The marker then stays null from Destroy, and positions
// outside the regions count as plain, or as water in the open water scene.
void DecDataManager::Init(const Own<Object>& decData) {
  PATCHABLE(this, decData);
  Destroy();
  ResolveDecData(decData);
  mHalfDataWidth = mDataWidth / 2;
  mHalfDataHeight = mDataHeight / 2;
}

bool DecDataManager::ResolveDecData(const Own<Object>& decData) {
  PATCHABLE(this, decData);
  if (!decData) {
    LogManager::LogError("DecDataManager.ResolveDecData 场景Dec对象为空！");
    return false;
  }
  const auto* data = dynamic_cast<const SceneDecData*>(decData.Get());
  auto grid = data ? CellGrid::Over(data->SceneWidth, data->SceneHeight, data->GridSize) : std::nullopt;
  if (!grid) {
    LogManager::LogError("DecDataManager.ResolveDecData 场景Dec加载失败！");
    return false;
  }
  mSceneWidth = data->SceneWidth;
  mSceneHeight = data->SceneHeight;
  mGridSize = grid->size;
  mDataWidth = uint16_t(grid->width);
  mDataHeight = uint16_t(grid->height);
  // Without a list there is no marker, which is a valid scene of plain ground.
  if (!data->DecDataList.IsThere()) return true;

  DecMarker = Make<ByteCells>(mDataWidth, mDataHeight);
  // Rows and lines may be shorter than the grid, so both lengths limit the loops; a missing row is
  // skipped.
  for (int x = 0; x < mDataWidth && x < std::ssize(data->DecDataList); ++x) {
    const DecData* row = data->DecDataList[x].Get();
    for (int z = 0; row && z < mDataHeight && z < std::ssize(row->DecLineList); ++z)
      DecMarker->Set(x, z, row->DecLineList[z]);
  }
  return true;
}

void DecDataManager::Destroy() {
  PATCHABLE(this);
  DecMarker = nullptr;
  mDecDataNoneList.clear();
  mDecDataGridList.clear();
}

void DecDataManager::AddDecDataNone(DecDataNone* data) {
  PATCHABLE(this, data);
  AddRegion(mDecDataNoneList, data);
}

void DecDataManager::AddDecDataGrid(DecDataGrid* data) {
  PATCHABLE(this, data);
  AddRegion(mDecDataGridList, data);
}

int DecDataManager::GetGridDec(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  if (RegionAt(mDecDataNoneList, worldPosition)) return kSilent;
  const DecDataGrid* region = RegionAt(mDecDataGridList, worldPosition);
  // A box whose code is -1 doesn't silence the ground but leaves the answer to the scene and the
  // grid. Where a silent box overlaps one with code 4, the answer is -1; in the second alone it is
  // 4.
  if (region && region->mGridType != kSilent) return region->mGridType;
  if (LoadingManager::Instance && LoadingManager::Instance->CurrentSceneName() == SceneDefine::kOpenWater)
    return kWater;
  Cell cell = CellGrid{mGridSize, mDataWidth, mDataHeight}.CellAt(worldPosition);
  return DecMarker && DecMarker->Has(cell.x, cell.z) ? DecMarker->Get(cell.x, cell.z) : int(kPlain);
}

}  // namespace game
