#pragma once

#include <functional>
#include <optional>

#include "engine/assets/Asset.h"
#include "engine/assets/Picture.h"

namespace engine {

class Sprite;

// An image for surfaces and sprites: a PNG or JPEG file, figures authored as text (docs/rendering.md), or
// pixels that code sets. The pixels of a file come about only when somebody asks for them.
class Texture : public Asset {
 public:
  enum class Filter { Point, Bilinear };
  enum class Wrap { Repeat, Clamp };

  Texture(int width, int height);  // white
  HIDDEN Texture(int width, int height, std::function<Picture()> source);
  HIDDEN explicit Texture(Picture pixels);

  static Own<Texture> White();

  Filter filter = Filter::Bilinear;
  Wrap wrap = Wrap::Clamp;
  Vector4 border{0};  // of the sprite of the whole texture

  READABLE int Width() const { return mWidth; }
  READABLE int Height() const { return mHeight; }

  // From the lower left corner.
  Color GetPixel(int x, int y) const;
  void SetPixel(int x, int y, const Color& color);
  HIDDEN const Picture& Pixels() const;
  // Changes whenever the pixels do.
  HIDDEN uint32_t Revision() const { return mRevision; }

 protected:
  void Resize(int width, int height);

 private:
  friend class Sprite;

  int mWidth, mHeight;
  uint32_t mRevision = 0;
  std::function<Picture()> mSource;
  mutable std::optional<Picture> mPixels;
  Ref<Sprite> mWhole;
};

}  // namespace engine
