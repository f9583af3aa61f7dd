#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Texture.h"
#include "engine/core/Math.h"

namespace engine {

// A part of a texture, for display.
class Sprite : public Asset {
 public:
  explicit Sprite(Own<Texture> texture);  // all of it
  // `rect` in pixels from the texture's lower left corner, `pivot` in shares of the rectangle; the border's
  // left, bottom, right and top keep their size when the sprite is stretched.
  Sprite(Own<Texture> texture, const Rectangle& rect, const Vector2& pivot, float pixelsPerUnit,
         const Vector4& border);

  const Own<Texture> texture;
  const Rectangle rect;
  const Vector2 pivot{0.5f, 0.5f};
  const float pixelsPerUnit = 100;
  const Vector4 border{0};
};

}  // namespace engine
