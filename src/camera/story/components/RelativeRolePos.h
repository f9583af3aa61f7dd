#pragma once

#include "engine/scene/Component.h"

namespace game {

// Tells the scripts each frame where its object is from the own role.
class RelativeRolePos : public Component {
 public:
  void OnFrame() override;
};

}  // namespace game
