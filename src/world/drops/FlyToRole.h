#pragma once

#include "engine/scene/Component.h"

namespace game {

// Flies its object to a target.
class FlyToRole : public Component {
 public:
  Ref<Transform> target;
  bool bDestroyObject = false;  // on arrival
};

}  // namespace game
