#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the partner table for the scripts.
class HIDDEN PartnerDataTransfer : public CShapeToLua<PartnerDataTransfer> {
 public:
  void LuaGo() override { WriteLua("PartnerConf", 0); }
};

}  // namespace game
