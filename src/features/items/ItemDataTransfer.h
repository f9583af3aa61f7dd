#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the item table for the scripts.
class HIDDEN ItemDataTransfer : public CShapeToLua<ItemDataTransfer> {
 public:
  void LuaGo() override { WriteLua("ItemConf", 0); }
};

}  // namespace game
