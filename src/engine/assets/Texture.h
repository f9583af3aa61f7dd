#pragma once

#include "engine/assets/Asset.h"

namespace engine {

class Sprite;

// An image as the renderer keeps it. Here only its size is known.
class Texture : public Asset {
 public:
  Texture(int width, int height);

  READABLE int Width() const { return mWidth; }
  READABLE int Height() const { return mHeight; }

 private:
  friend class Sprite;

  int mWidth, mHeight;
  Ref<Sprite> mWhole;
};

}  // namespace engine
