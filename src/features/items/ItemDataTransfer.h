#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the item table for the scripts.
class ItemDataTransfer : public CShapeToLua<ItemDataTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  void LuaGo() override;
};

}  // namespace game
