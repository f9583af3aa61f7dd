/*
 * Holds a byte or a float for each cell in one flat vector. The base class checks the size and
 * turns x and z into an offset, and the two classes derived from it add the storage, which starts
 * out as zeros.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Object.h"

namespace game {

// A value for each cell of a grid, by x index and z index. A cell outside raises an Error.
class UNPATCHABLE CellArray : public Object {
 public:
  READABLE int Width() const { return mWidth; }
  READABLE int Height() const { return mHeight; }
  bool Has(int x, int z) const { return x >= 0 && x < mWidth && z >= 0 && z < mHeight; }

 protected:
  OPEN_TO_SCRIPTS;

  CellArray(int width, int height);
  HIDDEN size_t Count() const { return size_t(mWidth) * mHeight; }
  HIDDEN size_t Offset(int x, int z) const {
    if (!Has(x, z)) [[unlikely]]
      ThrowOutside(x, z);
    // Cells with the same x lie together: in a grid of 10 by 4, the cell (2, 3) is at 2 * 4 + 3 =
    // 11.
    return size_t(x) * mHeight + z;
  }

 private:
  HIDDEN [[noreturn]] void ThrowOutside(int x, int z) const;

  const int mWidth, mHeight;
};

class UNPATCHABLE ByteCells : public CellArray {
 public:
  // The base is constructed first, so a bad size has raised its Error before Count() sizes the
  // vector.
  ByteCells(int width, int height) : CellArray(width, height), mValues(Count()) {}
  uint8_t Get(int x, int z) const { return mValues[Offset(x, z)]; }
  void Set(int x, int z, uint8_t value) { mValues[Offset(x, z)] = value; }

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::vector<uint8_t> mValues;
};

class UNPATCHABLE FloatCells : public CellArray {
 public:
  FloatCells(int width, int height) : CellArray(width, height), mValues(Count()) {}
  float Get(int x, int z) const { return mValues[Offset(x, z)]; }
  void Set(int x, int z, float value) { mValues[Offset(x, z)] = value; }

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN std::vector<float> mValues;
};

}  // namespace game
