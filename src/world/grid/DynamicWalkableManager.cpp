/*
 * Keeps a flag for each blocked cell, found by the key that Cell::Code makes. Keys within the
 * fixed grid use a bitset and the others a set, so cells beyond the grid can be blocked too.
 */
#include "world/grid/DynamicWalkableManager.h"

namespace game {

DynamicWalkableManager& DynamicWalkableManager::Instance() {
  static auto& instance = *new DynamicWalkableManager;
  return instance;
}

void DynamicWalkableManager::SetDynamicBlock(int xz, bool block) {
  if (Cell cell = Cell::OfCode(xz); kGrid.Contains(cell)) {
    mBlocked[kGrid.IndexOf(cell)] = block;
  } else if (block) {
    mBlockedOutside.insert(xz);
  } else {
    mBlockedOutside.erase(xz);
  }
}

bool DynamicWalkableManager::IsBlocked(int xz) const {
  Cell cell = Cell::OfCode(xz);
  return kGrid.Contains(cell) ? mBlocked[kGrid.IndexOf(cell)] : mBlockedOutside.contains(xz);
}

void DynamicWalkableManager::Clear() {
  mBlocked.reset();
  mBlockedOutside.clear();
}

void DynamicWalkableManager::SetDynamicCollisionSize(const Vector3& worldPosition, std::vector<int>& cGrids,
                                                     int dynamicCollisionSize) {
  cGrids.clear();
  // The caller needs the keys in cGrids to free the cells later; a reach of 1 gives 9 of them.
  CellGrid::EachAround(kGrid.CellAt(worldPosition), dynamicCollisionSize, [&](Cell cell) {
    SetDynamicBlock(cell.Code(), true);
    cGrids.push_back(cell.Code());
  });
}

bool DynamicWalkableManager::IsValidForDynamicWalk(const Vector3& pos) const {
  // The position (0.5, 0, -0.5) lies in the cell (480, 479), whose key is 4800479.
  return !IsBlocked(GetGridXZ(pos));
}

}  // namespace game
