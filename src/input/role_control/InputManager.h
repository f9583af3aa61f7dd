#pragma once

#include "engine/scene/Component.h"

namespace game {

// Axes, keys and touches.
class InputManager : public Component {
 public:
  static inline Ref<InputManager> Instance;

  void OnCreated() override;
};

}  // namespace game
