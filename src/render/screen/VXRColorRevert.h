#pragma once

#include "engine/scene/Component.h"

namespace game {

// Inverts the colours.
class VXRColorRevert : public Component {
 public:
  void StartRevert(int delayResume);
};

}  // namespace game
