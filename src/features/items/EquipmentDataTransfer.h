#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the equipment table for the scripts.
class HIDDEN EquipmentDataTransfer : public CShapeToLua<EquipmentDataTransfer> {
 public:
  void LuaGo() override { WriteLua("EquipmentConf", 0); }
};

}  // namespace game
