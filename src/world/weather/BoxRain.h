#pragma once

#include "engine/scene/Component.h"

namespace game {

// The rain volume of a scene, when it has one.
class BoxRain : public Component {
 public:
  static inline Ref<BoxRain> Instance;
  void SetPaizPanelLock(int frame);
};

}  // namespace game
