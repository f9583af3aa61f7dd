#include "engine/assets/Sprite.h"

namespace engine {

Sprite::Sprite(Own<Texture> whole)
    : texture(std::move(whole)), rect{0, 0, float(texture->Width()), float(texture->Height())} {
  SetName(texture->Name());
}

Sprite::Sprite(Own<Texture> from, const Rectangle& part, const Vector2& centre, float pixels,
               const Vector4& fixed)
    : texture(std::move(from)), rect(part), pivot(centre), pixelsPerUnit(pixels), border(fixed) {}

}  // namespace engine
