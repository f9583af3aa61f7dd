#pragma once

#include "engine/scene/Component.h"
#include "render/materials/LightMapAsset.h"

namespace game {

// Lights the renderers below it with one of its sets of lightmaps, which join those of the scene for good.
class LightMapLoader : public Component {
 public:
  int curLightMapIndex = 0;
  std::vector<Own<LightMapAsset>> lightMapAsset;
  bool LoadOnActive = true;

  void ReadLightMapInfo();
  void ReadLightMapByIndex(int index);  // one beyond the sets is the last

  void OnEnabled() override;
};

}  // namespace game
