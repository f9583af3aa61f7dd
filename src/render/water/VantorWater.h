#pragma once

#include "engine/scene/Component.h"

namespace game {

// A surface of water.
class VantorWater : public Component {
 public:
  static void SetReflectionNeedUpdate();
  static void SetRefractionNeedUpdate();
};

}  // namespace game
