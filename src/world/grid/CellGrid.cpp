/*
 * Limits how large grids, squares and lines of cells may get, and finds the cells of a line.
 */
#include "world/grid/CellGrid.h"

#include "engine/core/Error.h"

namespace game {

std::optional<CellGrid> CellGrid::Over(int sceneWidth, int sceneHeight, float size) {
  // Written this way, the test also turns away a size that is no number.
  if (!(size > 0)) return std::nullopt;
  float width = std::trunc(float(sceneWidth) / size), height = std::trunc(float(sceneHeight) / size);
  // The counts are compared as floats, since a tiny size gives ones that don't fit an int.
  if (std::max(width, height) > UINT16_MAX || width * height > kMostCells) return std::nullopt;
  return CellGrid{size, int(width), int(height)};
}

void CellGrid::RequireWithinReach(int reach) {
  constexpr int kMostReach = 1024;
  // A negative reach passes, and EachAround then visits nothing.
  if (reach > kMostReach) throw Error("a square of cells can't reach {} cells to each side", reach);
}

// Bresenham's walk: a step along the longer axis each time, and one along the other when the error says so.
std::vector<Vector3> CellGrid::Line(Cell from, float fromHeight, Cell to, float toHeight) {
  int64_t dx = int64_t(to.x) - from.x, dz = int64_t(to.z) - from.z;
  bool alongZ = std::abs(dz) > std::abs(dx);
  int64_t major = std::abs(alongZ ? dz : dx), minor = std::abs(alongZ ? dx : dz);
  if (major > UINT16_MAX) throw Error("a line of {} cells is longer than any grid", major);

  Cell at = from;
  int &atMajor = alongZ ? at.z : at.x, &atMinor = alongZ ? at.x : at.z;
  int majorStep = (alongZ ? dz : dx) < 0 ? -1 : 1, minorStep = (alongZ ? dx : dz) < 0 ? -1 : 1;
  std::vector<Vector3> cells{{at.x, fromHeight, at.z}};
  // From (0, 0) to (4, 2) the error starts at 0, and the cells are (0, 0), (1, 1), (2, 1), (3, 2)
  // and (4, 2). When both ends are the same cell the loop doesn't run, so nothing is divided by 0.
  for (int64_t step = 1, error = 2 * minor - major; step <= major; ++step, error += 2 * minor) {
    if (error >= 0) {
      atMinor += minorStep;
      error -= 2 * major;
    }
    atMajor += majorStep;
    cells.emplace_back(at.x, fromHeight + (toHeight - fromHeight) * float(step) / float(major), at.z);
  }
  return cells;
}

}  // namespace game
