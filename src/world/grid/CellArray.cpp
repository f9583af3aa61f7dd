/*
 * Raises the errors of cell arrays: a size out of range, or a cell outside.
 */
#include "world/grid/CellArray.h"

#include "engine/core/Error.h"
#include "world/grid/CellGrid.h"

namespace game {

CellArray::CellArray(int width, int height) : mWidth(width), mHeight(height) {
  // Multiplied as int, 100000 by 100000 would overflow before the comparison.
  if (width < 0 || height < 0 || int64_t(width) * height > CellGrid::kMostCells)
    throw Error("a grid can't have {} by {} cells", width, height);
}

void CellArray::ThrowOutside(int x, int z) const {
  throw Error("the cell {}, {} is outside a grid of {} by {}", x, z, mWidth, mHeight);
}

}  // namespace game
