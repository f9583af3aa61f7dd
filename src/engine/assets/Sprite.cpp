/*
 * Finds the sprite to show for an asset: a sprite stands for itself, and a texture gets one of its
 * whole image, which it remembers for the next request.
 */
#include "engine/assets/Sprite.h"

namespace engine {

Own<Sprite> Sprite::Of(const Own<Object>& asset) {
  auto* texture = dynamic_cast<Texture*>(asset.Get());
  if (!texture) return Own<Sprite>(dynamic_cast<Sprite*>(asset.Get()));
  if (texture->mWhole) return Own<Sprite>(texture->mWhole.Get());
  Rectangle all{0, 0, float(texture->Width()), float(texture->Height())};
  // With 100 pixels to a unit, a texture 200 pixels wide is 2 units wide.
  Own<Sprite> whole = Make<Sprite>(Own<Texture>(texture), all, Vector2(0.5f), 100.0f, texture->border);
  whole->SetName(texture->Name());
  // The sprite owns the texture, so the texture must not own it in return, or neither would ever
  // be freed.
  texture->mWhole = whole;
  return whole;
}

Sprite::Sprite(Own<Texture> from, const Rectangle& part, const Vector2& centre, float pixels,
               const Vector4& fixed)
    : texture(std::move(from)), rect(part), pivot(centre), pixelsPerUnit(pixels), border(fixed) {}

}  // namespace engine
