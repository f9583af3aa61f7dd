#include "features/items/equipment/EquipmentDataTransfer.h"

namespace game {

void EquipmentDataTransfer::LuaGo() {
  PATCHABLE(this);
  constexpr int kId = 1;  // the fields stand as the files are read, and there "ShowLimit" is the first
  WriteLua("EquipmentConf", kId);
}

}  // namespace game
