#pragma once

#include "engine/core/Object.h"

namespace game {

// How a level of enchantment shows on each kind of weapon.
class EquipmentEnchant : public Object {
 public:
  std::string mEffect1, mEffect2, mEffect3, mEffect4;
};

// The tables of what improves equipment.
class EquipmentData {
 public:
  static EquipmentEnchant* GetEquipmentEnchant(int level);
};

}  // namespace game
