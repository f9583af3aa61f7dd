#pragma once

#include "engine/scene/Component.h"

namespace game {

// Broken glass over the picture.
class VXRBrokenScreen : public Component {
 public:
  void StartBrokenScreen(int frame);
};

}  // namespace game
