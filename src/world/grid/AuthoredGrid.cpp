/*
 * Reads the measures of an authored grid from its root and lets each child paint a rectangle of
 * cells. A bad size, an empty rectangle or too much painting fails the element that asked for it.
 */
#include "world/grid/AuthoredGrid.h"

namespace game {

AuthoredGrid::AuthoredGrid(const AuthoredElement& root)
    : mSceneWidth(root.Get<uint16_t>("SceneWidth", 0)),
      mSceneHeight(root.Get<uint16_t>("SceneHeight", 0)),
      mFloors(root.Get<uint8_t>("MaxFloor", 1)) {
  root.Allow({"SceneWidth", "SceneHeight", "GridSize", "MaxFloor"});
  std::optional<CellGrid> grid = CellGrid::Over(mSceneWidth, mSceneHeight, root.Get("GridSize", 1.0f));
  if (!grid) root.Fail("GridSize: it isn't above 0, or makes too many cells");
  cells = *grid;
}

void AuthoredGrid::Paint(const AuthoredElement& element, int cost,
                         const std::function<void(Cell, float)>& paint) {
  Vector2 half = Vector2(mSceneWidth, mSceneHeight) / 2.0f;
  Vector2 from = element.Get("from", -half), to = element.Get("to", half);
  auto firstBeyond = [&](const Vector2& corner) {
    // Half a cell is added so that centres decide: with cells of size 1, a corner at 0.4 gives the
    // cell from 0 to 1, and one at 0.5 the next.
    Cell cell = cells.CellAt(Vector3(corner.x, 0, corner.y) + cells.size / 2);
    return Cell{std::clamp(cell.x, 0, cells.width), std::clamp(cell.z, 0, cells.height)};
  };
  Cell first = firstBeyond(from), end = firstBeyond(to);
  if (first.x >= end.x || first.z >= end.z) element.Fail("there is no cell between from and to");
  // The budget is shared by the Paint calls of this grid, and is checked before a cell is painted.
  mWorkLeft -= int64_t(cost) * (end.x - first.x) * (end.z - first.z);
  if (mWorkLeft < 0) element.Fail("the file paints too many cells");
  for (int x = first.x; x < end.x; ++x)
    for (int z = first.z; z < end.z; ++z) paint({x, z}, (float(z - first.z) + 0.5f) / float(end.z - first.z));
}

}  // namespace game
