#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Texture.h"

namespace game {

// Where one renderer lies in a set of lightmaps.
struct ObjLightMapInfo {
  int lightMapIndex = -1;  // -1: it has none
  Vector4 lightmapScaleOffset{0};
};

// A set of baked lightmaps for the renderers below a LightMapLoader.
class LightMapAsset : public Asset {
 public:
  std::vector<Own<Texture>> lightmapColor;
  std::vector<Own<Texture>> lightmapDir;  // for each of those
  std::vector<ObjLightMapInfo> infos;     // in the order of the renderers
};

}  // namespace game
