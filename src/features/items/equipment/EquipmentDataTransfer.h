#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the equipment table for the scripts.
class EquipmentDataTransfer : public CShapeToLua<EquipmentDataTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  void LuaGo() override;
};

}  // namespace game
