#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes the clip events that mean nothing on an NPC's model.
class UNPATCHABLE NpcCompnent : public Component {
 public:
  void ClearActionToIdle() {}
  void OnAnimatorTransEffect() {}
};

}  // namespace game
