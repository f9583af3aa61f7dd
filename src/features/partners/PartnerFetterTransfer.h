#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the table of the partners' bonds for the scripts.
class HIDDEN PartnerFetterTransfer : public CShapeToLua<PartnerFetterTransfer> {
 public:
  void LuaGo() override { WriteLua("PartnerFetterConf", 0); }
};

}  // namespace game
