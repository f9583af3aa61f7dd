#pragma once

#include "engine/core/Object.h"

namespace game {

// The base of the buffs on a unit.
class IBuff : public Object {
 public:
  static inline int mCurrentBuffEffectIndex = 0;  // capped effects that run on other players and NPCs
  // What stands for the unit's properties in formulas.
  static inline const std::vector<std::string> BuffProp = {"@CritAdd", "@AtkAdd", "@IntAdd",     "@MaxHpAdd",
                                                           "@DefAdd",  "@Crit",   "@Atk",        "@Int",
                                                           "@MaxHp",   "@Def",    "@CritDamage", "@Ang"};

  void PlayBuffEffectAdd();
};

}  // namespace game
