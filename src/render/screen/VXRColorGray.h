#pragma once

#include "engine/scene/Component.h"

namespace game {

// Turns the picture grey.
class VXRColorGray : public Component {
 public:
  void StartGray(int delayResume);
  void ResetIndex(int index);
};

}  // namespace game
