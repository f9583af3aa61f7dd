#pragma once

#include "engine/core/Colors.h"
#include "engine/scene/Component.h"

namespace game {

// Adds to the fog of the scene.
class LinearFogController : public Component {
 public:
  static inline Color fogColorAdditive = kWhite;
  static inline float fogStartAdditive = 0, fogEndAdditive = 0;
  static void Init();
};

}  // namespace game
