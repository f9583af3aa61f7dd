#pragma once

#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// The base of the effects that a skill plays.
class ISkillEffect : public Component {
 public:
  static inline int CurrentEffectIndex = 0;  // live effects that count toward the scene's limit
  Ref<IUnitObject> Sender, Releaser;
};

}  // namespace game
