#pragma once

#include "engine/assets/Asset.h"

namespace game {

class UGUIAtlas;

// The texture and layout of a sprite group.
struct AtlasConfig {
  Own<Asset> texture;
  Own<UGUIAtlas> atlas;
};

}  // namespace game
