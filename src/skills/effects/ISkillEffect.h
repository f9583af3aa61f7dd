#pragma once

#include "engine/core/Object.h"

namespace game {

// The base of the effects that a skill plays.
class ISkillEffect : public Object {
 public:
  static inline int CurrentEffectIndex = 0;  // live effects that count toward the scene's limit
};

}  // namespace game
