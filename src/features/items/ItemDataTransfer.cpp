/*
 * Writes the item table out for the scripts as ItemConf.
 */
#include "features/items/ItemDataTransfer.h"

namespace game {

void ItemDataTransfer::LuaGo() {
  PATCHABLE(this);
  WriteLua("ItemConf", 0);
}

}  // namespace game
