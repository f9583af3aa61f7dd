#pragma once

#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
}  // namespace engine

namespace game {

// Binds the mesh renderer on its object to a lightmap: as stored here, or as another renderer is.
class LightmapRestorer : public Component {
 public:
  int row = 0, col = 0;    // for scripts
  int lightmapIndex = -1;  // -1: nothing is stored
  Vector4 lightmapScaleOffset{0};
  bool isSubObj = false;    // for scripts
  Ref<MeshRenderer> srcMR;  // wins over what is stored

  void UpdateLightmapData();
  void UpdateMeshRenderer();

  void OnCreated() override;
};

}  // namespace game
