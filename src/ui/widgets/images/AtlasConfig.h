#pragma once

#include <string>

#include "engine/assets/Sprite.h"
#include "ui/widgets/images/UGUIAtlas.h"

namespace game {

// The texture and layout of a sprite group.
struct UNPATCHABLE AtlasConfig {
  Own<Texture> texture;
  Own<UGUIAtlas> atlas;

  // A new sprite of the texture; null when the layout hasn't got the name.
  Own<Sprite> CreateSprite(const std::string& name) const;
};

}  // namespace game
