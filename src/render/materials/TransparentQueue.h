#pragma once

#include "engine/scene/Component.h"

namespace game {

// Moves its object in the drawing order.
class TransparentQueue : public Component {
 public:
  int depth = 0;  // added to the material's queue

  void OnCreated() override;
};

}  // namespace game
