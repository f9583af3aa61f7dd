#pragma once

#include "engine/core/Object.h"

namespace game {

// The base of the buffs on a unit.
class IBuff : public Object {
 public:
  static inline int mCurrentBuffEffectIndex = 0;  // capped effects that run on other players and NPCs
};

}  // namespace game
