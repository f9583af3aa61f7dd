#pragma once

#include "engine/core/Object.h"

namespace game {

// The flight of a unit.
class FlyComponent : public Object {
 public:
  void StopFly();
};

}  // namespace game
