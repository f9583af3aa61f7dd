#pragma once

#include "engine/scene/Component.h"

namespace game {

// The light that cel-shaded models take their direction from.
class CelShadingLight : public Component {
 public:
  static void RegisterActiveLight(CelShadingLight* light);
};

}  // namespace game
