#pragma once

#include "engine/assets/AuthoredElement.h"
#include "world/grid/CellGrid.h"

namespace game {

// The root of an authored grid, whose children paint rectangles of cells over each other.
class HIDDEN AuthoredGrid {
 public:
  explicit AuthoredGrid(const AuthoredElement& root);

  template <class Asset>
  void GiveMeasures(Asset& asset) const {
    asset.SceneWidth = mSceneWidth;
    asset.SceneHeight = mSceneHeight;
    asset.GridSize = cells.size;
    asset.MaxFloor = mFloors;
  }

  // Calls paint(cell, share) for the cells whose centres lie between the element's `from` and `to`, which are
  // the whole scene when left out. The share grows from 0 to 1 along Z. `cost` weighs a cell against the work
  // that one file may ask for.
  void Paint(const AuthoredElement& element, int cost, const std::function<void(Cell, float)>& paint);

  CellGrid cells;

 private:
  uint16_t mSceneWidth, mSceneHeight;
  uint8_t mFloors;
  int64_t mWorkLeft = 4 * CellGrid::kMostCells;
};

}  // namespace game
