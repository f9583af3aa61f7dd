#include "world/grid/DynamicWalkableManager.h"

namespace game {

DynamicWalkableManager& DynamicWalkableManager::Instance() {
  static auto& instance = *new DynamicWalkableManager;
  return instance;
}

void DynamicWalkableManager::SetDynamicBlock(int xz, bool block) {
  if (block) {
    mDynamicBlockDic.insert(xz);
  } else {
    mDynamicBlockDic.erase(xz);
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
  return !mDynamicBlockDic.contains(GetGridXZ(pos));
}

}  // namespace game
