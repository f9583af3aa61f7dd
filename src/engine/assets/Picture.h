#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

// Pixels of four bytes, red, green, blue and alpha, in rows from the bottom to the top.
class HIDDEN Picture {
 public:
  static constexpr int kLongestEdge = 8192;

  Picture() = default;
  Picture(int width, int height, const Color& color = {});

  // Of a PNG or JPEG file's content. Raises an Error for anything else.
  static Picture Decode(std::string_view content, int longestEdge = kLongestEdge);
  std::string ToPng() const;
  std::string ToJpeg(int quality) const;  // from 1 to 100

  int Width() const { return mWidth; }
  int Height() const { return mHeight; }
  Color At(int x, int y) const;
  void Set(int x, int y, const Color& color);
  Picture UpsideDown() const;
  uint8_t* Bytes() { return mBytes.data(); }
  const uint8_t* Bytes() const { return mBytes.data(); }

 private:
  size_t Place(int x, int y) const;

  int mWidth = 0, mHeight = 0;
  std::vector<uint8_t> mBytes;
};

}  // namespace engine
