#pragma once

#include "engine/scene/Component.h"

namespace game {

// Frees memory when its scene starts.
class MemoryManager : public Component {
 public:
  void OnCreated() override;
};

}  // namespace game
