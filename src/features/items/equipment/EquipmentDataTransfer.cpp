/*
 * Writes the equipment export under the name "EquipmentConf" when LuaGo is called.
 */
#include "features/items/equipment/EquipmentDataTransfer.h"

namespace game {

void EquipmentDataTransfer::LuaGo() {
  PATCHABLE(this);
  WriteLua("EquipmentConf", 0);
}

}  // namespace game
