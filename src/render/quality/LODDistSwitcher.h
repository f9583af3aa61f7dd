#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

namespace engine {
class SkinnedMeshRenderer;
}  // namespace engine

namespace game {

// Gives a skinned renderer a coarser mesh the further it is from the main camera, whenever a script asks.
class LODDistSwitcher : public Component {
 public:
  std::vector<Own<Mesh>> lodMeshes;
  std::vector<float> lodDist;  // where each level after the first begins
  bool lodEnabled = true;
  Ref<SkinnedMeshRenderer> smr;
  // For the script.
  int frameOffset = 0;
  int frameInterval = 10;
  bool isStarted = false;

  void ComputeLODLevel();
};

}  // namespace game
