#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

// How far the camera on its object shows some layers.
class CullingDistances : public Component {
 public:
  int enabledAmount = 0;  // how many entries count
  std::vector<int> layers;
  std::vector<float> distances;                 // scaled while it runs
  Nullable<std::vector<float>> startDistances;  // as authored
  float cullingParam = 1;

  void Refresh();

  void OnEnabled() override;
  void OnDisabled() override;
};

}  // namespace game
