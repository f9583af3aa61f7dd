#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/math/Math.h"

namespace game {

// A cell by its indices: x along the world's X, z along its Z.
struct HIDDEN Cell {
  int x = 0, z = 0;

  // The key of blocked cells. It wraps around for cells far outside any grid.
  int Code() const { return int(uint32_t(x) * kCodeRow + uint32_t(z)); }
  static Cell OfCode(int code) { return {code / kCodeRow, code % kCodeRow}; }
  bool operator==(const Cell&) const = default;

  static constexpr int kCodeRow = 10000;
};

// The arithmetic of all grids on the ground, which are centred on the world's origin.
struct HIDDEN CellGrid {
  static constexpr int kMostCells = 2048 * 2048;

  float size = 1;  // of a cell
  int width = 0, height = 0;

  // The grid over a scene; nothing when that would have no sensible number of cells.
  static std::optional<CellGrid> Over(int sceneWidth, int sceneHeight, float size);

  // Counted from the origin, and from the grid's corner. Neither is checked against the grid.
  Cell FromOrigin(const Vector3& position) const { return {Along(position.x), Along(position.z)}; }
  Cell CellAt(const Vector3& position) const {
    return {Along(position.x) + width / 2, Along(position.z) + height / 2};
  }
  bool Contains(Cell cell) const { return cell.x >= 0 && cell.x < width && cell.z >= 0 && cell.z < height; }

  // The key of floors and path points.
  uint32_t IndexOf(Cell cell) const { return uint32_t(cell.x) * uint32_t(height) + uint32_t(cell.z); }
  Cell OfIndex(uint32_t index) const {
    return height ? Cell{int(index / uint32_t(height)), int(index % uint32_t(height))} : Cell{0, int(index)};
  }

  // Of a cell given as (x index, height, z index).
  Vector3 Corner(const Vector3& cell) const {
    return {(cell.x - float(width / 2)) * size, cell.y, (cell.z - float(height / 2)) * size};
  }
  Vector3 Centre(const Vector3& cell) const { return Corner(cell) + Vector3(size / 2, 0, size / 2); }

  // Calls visit(cell) for the square of cells that reaches `reach` cells to each side, row by row.
  template <class Visit>
  static void EachAround(Cell centre, int reach, Visit visit) {
    RequireWithinReach(reach);
    for (int x = -std::max(reach, -1); x <= reach; ++x)
      for (int z = -reach; z <= reach; ++z) visit(Cell{centre.x + x, centre.z + z});
  }

  // The cells on the line between two, with both, each as (x index, height, z index).
  static std::vector<Vector3> Line(Cell from, float fromHeight, Cell to, float toHeight);

 private:
  static void RequireWithinReach(int reach);
  // What is no number, or absurdly far, lies outside every grid.
  int Along(float distance) const {
    constexpr float kFar = 1e9f;
    float cells = std::floor(distance / size);
    return std::abs(cells) < kFar ? int(cells) : -int(kFar);
  }
};

}  // namespace game
