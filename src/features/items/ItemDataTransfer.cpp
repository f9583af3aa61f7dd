#include "features/items/ItemDataTransfer.h"

namespace game {

void ItemDataTransfer::LuaGo() {
  PATCHABLE(this);
  constexpr int kId = 1;  // the fields stand as the files are read, and there "ShowLimit" is the first
  WriteLua("ItemConf", kId);
}

}  // namespace game
