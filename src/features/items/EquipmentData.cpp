/*
 * Holds the call through which ItemData::GetEquipEffect asks for an enchantment.
 */
#include "features/items/EquipmentData.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

EquipmentEnchant* EquipmentData::GetEquipmentEnchant(int) {
  NOT_BUILT_YET();
}

}  // namespace game
