#pragma once

#include "engine/scene/Component.h"

namespace game {

// Fades to black and back.
class VXRBlackCamera : public Component {
 public:
  void StartFade(int fadeIn, int fadeOut, int stayFrame, int endValue);
  void End();
};

}  // namespace game
