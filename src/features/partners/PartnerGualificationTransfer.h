#pragma once

#include "app/export/CShapeToLua.h"

namespace game {

// Exports the table of the partners' qualifications for the scripts.
class HIDDEN PartnerGualificationTransfer : public CShapeToLua<PartnerGualificationTransfer> {
 public:
  void LuaGo() override { WriteLua("PartnerGualificationConf", 0); }
};

}  // namespace game
