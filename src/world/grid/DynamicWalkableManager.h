#pragma once

#include <bitset>
#include <unordered_set>
#include <vector>

#include "world/grid/CellGrid.h"

namespace game {

// The cells on which units stand now, so that a skill doesn't push the role into one. It is a grid of its
// own, without the scene's data. A block is a flag, not a count: the first of two units to leave frees the
// cell.
class HIDDEN UNPATCHABLE DynamicWalkableManager {
 public:
  static DynamicWalkableManager& Instance();

  int GetGridXZ(const Vector3& worldPosition) const { return kGrid.CellAt(worldPosition).Code(); }
  void SetDynamicBlock(int xz, bool block);
  // Blocks the square that reaches so many cells to each side, and lists its keys.
  void SetDynamicCollisionSize(const Vector3& worldPosition, std::vector<int>& cGrids,
                               int dynamicCollisionSize);
  void CancelDynamicCollision(int xz) { SetDynamicBlock(xz, false); }
  bool IsValidForDynamicWalk(const Vector3& pos) const;
  void Clear();

 private:
  static constexpr float mGridSize = 1;
  static constexpr int mHalfDataWidth = 480, mHalfDataHeight = 480;
  static constexpr CellGrid kGrid{mGridSize, 2 * mHalfDataWidth, 2 * mHalfDataHeight};

  bool IsBlocked(int xz) const;

  // Units free and block all their cells in every frame.
  std::bitset<size_t(4) * mHalfDataWidth * mHalfDataHeight> mBlocked;
  std::unordered_set<int> mBlockedOutside;  // of the grid
};

}  // namespace game
