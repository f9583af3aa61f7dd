#pragma once

#include "engine/scene/Component.h"

namespace game {

// Gives the water its light's direction.
class VantorWaterLight : public Component {
 public:
  void OnFrame() override;
};

}  // namespace game
