#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the table of the partners' bonds for the scripts.
class PartnerFetterTransfer : public CShapeToLua<PartnerFetterTransfer> {
 public:
  using CShapeToLua::Instance;
  using CShapeToLua::Release;

  void LuaGo() override;
};

}  // namespace game
