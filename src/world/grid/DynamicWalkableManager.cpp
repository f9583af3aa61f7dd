#include "world/grid/DynamicWalkableManager.h"

#include "engine/core/Lookup.h"

namespace game {

DynamicWalkableManager& DynamicWalkableManager::Instance() {
  static auto& instance = *new DynamicWalkableManager;
  return instance;
}

void DynamicWalkableManager::SetDynamicBlock(int xz, bool block) {
  if (block) {
    mDynamicBlockDic[xz] = 1;
  } else if (int* value = Lookup(mDynamicBlockDic, xz)) {
    *value = 0;
  }
}

void DynamicWalkableManager::SetDynamicCollisionSize(const Vector3& worldPosition, std::vector<int>& cGrids,
                                                     int dynamicCollisionSize) {
  cGrids.clear();
  CellGrid::EachAround(kGrid.CellAt(worldPosition), dynamicCollisionSize, [&](Cell cell) {
    SetDynamicBlock(cell.Code(), true);
    cGrids.push_back(cell.Code());
  });
}

bool DynamicWalkableManager::IsValidForDynamicWalk(const Vector3& pos) const {
  const int* value = Lookup(mDynamicBlockDic, GetGridXZ(pos));
  return !value || *value < 1;
}

}  // namespace game
