#pragma once

#include "engine/scene/Component.h"

namespace game {

// A moving shadow, or a night light.
class ShadowOcclusionDynamic : public Component {
 public:
  static void SetNightLightsVisible(bool visible);
};

}  // namespace game
