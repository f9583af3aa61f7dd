#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the partner table for the scripts.
class PartnerDataTransfer : public CShapeToLua<PartnerDataTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  void LuaGo() override;
};

}  // namespace game
