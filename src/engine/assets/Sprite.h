#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Texture.h"
#include "engine/core/math/Math.h"

namespace engine {

// A part of a texture, for display.
class Sprite : public Asset {
 public:
  // A sprite of the whole image; always the same one while it lives. Null for an asset that is no image.
  static Own<Sprite> Of(const Own<Object>& asset);
  // `rect` in pixels from the texture's lower left corner, `pivot` in shares of the rectangle; the border's
  // left, bottom, right and top keep their size when the sprite is stretched.
  Sprite(Own<Texture> texture, const Rectangle& rect, const Vector2& pivot, float pixelsPerUnit,
         const Vector4& border);

  const Own<Texture> texture;
  const Rectangle rect;
  const Vector2 pivot;
  const float pixelsPerUnit;
  const Vector4 border;
};

}  // namespace engine
