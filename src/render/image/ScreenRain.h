#pragma once

#include "engine/scene/Component.h"

namespace game {

// Drops on the screen.
class ScreenRain : public Component {
 public:
  float blend = 1;
};

}  // namespace game
